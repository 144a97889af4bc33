#pragma once

#include <QColor>
#include <QStringList>

#include "core/settings/Profile.h"

/// One value of the viewer's settings file, and what a new file holds.
struct Setting {
  const char* section;
  const char* key;
  const char* initial;
};

inline constexpr Setting kDatabasePath{"Database", "Path", ""};
inline constexpr Setting kKakoNum{"ViewerState", "KakoNum", "15"};
inline constexpr Setting kSyutubahyoDSP{"ViewerState", "SyutubahyoDSP", "Top"};
inline constexpr Setting kHomeViewer{"ViewerState", "HomeViewer", "Home"};
inline constexpr Setting kHomeKey{"ViewerState", "HomeKey", ""};
inline constexpr Setting kWindowSize{"ViewerState", "WindowSize", "1180x800"};
inline constexpr Setting kBackColorLight{"Color", "BackColorLight", "14741230"};
inline constexpr Setting kBackColorDark{"Color", "BackColorDark", "12635340"};
inline constexpr Setting kMenuShow{"MenuPalette", "Show", "True"};
inline constexpr Setting kMenuAlwaysTop{"MenuPalette", "AlwaysTop", "False"};
inline constexpr Setting kMenuStaysAlone{"MenuPalette", "StaysAlone", "False"};
inline constexpr Setting kRTDates{"DatabaseInfo", "RTDates", ""};

/// The elements of such a list: "20241221, 20241222".
QStringList DatesOf(QString list);

/// The settings file "KorvaneDB.ini". Every call reads the file afresh; an empty value counts as its initial
/// one.
class ViewerSettings {
public:
  explicit ViewerSettings(const std::filesystem::path& programFolder);

  const Profile& File() const { return mProfile; }
  bool WriteDefaults() const;

  QString Text(const Setting& setting) const;
  bool Flag(const Setting& setting) const { return Text(setting) == "True"; }
  QColor Colour(const Setting& setting) const;
  /// How many past runs a race card shows for each runner, 1 to 99.
  int KakoNum() const;
  /// The dates yyyymmdd for which the menu palette fetches race-day data.
  QStringList RTDates() const;

  /// False when the file can't be written.
  bool Set(const Setting& setting, const QString& value) const;
  bool SetFlag(const Setting& setting, bool value) const { return Set(setting, value ? "True" : "False"); }
  bool SetColour(const Setting& setting, QColor value) const;

private:
  Profile mProfile;
};
