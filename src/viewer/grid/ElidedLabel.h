#pragma once

#include <QLabel>

/// A label of plain text that gives way in a narrow window: its lines end in "…", and its tip tells the rest.
class ElidedLabel : public QLabel {
  Q_OBJECT
public:
  explicit ElidedLabel(QWidget* parent = nullptr);

  QSize minimumSizeHint() const override;

protected:
  void paintEvent(QPaintEvent* event) override;
  bool event(QEvent* event) override;

private:
  QRect TextRect() const;
  /// The text as far as there is room for it.
  QString ShownText() const;
};

/// The line, or as much of it as fits into `width` pixels with "…" behind it. A figure is never cut: "182"
/// would read as "18".
QString Elided(const QString& line, const QFontMetrics& metrics, int width);
