#pragma once

#include <QBasicTimer>
#include <QWidget>

/// Holds a part of a page and says in its place that the part is still being read, that there is nothing, or
/// that it could not be read.
class ctlPane : public QWidget {
  Q_OBJECT
public:
  enum class Mode { Loading, NoData, Failed, Contents, Blank };

  explicit ctlPane(QWidget* parent = nullptr);

  /// Takes the widget over; it fills the pane.
  void SetContents(QWidget* contents);

  void SetMode(Mode mode);
  Mode CurrentMode() const { return mMode; }

  /// Three filled cells that move along.
  static QString ProgressBarText(int step);

signals:
  /// The pane is no longer loading: it shows its contents, or why it has none.
  void Settled(ctlPane::Mode mode);

protected:
  void paintEvent(QPaintEvent* event) override;
  void timerEvent(QTimerEvent* event) override;
  void showEvent(QShowEvent* event) override;

private:
  /// A grid that appears takes the arrow keys, unless the user is typing somewhere.
  void OfferFocus();

  QWidget* mContents = nullptr;
  Mode mMode = Mode::Loading;
  QBasicTimer mTimer;
  int mStep = 0;
};
