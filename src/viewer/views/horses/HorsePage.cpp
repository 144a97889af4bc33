/*
 * Reads a horse's profile in SetKey with the function given to the constructor, lets the derived
 * page start its fetch through LoadGrids, and builds the head from the profile. Grids that the
 * fetch delivers go to their tabs through Present.
 */
#include "viewer/views/horses/HorsePage.h"

#include "viewer/data/format/Figures.h"
#include "viewer/grid/Twips.h"
#include "viewer/views/base/PageHead.h"

HorsePage::HorsePage(const PageContext& context, const QString& title, ProfileReader readProfile,
                     QWidget* parent)
    : TabPage(context, title, parent), mReadProfile(readProfile) {
  setMinimumSize(Pixels(4000), Pixels(4000));
}

void HorsePage::SetKey(const QString& key) {
  const std::optional<HorseProfile> profile = mReadProfile(Read().Main(), key);
  // Ends before LoadGrids, so an unknown horse starts no fetch and gets no head.
  if (!profile) return SetNoData();
  LoadGrids(profile->row);
  setWindowTitle(Title() + " " + profile->name.text);
  ShowProfile(*profile);
}

void HorsePage::ShowProfile(const HorseProfile& profile) {
  PageHead* head = PutHead(new PageHead(Colours()));
  head->AddTitle()->SetLink(profile.name);
  head->SetMadeOn(MadeOn(profile.row));
  for (int col = 0; const auto& facts : profile.columns) {
    for (int row = 0; const auto& [text, link] : facts) {
      // The row advances only when something is placed, so a fact without any text leaves no gap.
      if (!link.text.isEmpty()) {
        head->AddLink(row++, col, text, link);
      } else if (!text.isEmpty()) {
        head->AddLabel(row++, col)->setText(text);
      }
    }
    ++col;
  }
  head->LetColumnsWrap();
}

void HorsePage::Present(int tab, const clsGridData& grid, const GridLook& look) {
  if (grid.Rows() > look.fixedRows) Tabs().Present(tab, grid, look);
}
