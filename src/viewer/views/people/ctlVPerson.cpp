/*
 * Builds a person's page from a PersonSource, which supplies the lookup, the profile, the tabs and
 * the functions that make their grids. The constructor lays out empty grids; SetKey finds the
 * person and fills the head, and LoadGrids then makes the grids and hands them over one tab at a
 * time. If the source has a horse list, it is a further tab behind the others, and clicks on its
 * head sort it.
 */
#include "viewer/views/people/ctlVPerson.h"

#include <QVBoxLayout>

#include "viewer/data/access/DeadLinks.h"
#include "viewer/grid/Twips.h"

namespace {

/// How many horses the first head of an owner's list brings into sight at its end.
constexpr int kLastHorses = 30;

/// The reading stands above the name.
QWidget* NameBlock(const PersonProfile& profile) {
  auto* block = new QWidget;
  auto* lines = new QVBoxLayout(block);
  lines->setContentsMargins(0, 0, 0, 0);
  lines->setSpacing(0);
  for (const auto& [text, font] :
       {std::pair{profile.reading, LabelFont()}, {profile.name, LabelFont(12, true)}}) {
    auto* label = new ElidedLabel;
    label->setFont(font);
    label->setText(text);
    lines->addWidget(label);
  }
  return block;
}

}  // namespace

// The source is kept by reference, and the loads hold a pointer to it, so it has to outlive the
// page.
ctlVPerson::ctlVPerson(const PageContext& context, const PersonSource& source, QWidget* parent)
    : TabPage(context, source.title, parent), mSource(source), mHead(PutHead(new PageHead(Colours()))) {
  setMinimumSize(Pixels(4000), Pixels(4000));
  // The grids are stored in the order of the source's tabs, as Present uses one index for mGrids,
  // for the source's tabs and for the panes.
  for (const PersonSource::Tab& tab : source.tabs) {
    mGrids << Tabs().AddGrids(tab.caption, static_cast<int>(tab.grids.size()));
  }
  if (source.horses) {
    mHorses = Tabs().AddGrid("競走馬");
    connect(mHorses, &ctlWrappedGrid::CellClicked, this, [this](int row, int col) {
      if (row == 0) HorsesHeadClicked(col);
    });
  }
  connect(&Tabs(), &TabPanes::CurrentChanged, this, &ctlVPerson::FocusLowerGrid);
}

void ctlVPerson::SetKey(const QString& key) {
  PageReader reader = Read();
  const std::optional<Person> person = mSource.Find(reader.Main(), key, Context().today());
  if (!person) return SetNoData();
  ShowProfile(mSource.profile(reader.Main(), *person));
  OpenTab(0);
  LoadGrids(*person);
}

void ctlVPerson::ShowProfile(const PersonProfile& profile) {
  setWindowTitle(Title() + " " + profile.name.trimmed());
  mHead->AddToBand(NameBlock(profile));
  mHead->SetMadeOn(profile.madeOn);
  int index = 0;
  for (const PersonProfile::Label& label : profile.labels) {
    const int line = index % 2;
    const int col = index++ / 2;
    // An empty label that is skipped still uses up its place, as index has moved on, so the labels
    // after it keep their columns.
    if (label.link.HasAKey()) {
      mHead->AddLink(line, col, label.text, label.link);
    } else if (col == 0 || !label.text.isEmpty()) {  // wrapped, empty labels would make empty lines
      mHead->AddLabel(line, col)->setText(label.text);
    }
  }
  mHead->LetColumnsWrap();
}

void ctlVPerson::LoadGrids(const Person& person) {
  const HorseOrder order = Context().values.listSortMode;
  LoadTabs([=, this, source = &mSource](PageReader& reader, const FetchSlot::Deliver& deliver) {
    int tab = 0;
    for (; tab < std::ssize(source->tabs); ++tab) {
      QList<clsGridData> grids;
      for (const PersonSource::Grid& grid : source->tabs[tab].grids) {
        grids << grid.make(reader.Main(), person);
        DropDeadLinks(reader.Main(), grids.last());
      }
      deliver([=, this] { Present(tab, grids); });
    }
    if (!source->horses) return;
    const clsGridData horses = HorseListGrid(reader.Main(), person, *source->horses, order);
    // The loop has left tab at the number of the source's tabs, which is the index of the horses'
    // tab. Row 0 is the head, so a single row means that there are no horses.
    if (horses.Rows() > 1) deliver([=, this] { Tabs().Present(tab, horses, {}); });
  });
}

void ctlVPerson::Present(int tab, const QList<clsGridData>& grids) {
  for (int i = 0; i < grids.size(); ++i) mGrids[tab][i]->Present(grids[i], mSource.tabs[tab].grids[i].look);
  Tabs().SetFilled(tab);
  FocusLowerGrid();
}

void ctlVPerson::HorsesHeadClicked(int col) {
  clsGridData horses = mHorses->Grid();
  if (mSource.horses == HorsesOf::Owner && col == HorseColumn::Number) {
    // Switches between top and end: of 100 rows the click brings row 70 to the top, and from
    // anywhere but row 1 it leads back to row 1. With 31 rows or fewer, max keeps it at 1.
    mHorses->ScrollToRow(mHorses->TopRow() == 1 ? std::max(1, horses.Rows() - kLastHorses) : 1);
  } else if (SortHorseList(horses, col, *mSource.horses, Context().values.listSortMode)) {
    // The sorting was done in a copy, so the grid changes only here, when SortHorseList has
    // returned true.
    mHorses->Present(horses, {}, Scroll::Keep);
    mHorses->ScrollToRow(1);
  }
}

/// A tab that appears gives the keys to its first grid; of two, it is the lower one that has rows to scroll.
void ctlVPerson::FocusLowerGrid() {
  // The horses' tab lies beyond the end of mGrids; value() then gives an empty list, where an
  // index would fail.
  const QList<ctlWrappedGrid*> grids = mGrids.value(Tabs().Current());
  // Moves the focus only if the first grid holds it, so it is not taken from any other widget.
  if (grids.size() > 1 && window()->focusWidget() == grids.first()) grids.last()->setFocus();
}
