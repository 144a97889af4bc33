#include "PageLines.h"

#include "viewer/views/base/ViewPage.h"

std::span<const PageLine> PageLines() {
  static const PageLine kLines[] = {
      {"race", u"RA", "SELECT KeyCord FROM RACE WHERE JyoCD <= '10' AND DataKubun = '7' ORDER BY random()"},
      {"race, 18 runners", u"RA", "SELECT KeyCord FROM RACE WHERE SyussoTosu = '18' ORDER BY random()"},
      {"calendar", u"RAKaiSel", "SELECT DISTINCT Year || '00' FROM SCHEDULE"},
  };
  return kLines;
}
