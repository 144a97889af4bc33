/*
 * Tries Elided at widths from 0 to 399 pixels and collects the results: a figure appears whole,
 * with its unit, or not at all.
 */
#include "viewer/grid/ElidedLabel.h"

#include <gmock/gmock.h>

#include <QSet>

#include "support/PrintText.h"
#include "ui/Fonts.h"

TEST(ElidedLabel, NeverShowsAPartOfAFigure) {
  const QString line = "賞金 182 27.5万 ２６日  ";
  const QFontMetrics metrics(LabelFont());
  QSet<QString> shown;
  for (int width = 0; width < 400; ++width) {
    const QString text = Elided(line, metrics, width);
    // Measured without the blanks at the end, which may stick out.
    EXPECT_LE(metrics.horizontalAdvance(text.trimmed()), width);
    shown << text;
  }
  EXPECT_THAT(shown, testing::IsSupersetOf<QString>({"賞金 …", "賞金 182…", line}));
  for (const char* wrong : {"賞金 1…", "賞金 18…", "賞金 182 27…", "賞金 182 27.…", "賞金 182 27.5万 ２…"}) {
    EXPECT_FALSE(shown.contains(wrong)) << wrong;
  }
}
