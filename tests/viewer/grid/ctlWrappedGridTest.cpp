/*
 * Sends mouse, key, menu and tip events to a grid of linked names. The fixture presents a head and
 * 100 rows, and writes the signals of the link area and the grid into mHeard in the order they
 * come. Positions are computed from fixed cell sizes, so a click lands on a known cell and the key
 * heard tells which row was hit. Other tests look at drawn pixels, the scroll bar, the tip text
 * and the size hint.
 */
#include "viewer/grid/ctlWrappedGrid.h"

#include <gtest/gtest.h>

#include <QApplication>
#include <QContextMenuEvent>
#include <QMouseEvent>
#include <QScrollBar>
#include <QToolTip>

#include "viewer/grid/GridPen.h"
#include "viewer/grid/LinkArea.h"

namespace {

/// A head, and rows of a linked name in two cells and a number without a link.
clsGridData Runners(int count) {
  clsGridData grid;
  GridPen pen(grid);
  for (const char* head : {"馬名", "父", "番"}) pen.Put(head);
  // Keys count from 0 below the head, so grid row 2 carries key 1.
  for (int i = 0; i < count; ++i) {
    pen.NextRow();
    pen.Put("ハナ").LinkTo("UM", QString::number(i));
    pen.Put("カゼ").LinkTo("UM", QString::number(i));
    pen.Put(QString::number(i));
  }
  return grid;
}

class ctlWrappedGridTest : public testing::Test {
protected:
  static constexpr int kRow = GridLayout::kLineHeight + GridLayout::kRowPadding;
  static constexpr int kCol = 60;

  ctlWrappedGridTest() {
    mGrid.resize(400, 10 * kRow);
    mGrid.Present(Runners(100), mLook);
    mArea.show();
    const auto note = [this](const char* what) {
      return [this, what](const QString& viewerName, const QString& key) {
        mHeard << QString("%1 %2 %3").arg(what, viewerName, key);
      };
    };
    QObject::connect(&mArea, &LinkArea::ChangeTo, note("open"));
    QObject::connect(&mArea, &LinkArea::NewWindow, note("window"));
    QObject::connect(&mArea, &LinkArea::LinkContextMenu, note("menu"));
    QObject::connect(&mGrid, &ctlWrappedGrid::CellClicked,
                     [this](int row, int col) { mHeard << QString("cell %1 %2").arg(row).arg(col); });
  }

  // Counts rows from the top of the viewport, where the head stays; once scrolled, 1 is the first
  // row shown below it.
  static QPoint In(int row, int col) { return {col * kCol + kCol / 2, row * kRow + kRow / 2}; }

  void Mouse(QEvent::Type type, QPoint at, Qt::MouseButton button, Qt::KeyboardModifiers keys = {}) {
    QWidget* port = mGrid.viewport();
    QMouseEvent event(type, at, port->mapToGlobal(at), button, button, keys);
    QApplication::sendEvent(port, &event);
  }
  void Click(QPoint at, Qt::MouseButton button = Qt::LeftButton, Qt::KeyboardModifiers keys = {}) {
    Mouse(QEvent::MouseButtonPress, at, button, keys);
    Mouse(QEvent::MouseButtonRelease, at, button, keys);
  }
  void Move(QPoint to) { Mouse(QEvent::MouseMove, to, Qt::NoButton); }
  // Black, grey and white have equal red and green, so a surplus of more than 60 singles out the
  // reddish pixels of a mark.
  int MarkedPixels(int row, int col) {
    const QImage image = mGrid.grab(QRect(col * kCol, row * kRow, kCol, kRow)).toImage();
    int count = 0;
    for (int y = 0; y < image.height(); ++y) {
      for (int x = 0; x < image.width(); ++x)
        count += image.pixelColor(x, y).red() > image.pixelColor(x, y).green() + 60;
    }
    return count;
  }

  // Widths are given in fifteenths of a pixel: 15 * 60 = 900 makes a column of 60 pixels.
  GridLook mLook{.widths = {{0, {15 * kCol}, 2}}};
  LinkArea mArea;
  // Declared after the area it is given, so it is destroyed first; a Qt parent deletes the
  // children it still has.
  ctlWrappedGrid mGrid{&mArea};
  QStringList mHeard;
};

}  // namespace

TEST_F(ctlWrappedGridTest, LinksAreFollowedTheWayTheyAreClicked) {
  Click(In(2, 0));
  Click(In(2, 0), Qt::MiddleButton);
  Click(In(3, 1), Qt::LeftButton, Qt::ControlModifier);
  QContextMenuEvent menu(QContextMenuEvent::Mouse, In(4, 1), {});
  QApplication::sendEvent(mGrid.viewport(), &menu);
  Click(In(2, 2));
  Click(In(0, 1));
  // x is 5 * 60 + 30 = 330, right of the three columns that end at 180, so nothing is heard.
  Click(In(2, 5));
  EXPECT_EQ(mHeard,
            QStringList({"open UM 1", "window UM 1", "window UM 2", "menu UM 3", "cell 2 2", "cell 0 1"}));
}

TEST_F(ctlWrappedGridTest, AQuickSecondClickCountsOnAHeadButNotOnALink) {
  for (const QPoint at : {In(0, 1), In(2, 0)}) {
    Click(at);
    // Qt sends the second press of a quick pair as a double click, so the grid has to count it
    // there as well.
    Mouse(QEvent::MouseButtonDblClick, at, Qt::LeftButton);
    Mouse(QEvent::MouseButtonRelease, at, Qt::LeftButton);
  }
  EXPECT_EQ(mHeard, QStringList({"cell 0 1", "cell 0 1", "open UM 1"}));
}

TEST_F(ctlWrappedGridTest, AClickThatEndsElsewhereIsNone) {
  Mouse(QEvent::MouseButtonPress, In(2, 0), Qt::LeftButton);
  Mouse(QEvent::MouseButtonRelease, In(3, 0), Qt::LeftButton);
  EXPECT_EQ(mHeard, QStringList());
}

TEST_F(ctlWrappedGridTest, ScrolledRowsAndSortedRowsKeepTheirLinks) {
  clsGridData grid = Runners(100);
  grid.SortRows(1, 2, Qt::DescendingOrder);
  mGrid.Present(grid, mLook);
  mGrid.ScrollToRow(11);
  EXPECT_EQ(mGrid.TopRow(), 11);
  Click(In(1, 0));
  EXPECT_EQ(mHeard, QStringList("open UM 89"));
  mGrid.Present(grid, mLook, Scroll::Keep);
  Click(In(1, 0));
  // Without Scroll::Keep the grid goes back to the top.
  mGrid.Present(grid, mLook);
  Click(In(1, 0));
  EXPECT_EQ(mHeard.mid(1), QStringList({"open UM 89", "open UM 99"}));
}

TEST_F(ctlWrappedGridTest, TheLinkUnderTheMouseIsMarkedAsAWhole) {
  // The names in columns 0 and 1 of a row share one link, so both are marked.
  Move(In(2, 1));
  EXPECT_GT(MarkedPixels(2, 0), 0);
  EXPECT_GT(MarkedPixels(2, 1), 0);
  EXPECT_EQ(MarkedPixels(3, 0), 0);
  EXPECT_EQ(mGrid.viewport()->cursor().shape(), Qt::PointingHandCursor);
  Move(In(2, 2));
  EXPECT_EQ(MarkedPixels(2, 1), 0);
  EXPECT_EQ(mGrid.viewport()->cursor().shape(), Qt::ArrowCursor);
}

TEST_F(ctlWrappedGridTest, HomeAndEndGoToTheEdges) {
  const auto press = [&](Qt::Key key) {
    QKeyEvent event(QEvent::KeyPress, key, {});
    QApplication::sendEvent(&mGrid, &event);
    return mGrid.verticalScrollBar()->value();
  };
  EXPECT_EQ(press(Qt::Key_End), mGrid.verticalScrollBar()->maximum());
  EXPECT_GT(mGrid.verticalScrollBar()->value(), 0);
  EXPECT_EQ(press(Qt::Key_Home), 0);
}

TEST_F(ctlWrappedGridTest, TipsTellWhatIsCutAsItIsWritten) {
  clsGridData grid = Runners(1);
  // The text is too wide for 60 pixels, which calls for a tip, and tips can be read as rich text,
  // so the angle brackets have to be escaped.
  grid.Item(1, 0).text = "<b>サクラノハナミチ</b>";
  mGrid.Present(grid, mLook);
  QHelpEvent event(QEvent::ToolTip, In(1, 0), mGrid.viewport()->mapToGlobal(In(1, 0)));
  QApplication::sendEvent(mGrid.viewport(), &event);
  EXPECT_TRUE(QToolTip::text().contains("&lt;b&gt;サクラノハナミチ&lt;/b&gt;"));
}

TEST_F(ctlWrappedGridTest, ATipOfBlanksIsNone) {
  clsGridData grid = Runners(1);
  grid.Item(1, 0).Tip(" 　");
  mGrid.Present(grid, mLook);
  QHelpEvent event(QEvent::ToolTip, In(1, 0), mGrid.viewport()->mapToGlobal(In(1, 0)));
  QApplication::sendEvent(mGrid.viewport(), &event);
  EXPECT_FALSE(QToolTip::text().contains("　"));
}

TEST_F(ctlWrappedGridTest, APartDrawnAnewFitsTheRest) {
  clsGridData grid;
  for (int row = 0; row < 6; ++row) grid.Item(row, 0).text = row == 0 ? "父" : "ハナ";
  grid.Column(0).merged = true;
  mGrid.Present(grid, {});
  // Begins halfway down row 3, inside the merged cell of rows 1 to 5, whose text has to be placed
  // by the whole cell and not by the part.
  const QRect part(0, 3 * kRow + kRow / 2, kCol, kRow);
  EXPECT_EQ(mGrid.viewport()->grab(part).toImage(), mGrid.viewport()->grab().toImage().copy(part));
}

TEST_F(ctlWrappedGridTest, HeadsAreResizedByTheirEdges) {
  Mouse(QEvent::MouseButtonPress, {kCol - 1, kRow / 2}, Qt::LeftButton);
  Mouse(QEvent::MouseMove, {2 * kCol - 1, kRow / 2}, Qt::LeftButton);
  Mouse(QEvent::MouseButtonRelease, {2 * kCol - 1, kRow / 2}, Qt::LeftButton);
  EXPECT_EQ(mHeard, QStringList());
  // Column 0 now reaches from 0 to 120, so x = 90 still hits its link, and x = 210 lies in column
  // 2, from 180 to 240.
  Click(In(2, 1));
  Click(In(2, 3));
  EXPECT_EQ(mHeard, QStringList({"open UM 1", "cell 2 2"}));
}

TEST_F(ctlWrappedGridTest, AGridThatTakesNoClicksIsAsLargeAsItsCells) {
  mLook.scrollBars = false;
  mLook.clickable = false;
  mGrid.Present(Runners(3), mLook);
  EXPECT_EQ(mGrid.sizeHint(), QSize(3 * kCol, 4 * kRow));
  Click(In(1, 0));
  EXPECT_EQ(mHeard, QStringList());
}
