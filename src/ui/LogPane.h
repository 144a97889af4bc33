#pragma once

#include <QPlainTextEdit>

#include "core/jobs/JobReport.h"

/// The log of the work. It follows its end, unless the user has scrolled back.
class LogPane : public QPlainTextEdit {
public:
  explicit LogPane(QWidget* parent = nullptr);

  void AddLogLine(const QString& text, LogStyle style = LogStyle::Normal);
};
