/*
 * Compares the place of selected fields in each record layout with numbers written out by hand. A
 * table pairs a record type with a text of field names and places; the loop builds the Layout of
 * the type, reads the text pair by pair and looks up each name. The numbers must stay independent
 * of the layouts: taken from a layout's own output they would agree with any mistake in it.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OddsRecords.h"
#include "core/records/OwnerRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"
#include "core/records/RaceDayRecords.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"
#include "core/records/VoteRecords.h"

/// All other tests make their records by the same layouts, and would not miss two fields that changed places.
TEST(RecordLayouts, FieldsBeginAtTheBytesThatTheServiceWritesThem) {
  // Places are counted in bytes and from 1: type, kind and date of making fill bytes 1 to 11, so
  // the code of a jockey or an owner begins at 12. Only some fields are listed. In a repeated
  // group the first and the last place together prove the width of an entry: Entry1 at 656 and
  // Entry300 at 21586 lie 299 steps of 70 bytes apart, and a single byte too many per entry would
  // move Entry300 by 299. Likewise FNum at 65 and MMMNum at 169 are thirteen steps of 8 apart.
  const std::pair<const RecordType&, const char*> records[] = {
      {kRaceRecord,
       "Hondai 33 Ryakusyo6 593 Nkai 612 GradeCD 615 SyubetuCD 617 JyokenCD5 635 Kyori 698 TrackCD 706 "
       "Honsyokin1 714 Fukasyokin1 810 HassoTime 874 TorokuTosu 882 SyussoTosu 884 TenkoCD 888 SibaBabaCD "
       "889 DirtBabaCD 890 LapTime1 891 HaronTimeS3 970 HaronTimeL3 976 Corner1 982 Jyuni4 1200 "
       "RecordUpKubun 1270"},
      {kRunnerRecord,
       "Wakuban 28 Umaban 29 KettoNum 31 Bamei 41 SexCD 79 Barei 83 ChokyosiCode 86 BanusiCode 99 Futan 289 "
       "Blinker 295 KisyuCode 297 KisyuRyakusyo 307 BaTaijyu 325 ZogenFugo 328 ZogenSa 329 IJyoCD 332 "
       "NyusenJyuni 333 KakuteiJyuni 335 Time 339 ChakusaCD 343 Jyuni4c 358 Odds 360 Ninki 364 HaronTimeL3 "
       "391 KettoNum1 394 TimeDiff 532 DMTime 538 DMJyuni 551 KyakusituKubun 553"},
      {kPayoutRecord,
       "FuseirituFlag1 32 TokubaraiFlag1 41 HenkanUma1 59 PayTansyoUmaban1 103 PayFukusyoPay1 144 "
       "PayWakurenKumi1 207 PayUmarenKumi1 246 PayWideKumi1 294 PayUmatanKumi1 454 PaySanrenpukuKumi1 550 "
       "PaySanrentanKumi1 604 PaySanrentanNinki6 714"},
      {kHorseRecord,
       "KettoNum 12 BirthDate 39 Bamei 47 BameiEng 119 SexCD 201 Ketto3InfoHansyokuNum1 205 "
       "Ketto3InfoBamei14 785 ChokyosiCode 822 BreederCode 855 BanusiCode 951 RuikeiHonsyoHeiti 1021 "
       "RuikeiSyutokuHeichi 1057 SogoChakukaisu1 1075 Ba1Chakukaisu1 1111 Jyotai1Chakukaisu1 1237 "
       "Kyori1Chakukaisu1 1453 Kyakusitu1 1561 RaceCount 1573"},
      {kJockeyRecord,
       "KisyuCode 12 KisyuName 42 KisyuNameKana 110 KisyuNameEng 148 ChokyosiCode 252 HatuKiJyo1Hatukijyoid "
       "265 HatuSyori1Hatusyoriid 399 SaikinJyusyo1Hondai 543 Results1 1016"},
      {kTrainerRecord,
       "ChokyosiCode 12 ChokyosiName 42 ChokyosiNameKana 76 ChokyosiNameEng 114 TozaiCD 195 "
       "SaikinJyusyo1Hondai 232 Results1 705"},
      {kOwnerRecord,
       "BanusiCode 12 BanusiName_Co 18 BanusiName 82 BanusiNameKana 146 Fukusyoku 296 H_HonSyokinTotal 360 "
       "R_HonSyokinTotal 420"},
      {kBreederRecord,
       "BreederCode 12 BreederName_Co 18 BreederName 88 BreederNameKana 158 Address 396 H_HonSyokinTotal 420 "
       "R_HonSyokinTotal 480"},
      {kBreedingHorseRecord,
       "HansyokuNum 12 KettoNum 28 Bamei 39 BameiEng 115 BirthYear 195 HansyokuFNum 228 HansyokuMNum 236"},
      {kProduceRecord, "KettoNum 12 BreederCode 39 FNum 65 MNum 73 FFNum 81 MMMNum 169"},
      {kCourseRecord,
       "Recinfokubun 12 Hondai 33 SyubetuCD 94 Kyori 96 TrackCD 100 Rectime 103 Recumakettonum1 110 "
       "Recumabamei3 380"},
      {kScheduleRecord,
       "YoubiCD 26 Jyusyo1Hondai 31 Jyusyo1Ryakusyo6 111 Jyusyo1GradeCD 132 Jyusyo3TrackCD 379"},
      {kSpecialRaceRecord,
       "Hondai 33 GradeCD 615 Kyori 637 HandiDate 645 TorokuTosu 653 Entry1 656 Entry300 21586"},
      {kSlopeTrainingRecord,
       "TresenKubun 12 ChokyoDate 13 ChokyoTime 21 KettoNum 25 HaronTime4 35 LapTime4 39 LapTime1 56"},
      {kWinOddsRecord, "HappyoTime 28 TanData 44 FukuData 268 WakuData 604 TotalHyosuTansyo 928"},
      {kTrifectaOddsRecord, "HappyoTime 28 Data 41 TotalHyosuSanrentan 83273"},
      {kVotesRecord, "TanHyo 84 FukuHyo 504 UmarenHyo 1464 SanrenpukuHyo 12480 HyoTotal1 28800"},
      {kTrifectaVotesRecord, "SanrentanHyo 51 HyoTotal1 102867"},
      {kWeightsRecord, "HappyoTime 28 BaTaijyu1 74 ZogenFugo1 77 ZogenSa1 78 Umaban18 801"},
      {kTimeForecastRecord, "Umaban1 32 DMTime1 34 DMGosaP1 39 DMGosaM1 43"},
      {kMatchForecastRecord, "Umaban1 32 TMScore1 34"},
      {kWeatherRecord,
       "HappyoTime 26 HenkoID 34 AtoTenkoCD 35 AtoSibaBabaCD 36 AtoDirtBabaCD 37 MaeTenkoCD 38"},
      {kScratchRecord, "Umaban 36 JiyuKubun 74"},
      {kJockeyChangeRecord, "Umaban 36 AtoFutan 74 AtoKisyuCode 77 MaeFutan 117 MaeKisyuCode 120"},
      {kStartTimeRecord, "AtoHassoTime 36 MaeHassoTime 40"},
  };
  for (const auto& [type, places] : records) {
    const Layout layout(type);
    // Blanks separate names and numbers, and neighbouring literals are joined without a gap. A
    // line that ends in a name therefore needs its trailing blank: SibaBabaCD and 889 would
    // otherwise become one word, and the pairs after it would no longer fit.
    std::istringstream rest(places);
    int place;
    // The loop ends at the first pair that can't be read, normally at the end of the text. A name
    // without its number would end it early and leave the rest of that record unchecked, so names
    // and numbers have to alternate strictly.
    for (std::string field; rest >> field >> place;) {
      // A mismatch doesn't stop the loop, so one run shows all listed fields that moved, each with
      // its record type.
      EXPECT_EQ(layout.Find(field).position, place) << type.name << " " << field;
    }
  }
}
