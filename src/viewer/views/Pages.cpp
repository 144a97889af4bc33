/*
 * Turns a viewer name into the means of making its page. A constant table pairs names with
 * creating functions and, for some, with a race table. FindPage gives back a pointer into that
 * table, so callers neither free it nor copy it.
 */
#include "viewer/views/Pages.h"

#include <algorithm>

#include "viewer/views/calendar/ctlVRAKaiSel.h"
#include "viewer/views/changes/ctlVHK.h"
#include "viewer/views/ctlVHome.h"
#include "viewer/views/horses/ctlVHN.h"
#include "viewer/views/horses/ctlVSK.h"
#include "viewer/views/horses/ctlVUM.h"
#include "viewer/views/odds/ctlVOD.h"
#include "viewer/views/people/ctlVPerson.h"
#include "viewer/views/race/ctlVRA.h"
#include "viewer/views/records/ctlVRC.h"
#include "viewer/views/records/ctlVRCSel.h"
#include "viewer/views/search/ctlVFind.h"
#include "viewer/views/special/ctlVTK.h"
#include "viewer/views/special/ctlVTKKaiSel.h"
#include "viewer/views/special/ctlVTKSel.h"
#include "viewer/views/training/ctlVHCSel.h"

namespace {

// A constructor has no address, so this wraps it in a function that fits the table. No parent is
// passed here.
template <typename Page>
ViewPage* Create(const PageContext& context) {
  return new Page(context);
}

// The source is a template argument, which lets one page class serve several names through the
// same signature. It is called when the page is made, not when the table is.
template <const PersonSource& (*source)()>
ViewPage* CreatePerson(const PageContext& context) {
  return new ctlVPerson(context, source());
}

// clang-format off
constexpr PageKind kPages[] = {
    {u"Home", Create<ctlVHome>},
    {u"RAKaiSel", Create<ctlVRAKaiSel>},
    {u"RA", Create<ctlVRA>, "RACE"},
    {u"OD", Create<ctlVOD>, "RACE"},
    {u"TKKaiSel", Create<ctlVTKKaiSel>},
    {u"TKSel", Create<ctlVTKSel>},
    {u"TK", Create<ctlVTK>, "TOKU_RACE"},
    {u"RCSel", Create<ctlVRCSel>},
    {u"RC", Create<ctlVRC>},
    {u"HCSel", Create<ctlVHCSel>},
    {u"HK", Create<ctlVHK>},
    {u"UM", Create<ctlVUM>},
    {u"SK", Create<ctlVSK>},
    {u"HN", Create<ctlVHN>},
    {u"KS", CreatePerson<clsDataKS>},
    {u"CH", CreatePerson<clsDataCH>},
    {u"BN", CreatePerson<clsDataBN>},
    {u"BR", CreatePerson<clsDataBR>},
    {u"Find", Create<ctlVFind>},
};
// clang-format on

}  // namespace

const PageKind* FindPage(QStringView viewerName) {
  // The comparison is exact: "ra" does not find "RA".
  const auto page = std::ranges::find(kPages, viewerName, &PageKind::viewerName);
  return page == std::end(kPages) ? nullptr : page;
}
