/*
 * Measures whether links and arrow buttons stand out from the band they lie on, for each pairing
 * of three page colours and three band colours. Contrast grabs the painted pixels and returns the
 * spread of their greys, and the test asks for more than 90, for a link also while the mouse is
 * over it.
 */
#include "viewer/views/base/PageColours.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QEnterEvent>
#include <QToolButton>
#include <algorithm>

#include "viewer/grid/ctlClickLabel.h"

namespace {

/// From the darkest to the lightest grey that is painted within its frame.
int Contrast(QWidget& widget) {
  const QRect inside = widget.geometry().adjusted(4, 4, -4, -4);
  // Grabbed from the parent, so that the band's own background lies behind the text. The 4 pixels
  // cut off at each edge leave 52 by 22 of a 60 by 30 link.
  const QImage image = widget.parentWidget()->grab(inside).toImage();
  std::vector<int> greys;
  for (int y = 0; y < image.height(); ++y) {
    for (int x = 0; x < image.width(); ++x) greys.push_back(qGray(image.pixel(x, y)));
  }
  return std::ranges::max(greys) - std::ranges::min(greys);
}

}  // namespace

TEST(PageColours, LinksAndArrowsCanBeReadOnEveryBandOfEveryPage) {
  const QColor colours[] = {PageColours().light, {48, 48, 48}, {0, 0, 160}};
  for (const QColor& pageColour : colours) {
    for (const QColor& bandColour : colours) {
      SCOPED_TRACE((bandColour.name() + " on " + pageColour.name()).toStdString());
      QWidget page;
      SetBackground(page, pageColour);
      // As on the pages, they are made before they have a parent.
      clsGridItem item;
      item.text = "■■";
      auto* link = new ctlClickLabel(item.LinkTo("UM", "1"));
      auto* step = new QToolButton;
      step->setArrowType(Qt::UpArrow);
      auto* band = new QWidget;
      SetBackground(*band, bandColour);
      link->setParent(band);
      link->setGeometry(0, 0, 60, 30);
      step->setParent(band);
      step->setGeometry(60, 0, 30, 30);
      band->setParent(&page);
      page.show();

      EXPECT_GT(Contrast(*step), 90);
      EXPECT_GT(Contrast(*link), 90);
      const QImage unmarked = link->grab().toImage();
      // Sent straight to the label, so the result does not hang on where the real pointer is.
      QEnterEvent mouse({}, {}, {});
      QCoreApplication::sendEvent(link, &mouse);
      EXPECT_GT(Contrast(*link), 90);
      EXPECT_NE(link->grab().toImage(), unmarked);
    }
  }
}
