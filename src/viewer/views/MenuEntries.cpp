/*
 * Holds two fixed menu lists, each built on the first call and kept until the program ends, so the
 * spans stay valid.
 */
#include "viewer/views/MenuEntries.h"

std::span<const MenuEntry> RaceMenu() {
  static const MenuEntry kEntries[] = {
      {"出馬表", "RAKaiSel", "Empty", "出馬表を選択、表示します。"},
      {"特別登録馬", "TKKaiSel", "Empty"},
      {"コースレコード", "RCSel", "Empty"},
      {"坂路調教", "HCSel", "Empty"},
  };
  return kEntries;
}

std::span<const MenuEntry> MasterMenu() {
  static const MenuEntry kEntries[] = {
      {"競走馬", "Find", "0"}, {"騎手", "Find", "1"},   {"調教師", "Find", "2"},
      {"馬主", "Find", "3"},   {"生産者", "Find", "4"}, {"繁殖馬", "Find", "5"},
  };
  return kEntries;
}
