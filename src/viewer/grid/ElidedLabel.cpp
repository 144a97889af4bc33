/*
 * Shortens text line by line until it fits a label, and paints the short form in place of the full
 * one. Painting and the tip both ask `ShownText`, which works from the label's present width, so
 * nothing has to be kept up to date when the label is resized.
 */
#include "viewer/grid/ElidedLabel.h"

#include <QHelpEvent>
#include <QPainter>
#include <QStyle>
#include <QToolTip>

#include "viewer/grid/PlainTip.h"

namespace {

/// In pixels. Labels up to this width keep their room while longer ones give way.
constexpr int kShort = 130;

bool IsOfFigure(QChar c) {
  return c.isDigit() || QStringView(u".,:：").contains(c);
}

}  // namespace

// Blanks at the end are left out of the measuring, but a line that fits comes back unchanged, so
// that callers can compare it with the original. In "Total 1,234" the cut moves back past the
// whole number; a line that is one figure, such as "1,234", becomes empty.
QString Elided(const QString& line, const QFontMetrics& metrics, int width) {
  QString shown = line;
  while (!shown.isEmpty() && shown.back().isSpace()) shown.chop(1);
  if (metrics.horizontalAdvance(shown) <= width) return line;

  qsizetype end = shown.size() - 1;
  const auto cutsFigure = [&] { return IsOfFigure(shown[end - 1]) && IsOfFigure(shown[end]); };
  while (end > 0 && (cutsFigure() || metrics.horizontalAdvance(shown.first(end) + u'…') > width)) --end;
  return end > 0 ? shown.first(end) + u'…' : QString();
}

ElidedLabel::ElidedLabel(QWidget* parent) : QLabel(parent) {
  setTextFormat(Qt::PlainText);
}

QSize ElidedLabel::minimumSizeHint() const {
  return QLabel::minimumSizeHint().boundedTo({kShort, QWIDGETSIZE_MAX});
}

QRect ElidedLabel::TextRect() const {
  return contentsRect().adjusted(margin(), margin(), -margin(), -margin());
}

QString ElidedLabel::ShownText() const {
  if (width() >= sizeHint().width()) return text();
  QStringList lines = text().split(u'\n');
  for (QString& line : lines) line = Elided(line, fontMetrics(), TextRect().width());
  return lines.join(u'\n');
}

void ElidedLabel::paintEvent(QPaintEvent* event) {
  const QString shown = ShownText();
  if (shown == text()) return QLabel::paintEvent(event);
  QPainter painter(this);
  style()->drawItemText(&painter, TextRect(), alignment(), palette(), isEnabled(), shown, foregroundRole());
}

bool ElidedLabel::event(QEvent* event) {
  // A tip set from outside goes first; the label's own one appears only while text is cut.
  if (event->type() != QEvent::ToolTip || !toolTip().isEmpty() || ShownText() == text()) {
    return QLabel::event(event);
  }
  QToolTip::showText(static_cast<QHelpEvent*>(event)->globalPos(), PlainTip(text()), this);
  return true;
}
