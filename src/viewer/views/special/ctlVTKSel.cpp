/*
 * Shows the special races of one day in a single grid: SetKey fetches the day within LoadGrid, and
 * one deliver callback sets the date line and the races together.
 */
#include "viewer/views/special/ctlVTKSel.h"

#include "viewer/data/special/clsDataTKSel.h"
#include "viewer/grid/Twips.h"

namespace {

const GridLook kLook{.widths = {{0, {4920}, GridLook::kLast}}, .wrap = true, .hover = Hover::Cell};

}  // namespace

ctlVTKSel::ctlVTKSel(const PageContext& context, QWidget* parent)
    : GridPage(context, "特別登録馬選択", "特別登録馬開催情報", parent),
      mDateLine(Head().AddTitle("特別登録馬 選択")) {
  setMinimumSize(Pixels(8000), Pixels(5000));
}

void ctlVTKSel::SetKey(const QString& key) {
  LoadGrid([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    deliver([this, day = clsDataTKSel::Fetch(reader.Main(), key)] {
      // An empty date line leaves the present title standing, at first the one from the
      // constructor.
      if (!day.dateLine.isEmpty()) mDateLine->setText(day.dateLine);
      Present(day.races, kLook);
    });
  });
}
