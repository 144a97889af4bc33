#pragma once

#include <QWidget>

class QButtonGroup;

/// A row of buttons of which one is pressed; they count from 0.
class ChoiceButtons : public QWidget {
  Q_OBJECT
public:
  ChoiceButtons(const QString& caption, const QStringList& choices, int buttonWidth,
                QWidget* parent = nullptr);

  /// The first `count` can be chosen.
  void Offer(int count);
  void Press(int index);

signals:
  /// By the user; also the one that is pressed already.
  void Chosen(int index);

private:
  QButtonGroup* mButtons;
};
