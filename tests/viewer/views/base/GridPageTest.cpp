/*
 * Checks that a page is blank until it is given a key, and that showing the grid takes the
 * keyboard from a combo box but not from a date box.
 */
#include "viewer/views/base/GridPage.h"

#include <QComboBox>
#include <QDateEdit>

#include "support/PageTest.h"

namespace {

using GridPageTest = PageTest;

class OneRow : public GridPage {
public:
  OneRow(const PageContext& context, QWidget* selector) : GridPage(context, "坂路調教", {}, nullptr) {
    Head().AddToBand(selector);
  }
  void SetKey(const QString& key) override {
    clsGridData grid;
    grid.Item(1, 0).text = key;
    Present(grid, {});
  }
};

}  // namespace

TEST_F(GridPageTest, BeginsBlankAndLeavesTheKeyboardToABoxThatIsTypedIn) {
  const std::pair<QWidget*, bool> selectors[] = {{new QDateEdit, true}, {new QComboBox, false}};
  for (const auto& [selector, keepsFocus] : selectors) {
    OneRow page(mContext, selector);
    EXPECT_EQ(page.findChild<ctlPane*>()->CurrentMode(), ctlPane::Mode::Blank);
    page.show();
    selector->setFocus();
    page.SetKey("1");
    // focusWidget tells which child has the focus within the page even while its window is not
    // active.
    EXPECT_EQ(page.focusWidget() == selector, keepsFocus);
  }
}
