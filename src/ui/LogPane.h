#pragma once

#include <QPlainTextEdit>

#include "ui/WindowReport.h"

/// The log of the work. It follows its end, unless the user has scrolled back.
class LogPane : public QPlainTextEdit {
public:
  explicit LogPane(QWidget* parent = nullptr);

  void AddLogLine(const QString& text, LogStyle style = LogStyle::Normal);
  void AddLogLines(const std::vector<JobNews::Line>& lines);
};
