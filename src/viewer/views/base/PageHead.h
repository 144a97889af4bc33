#pragma once

#include <QWidget>

#include "ui/Fonts.h"
#include "viewer/grid/ctlClickLabel.h"
#include "viewer/views/base/PageColours.h"

class QGridLayout;
class QHBoxLayout;

/// The upper end of every page: a band with title and selectors, and below it, where a page has them, its
/// labels, with the date of the data at the right.
class PageHead : public QWidget {
  Q_OBJECT
public:
  explicit PageHead(const PageColours& colours, QWidget* parent = nullptr);

  /// The title and what stands beside it, from the left.
  ctlClickLabel* AddTitle(const QString& text = {}, const QFont& font = LabelFont(12, true));
  void AddToBand(QWidget* control);
  void AddToBandEnd(QWidget* control);

  /// A label or a link in the lower part, at a place of its own.
  ctlClickLabel* AddLabel(int row, int col, const QFont& font = GridFont());
  void SetMadeOn(const QString& text) { mMadeOn->setText(text); }

private:
  QHBoxLayout* mBand;
  QWidget* mLower;
  QGridLayout* mLabels;
  ctlClickLabel* mMadeOn;
};
