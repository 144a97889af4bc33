/*
 * Turns the texts of the settings file into the types that the viewer works with, and back. Reads
 * go through Text, which puts the initial value in place of an empty one; KakoNum, RTDates and
 * Colour parse what it returns. SetColour packs its value into a number and leaves the writing to
 * Set.
 */
#include "viewer/settings/ViewerSettings.h"

#include "core/settings/ProgramFiles.h"

namespace {

constexpr Setting kAll[] = {
    kDatabasePath,   kKakoNum,       kSyutubahyoDSP, kHomeViewer,    kHomeKey,        kWindowSize,
    kBackColorLight, kBackColorDark, kMenuShow,      kMenuAlwaysTop, kMenuStaysAlone, kRTDates,
};

constexpr int kFallbackRuns = 5;
constexpr int kMostRuns = 99;

}  // namespace

QStringList DatesOf(QString list) {
  // Blanks go first, so that a part made of blanks counts as empty and is skipped: "20241221,
  // ,20241222" gives two dates.
  return list.remove(' ').split(',', Qt::SkipEmptyParts);
}

ViewerSettings::ViewerSettings(const std::filesystem::path& programFolder)
    : mProfile(programFolder / kViewerSettingsFile) {}

bool ViewerSettings::WriteDefaults() const {
  std::string lines;
  std::string section;
  for (const Setting& setting : kAll) {
    // A heading is written when the section changes, so the settings of one section must stand
    // side by side in kAll. Otherwise its heading would appear twice.
    if (section != setting.section) {
      section = setting.section;
      lines += "[" + section + "]\n";
    }
    lines += std::string(setting.key) + "=" + setting.initial + "\n";
  }
  return mProfile.WriteFile(lines);
}

QString ViewerSettings::Text(const Setting& setting) const {
  const std::string value = mProfile.Read(setting.section, setting.key);
  return QString::fromStdString(value.empty() ? setting.initial : value);
}

/// The file holds red in the lowest byte.
QColor ViewerSettings::Colour(const Setting& setting) const {
  bool isNumber = false;
  uint value = Text(setting).toUInt(&isNumber);
  if (!isNumber) value = QString(setting.initial).toUInt();
  // 14741230 gives red 238, green 238 and blue 224.
  return QColor(value & 0xFF, value >> 8 & 0xFF, value >> 16 & 0xFF);
}

int ViewerSettings::KakoNum() const {
  const int runs = Text(kKakoNum).toInt();
  // Text that is no number becomes 0 in toInt and so ends at 5, as "0" or "120" do. An empty entry
  // gives the initial 15 instead.
  return runs >= 1 && runs <= kMostRuns ? runs : kFallbackRuns;
}

QStringList ViewerSettings::RTDates() const {
  return DatesOf(Text(kRTDates));
}

bool ViewerSettings::Set(const Setting& setting, const QString& value) const {
  return mProfile.Write(setting.section, setting.key, value.toStdString());
}

bool ViewerSettings::SetColour(const Setting& setting, QColor value) const {
  return Set(setting, QString::number(value.red() | value.green() << 8 | value.blue() << 16));
}
