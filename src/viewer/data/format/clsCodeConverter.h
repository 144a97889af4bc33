#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/data/format/CodeTable.h"

/// The service's codes as the pages show them. The names are those of its code tables, with a number for the
/// form of the text.
struct clsCodeConverter {
  /// Racecourse: "東京"; KIBJ4 has names of up to three characters.
  static const CodeTable KIBJ3, KIBJ4;
  /// Weekday: "(土)".
  static const CodeTable YOBI7;
  /// Grade: "(J･ＧⅠ)", "(JGⅠ)", " JGⅠ ".
  static const CodeTable GRAD2, GRAD3, GRAD4;
  /// Race type: "サラ系３歳上", "サラ系３歳以上", "３歳上".
  static const CodeTable KSSB3, KSSB4, KSSB6;
  /// Race condition: " 500万下", " 500万".
  static QString KSJK4(const QString& code);
  static QString KSJK5(const QString& code);
  /// Race symbol, which the year has a say in: "(混合) 若手騎手".
  static QString KSKG1(const QString& code, const QString& year);
  /// Weight rule: "別定".
  static const CodeTable JRSB1;

  /// Track: "平地　芝 　　 左回り", "芝・左外", "芝", "芝左".
  static const CodeTable TRCK1, TRCK2, TRCK4, TRCK5;
  /// Going: "良"; weather: "晴".
  static const CodeTable BBJT1, TNKO1;
  /// The going on the track of a race row, for a grid cell.
  static QString BabaGrid(const DataRow& race);

  /// Data kind of a race; kind of its time.
  static const CodeTable RA_DKBN, RA_RKBN;
  /// What kept a runner from a regular finish: "発走除外", "発除", and the digit that runners without a place
  /// are ordered by.
  static const CodeTable IJKB1, IJKB2, IJKB_Sort;
  /// Margin: "1/2馬身".
  static const CodeTable CHKS1;
  /// Running style: "逃".
  static const CodeTable SE_KRKH;

  /// Horses: sex "牡", coat "鹿毛", symbol "(外)" and "○外", breed "サラブレッド" and "サラ".
  static const CodeTable SEIB4, KEIR1, UMKG1, UMKG3, HINS1, HINS2;
  /// Deleted horse, jockey or trainer; deleted breeding horse; how a breeding horse came.
  static const CodeTable UM_DelKubun, HN_DelKubun, HN_HansyokuMochiKubun;

  /// People: affiliation "関東", "美浦", "(美浦)"; apprentice "☆1k"; riding licence "平地"; sex "男性".
  static const CodeTable TZSZ1, TZSZ2, TZSZ4, KSMN1, KSSK1, KS_SexCD;

  /// Training centre; data kind of a registration, exchange horse.
  static const CodeTable HC_TKBN, TK_DKBN, TK_KKBN;
  /// Race-day changes: weather or going, scratch, its reason.
  static const CodeTable WE_HKBN, AV_DKBN, AV_JKBN;
};

/// For the long lines of the grids.
using Conv = clsCodeConverter;

enum class Surface { None, Turf, Dirt, Sand, Obstacle };

Surface SurfaceOf(const QString& trackCode);
/// Times compare on turf with turf, on dirt with dirt, and over obstacles or on sand with each other.
bool SameSurfaceClass(const QString& trackCode, const QString& otherTrackCode);
