#pragma once

#include <QWidget>

class QComboBox;

/// The year and the racecourse of a calendar, as a key of six characters: "201805"; "00" stands for all
/// central racecourses.
class MeetingSelector : public QWidget {
  Q_OBJECT
public:
  explicit MeetingSelector(QWidget* parent = nullptr);

  QString Year() const;
  QString Racecourse() const;
  QString Key() const { return Year() + Racecourse(); }
  /// Any other key stands for the given year and all racecourses. Chooses without a signal.
  void SetKey(const QString& key, int thisYear);
  /// What the year box offers; a year that is not among them can be typed.
  void SetYears(const QStringList& years);

signals:
  void Chosen();

private:
  QComboBox* mYear;
  QComboBox* mRacecourse;
};
