/*
 * Builds the fonts from lists of families, with sizes in pixels so that the screen's resolution
 * does not change them.
 */
#include "ui/Fonts.h"

#include <QStringList>

namespace {

// The first one that the desktop has is taken.
const QStringList kFixed{"IPAGothic", "ＭＳ ゴシック", "Noto Sans Mono CJK JP", "monospace"};
const QStringList kProportional{"IPAPGothic", "ＭＳ Ｐゴシック", "Noto Sans CJK JP", "sans-serif"};

}  // namespace

QFont GridFont() {
  QFont font;
  font.setFamilies(kFixed);
  font.setStyleHint(QFont::Monospace);
  // A full-width character takes the whole 12 pixels, a half-width one 6.
  font.setPixelSize(2 * kHalfWidth);
  font.setKerning(false);
  return font;
}

QFont LabelFont(double points, bool bold) {
  QFont font;
  font.setFamilies(kProportional);
  // There are 96 pixels to 72 points, so 9 points become 12 pixels.
  font.setPixelSize(qRound(points * 4 / 3));
  font.setBold(bold);
  return font;
}
