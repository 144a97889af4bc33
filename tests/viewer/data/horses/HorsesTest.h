#pragma once

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"
#include "viewer/data/horses/HorseProfile.h"

/// An empty database for the sources of the pages about horses.
class HorsesTest : public testing::Test {
protected:
  /// The text, and where it leads: "テスト>UM2020000001".
  static QString Linked(const clsGridItem& item) {
    return item.HasAKey() ? item.text + ">" + item.link + item.key : item.text;
  }

  /// The lines of one column, joined by "|".
  static QString Facts(const HorseProfile& profile, int col) {
    QStringList lines;
    for (const auto& [text, link] : profile.columns.at(col)) lines << text + Linked(link);
    return lines.join(u'|');
  }

  /// Changes the rows of a table: `Set("UMA", "DelKubun = '1'")`.
  void Set(const std::string& table, const std::string& changes) {
    mData.Writer().Execute("UPDATE " + table + " SET " + changes);
  }

  TestDatabase mData;
  Database mDatabase{mData.File(), Access::Read};
};
