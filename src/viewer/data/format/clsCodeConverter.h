#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/data/format/CodeTable.h"

/// The service's codes as the pages show them. The names are those of its code tables, with a number for the
/// form of the text.
struct clsCodeConverter {
  static const CodeTable KIBJ3;               ///< racecourse: "東京", "名古"
  static const CodeTable KIBJ4;               ///< the same in up to three characters: "名古屋"
  static const CodeTable YOBI7;               ///< weekday: "(土)"
  static const CodeTable GRAD2;               ///< grade: "(J･ＧⅠ)"
  static const CodeTable GRAD3;               ///< grade: "(JGⅠ)"
  static const CodeTable GRAD4;               ///< grade: " JGⅠ "
  static const CodeTable KSSB3;               ///< race type: "サラ系３歳上"
  static const CodeTable KSSB4;               ///< race type: "サラ系３歳以上"
  static const CodeTable KSSB6;               ///< race type: "３歳上"
  static const CodeTable JRSB1;               ///< weight rule: "別定"
  static QString KSJK4(const QString& code);  ///< race condition: " 500万下"
  static QString KSJK5(const QString& code);  ///< race condition: " 500万"
  /// Race symbol, which the year has a say in: "(混合) 若手騎手".
  static QString KSKG1(const QString& code, const QString& year);

  static const CodeTable TRCK1;  ///< track: "平地　芝 　　 左回り"
  static const CodeTable TRCK2;  ///< track: "芝・左外"
  static const CodeTable TRCK4;  ///< track: "芝"
  static const CodeTable TRCK5;  ///< track: "芝左"
  static const CodeTable BBJT1;  ///< going: "良"
  static const CodeTable TNKO1;  ///< weather: "晴"
  /// The going on the track of a race row, for a grid cell.
  static QString BabaGrid(const DataRow& race);

  static const CodeTable RA_DKBN;    ///< how far a race's data have come: "出馬表"
  static const CodeTable RA_RKBN;    ///< kind of its time: "レコード"
  static const CodeTable IJKB1;      ///< what kept a runner from a regular finish: "発走除外"
  static const CodeTable IJKB2;      ///< the same: "発除"
  static const CodeTable IJKB_Sort;  ///< the same as a digit that orders runners without a place
  static const CodeTable CHKS1;      ///< margin: "1/2馬身"
  static const CodeTable SE_KRKH;    ///< running style: "逃"

  static const CodeTable SEIB4;                  ///< a horse's sex: "牡"
  static const CodeTable KEIR1;                  ///< coat: "鹿毛"
  static const CodeTable UMKG1;                  ///< horse symbol: "(外)"
  static const CodeTable UMKG3;                  ///< horse symbol: "○外"
  static const CodeTable HINS1;                  ///< breed: "サラブレッド"
  static const CodeTable HINS2;                  ///< breed: "サラ"
  static const CodeTable UM_DelKubun;            ///< horse, jockey or trainer struck off: "抹消"
  static const CodeTable HN_DelKubun;            ///< breeding horse struck off: "抹消"
  static const CodeTable HN_HansyokuMochiKubun;  ///< how a breeding horse came: "輸入"

  static const CodeTable TZSZ1;     ///< affiliation: "関東"
  static const CodeTable TZSZ2;     ///< affiliation: "美浦"
  static const CodeTable TZSZ4;     ///< affiliation: "(美浦)"
  static const CodeTable KSMN1;     ///< apprentice: "☆1k"
  static const CodeTable KSSK1;     ///< riding licence: "平地"
  static const CodeTable KS_SexCD;  ///< a person's sex: "男性"

  static const CodeTable HC_TKBN;  ///< training centre: "栗東"
  static const CodeTable TK_DKBN;  ///< how far a registration has come: "ハンデ発表前"
  static const CodeTable TK_KKBN;  ///< visiting horse: "地方馬"
  static const CodeTable WE_HKBN;  ///< change of weather or going: "天候変更"
  static const CodeTable AV_DKBN;  ///< scratch: "出走取消"
  static const CodeTable AV_JKBN;  ///< its reason: "疾病"
};

/// For the long lines of the grids.
using Conv = clsCodeConverter;

enum class Surface { None, Turf, Dirt, Sand, Obstacle };

Surface SurfaceOf(const QString& trackCode);
/// Times compare on turf with turf, on dirt with dirt, and over obstacles or on sand with each other.
bool SameSurfaceClass(const QString& trackCode, const QString& otherTrackCode);
