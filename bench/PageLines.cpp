/*
 * Holds the table of pages to time: a label, the page's name, a query for its keys and, for some
 * lines, an action on the open page. Stage::Time adds its own LIMIT to each query, so a query that
 * needs one itself has to wrap it in an inner SELECT. Queries ordered by random() can draw other
 * keys in another run. Where the query is a single constant, as for the searches and the record
 * lists, the page is opened with that same key each time and the action makes the difference.
 */
#include "PageLines.h"

#include <QAction>
#include <QButtonGroup>
#include <QPushButton>

#include "viewer/data/records/clsDataRCSel.h"
#include "viewer/grid/TabPanes.h"
#include "viewer/views/base/ViewPage.h"
#include "viewer/views/search/SearchForm.h"

namespace {

// Chooses by button id in the first button group found anywhere below the page. The group and a
// button with that id have to exist, as neither pointer is tested.
auto ChooseRecords(int list) {
  // click() emits the button's signals as a press by the user would, so whatever the page has
  // connected to them runs too.
  return [list](ViewPage& page) { page.findChild<QButtonGroup*>()->button(list)->click(); };
}

/// Searches on the tab that is shown.
auto Search(const QString& name, FindMode mode) {
  // The name and the mode are captured by copy, because the table below keeps this function long
  // after the call has ended.
  return [=](ViewPage& page) {
    const auto* tabs = page.findChild<TabPanes*>();
    // Looks below the current pane and not below the whole page, where the first SearchForm found
    // could belong to a hidden tab.
    auto* form = tabs->Pane(tabs->Current())->findChild<SearchForm*>();
    form->Set(name, mode);
    // The signal carries no arguments, so the text and the mode have to be in the form before it
    // is emitted.
    emit form->SearchWanted();
  };
}

}  // namespace

std::span<const PageLine> PageLines() {
  // Static, so that the span stays valid and each call returns the same array: BenchPages
  // recognises the race page by its address. That line has to stay first, because its median is
  // the divisor for the others. The keys 0 to 5 of the search lines go with horse, jockey,
  // trainer, owner, breeder and breeding horse.
  static const PageLine kLines[] = {
      {"race", u"RA", "SELECT KeyCord FROM RACE WHERE JyoCD <= '10' AND DataKubun = '7' ORDER BY random()"},
      {"race, 18 runners", u"RA", "SELECT KeyCord FROM RACE WHERE SyussoTosu = '18' ORDER BY random()"},
      {"odds, 18 runners", u"OD", "SELECT KeyCord FROM ODDS_SANREN WHERE SyussoTosu = '18'"},
      {"odds: votes, 18 runners", u"OD", "SELECT KeyCord || 'H' FROM ODDS_SANREN WHERE SyussoTosu = '18'"},
      {"odds by popularity, 18 runners", u"OD", "SELECT KeyCord FROM ODDS_SANREN WHERE SyussoTosu = '18'",
       [](ViewPage& page) { page.actions().at(1)->trigger(); }},
      {"horse", u"UM", "SELECT KettoNum FROM UMA ORDER BY random()"},
      {"horse, most runs", u"UM",
       "SELECT KettoNum FROM UMA_RACE WHERE KettoNum IN (SELECT KettoNum FROM UMA) GROUP BY 1 ORDER BY "
       "count(*) DESC"},
      {"horse, most workouts", u"UM",
       "SELECT KettoNum FROM HANRO JOIN UMA USING (KettoNum) GROUP BY 1 ORDER BY count(*) DESC"},
      {"horse as a foal", u"SK", "SELECT KettoNum FROM SANKU ORDER BY random()"},
      {"horse, mare", u"HN",
       "SELECT DISTINCT MNum FROM SANKU JOIN HANSYOKU ON HansyokuNum = MNum ORDER BY random()"},
      {"horse, sire", u"HN",
       "SELECT DISTINCT FNum FROM SANKU JOIN HANSYOKU ON HansyokuNum = FNum ORDER BY random()"},
      {"horse, sire of most foals", u"HN",
       "SELECT * FROM (SELECT FNum FROM SANKU JOIN HANSYOKU ON HansyokuNum = FNum GROUP BY 1 ORDER BY "
       "count(*) DESC LIMIT 1)"},
      {"calendar", u"RAKaiSel", "SELECT DISTINCT Year || '00' FROM SCHEDULE"},
      {"registrations' calendar", u"TKKaiSel", "SELECT DISTINCT Year || '00' FROM TOKU_RACE"},
      {"registrations of a day", u"TKSel", "SELECT DISTINCT Year || MonthDay FROM TOKU_RACE"},
      {"registration", u"TK", "SELECT KeyCord FROM TOKU_RACE ORDER BY random()"},
      {"registration, over 100 horses", u"TK", "SELECT KeyCord FROM TOKU_RACE WHERE TorokuTosu + 0 >= 100"},
      {"record", u"RC", "SELECT KeyCord FROM RECORD ORDER BY random()"},
      {"records, turf", u"RCSel", "SELECT 'Empty'", ChooseRecords(clsDataRCSel::kTurf)},
      {"records, G1", u"RCSel", "SELECT 'Empty'", ChooseRecords(clsDataRCSel::kG1)},
      {"records, one racecourse", u"RCSel", "SELECT 'Empty'", ChooseRecords(5)},
      {"training, 2,000 runs or more", u"HCSel",
       "SELECT ChokyoDate || '0' FROM HANRO GROUP BY ChokyoDate HAVING count(*) >= 2000"},
      {"changes", u"HK", "SELECT KeyCord FROM RACE ORDER BY KeyCord DESC"},
      {"person: jockey", u"KS", "SELECT KisyuCode FROM KISYU ORDER BY random()"},
      {"person: trainer", u"CH", "SELECT ChokyosiCode FROM CHOKYO ORDER BY random()"},
      {"person: owner", u"BN", "SELECT BanusiCode FROM BANUSI ORDER BY random()"},
      {"person: breeder", u"BR", "SELECT BreederCode FROM SEISAN ORDER BY random()"},
      {"person: owner of most horses", u"BN",
       "SELECT * FROM (SELECT BanusiCode FROM UMA JOIN BANUSI USING (BanusiCode) GROUP BY 1 ORDER BY "
       "count(*) DESC LIMIT 1)"},
      {"person: breeder of most horses", u"BR",
       "SELECT * FROM (SELECT BreederCode FROM UMA JOIN SEISAN USING (BreederCode) GROUP BY 1 ORDER BY "
       "count(*) DESC LIMIT 1)"},
      {"search, no name yet", u"Find", "SELECT 0"},
      {"search, horse by its beginning", u"Find", "SELECT 0", Search("オトワエル", FindMode::Prefix)},
      {"search, horse by one kana", u"Find", "SELECT 0", Search("ア", FindMode::Prefix)},
      {"search, horse contains", u"Find", "SELECT 0", Search("ミスカザ", FindMode::Contains)},
      {"search, horse contains, broad", u"Find", "SELECT 0", Search("ン", FindMode::Contains)},
      {"search, horse in no spelling", u"Find", "SELECT 0", Search("ヲッヲ", FindMode::Suffix)},
      {"search, horse in English", u"Find", "SELECT 0", Search("otowa el", FindMode::Prefix)},
      {"search, horse contains, English", u"Find", "SELECT 0", Search("miss kaza", FindMode::Contains)},
      {"search, jockey", u"Find", "SELECT 1", Search("しみず", FindMode::Prefix)},
      {"search, trainer", u"Find", "SELECT 2", Search("田", FindMode::Contains)},
      {"search, owner", u"Find", "SELECT 3", Search("racing", FindMode::Contains)},
      {"search, breeder", u"Find", "SELECT 4", Search("牧場", FindMode::Suffix)},
      {"search, breeding horse", u"Find", "SELECT 5", Search("ミスカザ", FindMode::Contains)},
      {"search, breeding horse, broad", u"Find", "SELECT 5", Search("s", FindMode::Prefix)},
  };
  return kLines;
}
