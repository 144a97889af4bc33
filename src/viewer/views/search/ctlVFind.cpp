/*
 * Runs the name search over six tabs with a SearchForm on each. A form's SearchWanted leads to
 * Search, which reads the rows through Load and hands them back to the same form in a deliver
 * callback. The tab number ties it all together: it is the place in kTabs and mForms, the value of
 * FindTab and the ending of the state keys, so the order of kTabs can't be changed alone.
 */
#include "viewer/views/search/ctlVFind.h"

#include <QTabBar>

#include "viewer/ViewerMessages.h"
#include "viewer/data/search/clsDataFind.h"
#include "viewer/grid/Twips.h"
#include "viewer/views/base/PageHead.h"
#include "viewer/views/search/SearchForm.h"

namespace {

/// Caption and label, in the order of `FindTab`.
constexpr std::pair<const char*, const char*> kTabs[] = {
    {"競走馬", " 馬　名 ："}, {"騎　手", " 騎手名 ："}, {"調教師", "調教師名："},
    {"馬　主", " 馬主名 ："}, {"生産者", "生産者名："}, {"繁殖馬", "繁殖馬名："},
};

// Tab 0 gives KeyWord0. State writes under these names and Restore reads them.
QString KeyWordOf(int tab) {
  return "KeyWord" + QString::number(tab);
}

QString FindModeOf(int tab) {
  return "FindMode" + QString::number(tab);
}

}  // namespace

ctlVFind::ctlVFind(const PageContext& context, QWidget* parent) : TabPage(context, "検索", parent) {
  setMinimumSize(Pixels(6400), Pixels(6400));
  PutHead(new PageHead(Colours()))->AddTitle("マスター情報");
  for (const auto& [caption, label] : kTabs) {
    mForms << new SearchForm(label);
    const int tab = Tabs().Add(caption, mForms.last());
    Tabs().SetFilled(tab);
    connect(mForms.last(), &SearchForm::SearchWanted, this, [=, this] { Search(tab); });
  }
  connect(&Tabs(), &TabPanes::CurrentChanged, this, &ctlVFind::FocusName);
}

void ctlVFind::SetKey(const QString& key) {
  bool isNumber = false;
  const int tab = key.toInt(&isNumber);
  // With six forms the keys 0 to 5 pass; 6, -1 or text that is no number opens the Owners tab.
  OpenTab(isNumber && tab >= 0 && tab < mForms.size() ? tab : static_cast<int>(FindTab::Owners));
}

ViewerState ctlVFind::State() const {
  ViewerState state = TabPage::State();
  for (int tab = 0; tab < mForms.size(); ++tab) {
    state[KeyWordOf(tab)] = mForms[tab]->Name();
    state[FindModeOf(tab)] = static_cast<int>(mForms[tab]->Mode());
  }
  return state;
}

void ctlVFind::Restore(const ViewerState& state) {
  TabPage::Restore(state);
  for (int tab = 0; tab < mForms.size(); ++tab) {
    mForms[tab]->Set(state[KeyWordOf(tab)].toString(), static_cast<FindMode>(state[FindModeOf(tab)].toInt()));
  }
}

void ctlVFind::showEvent(QShowEvent* event) {
  TabPage::showEvent(event);
  // A spontaneous show comes from the window system, as when a minimised window returns; the focus
  // then stays where it was.
  if (!event->spontaneous()) FocusName();
}

void ctlVFind::FocusName() {
  // Who walks along the tabs with the arrow keys keeps them.
  if (!qobject_cast<QTabBar*>(focusWidget())) mForms[Tabs().Current()]->setFocus();
}

void ctlVFind::Search(int tab) {
  SearchForm* form = mForms[tab];
  emit StatusBarTextChange({});
  // Name, mode and day are copied when the search starts, so typing on doesn't change a search
  // that is under way.
  Load({form->Results()}, [=, this, name = form->Name(), mode = form->Mode(), today = Context().today()](
                              PageReader& reader, const FetchSlot::Deliver& deliver) {
    const FoundNames found = clsDataFind::Fetch(reader.Main(), static_cast<FindTab>(tab), name, mode, today);
    // Without a hit nothing is delivered, so Present isn't called for this search.
    if (found.grid.Rows() == 0) return;
    deliver([=, this] {
      form->Present(found.grid);
      if (!found.limitText.isEmpty())
        ShowMessage(this, QMessageBox::Information, kProgramTitle, found.limitText);
    });
  });
}
