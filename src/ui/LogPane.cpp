/*
 * Appends styled lines to a read-only text pane. The constructor fixes the normal font and a white
 * paper; AddLogLine then gives each line its own size, weight and colour, and AddLogLines passes
 * on the lines gathered from a job, in their order.
 */
#include "ui/LogPane.h"

#include <QScrollBar>

#include "ui/Fonts.h"

namespace {

constexpr double kNormalPoints = 9;
constexpr double kLoudPoints = 12;

}  // namespace

LogPane::LogPane(QWidget* parent) : QPlainTextEdit(parent) {
  setReadOnly(true);
  setUndoRedoEnabled(false);
  QFont fixed = GridFont();
  fixed.setPointSizeF(kNormalPoints);
  setFont(fixed);
  // Whatever the desktop's colours: the alarms' red and the green of success are made for paper.
  QPalette paper = palette();
  paper.setColor(QPalette::Base, Qt::white);
  paper.setColor(QPalette::Text, Qt::black);
  setPalette(paper);
}

void LogPane::AddLogLine(const QString& text, LogStyle style) {
  QTextCharFormat format;
  const bool isLoud = style != LogStyle::Normal;
  format.setFontPointSize(isLoud ? kLoudPoints : kNormalPoints);
  format.setFontWeight(isLoud ? QFont::Bold : QFont::Normal);
  if (isLoud) format.setForeground(style == LogStyle::Alarm ? QColor(255, 0, 0) : QColor(0, 128, 0));

  // Asked before the insertion, which raises the maximum: afterwards a pane that stood at its end
  // would look scrolled back. The separate cursor leaves the user's selection alone.
  const bool followsEnd = verticalScrollBar()->value() == verticalScrollBar()->maximum();
  QTextCursor end(document());
  end.movePosition(QTextCursor::End);
  end.insertText("　" + text + "\n", format);
  if (followsEnd) verticalScrollBar()->setValue(verticalScrollBar()->maximum());
}

void LogPane::AddLogLines(const std::vector<JobNews::Line>& lines) {
  for (const JobNews::Line& line : lines) AddLogLine(QString::fromStdString(line.text), line.style);
}
