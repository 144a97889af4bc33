/*
 * Gives RecordDamage sound, cut and altered records and checks what it complains about. The
 * builders fill in the date, course and race number that are checked in a race's record, and a
 * case then spoils one of them or the bytes around them. Damage turns a missing complaint into
 * "sound", so one table of substrings covers both outcomes.
 */
#include "core/records/RecordDamage.h"

#include <gmock/gmock.h>

#include "core/records/PayoutRecord.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"
#include "core/records/RunnerRecord.h"
#include "core/records/ScheduleRecord.h"
#include "samples/RecordBytes.h"

using testing::HasSubstr;

namespace {

RecordBytes OfDay(const RecordType& type) {
  RecordBytes record(type);
  record.Set("DataKubun", "7").Set("MakeDate", "20240108").Set("Year", "2024").Set("MonthDay", "0106");
  return record.Set("JyoCD", "06").Set("Kaiji", "01").Set("Nichiji", "01");
}

RecordBytes Runner() {
  return OfDay(kRunnerRecord).Set("RaceNum", "11");
}

std::string Damage(const std::string& record) {
  return RecordDamage(RecordView(record)).value_or("sound");
}

}  // namespace

TEST(RecordDamage, TellsWhatIsWrong) {
  const std::string runner = Runner().Bytes();
  // Two cases move the fields of SE by one byte but keep its length, so only the values can give
  // them away. With a 0 pushed into the MakeDate 20240108, its last 8 slides into Year, which
  // reads 8202, and MonthDay reads 4010, which is no date.
  const std::pair<std::string, const char*> cases[] = {
      {runner, "sound"},
      {Runner().Set("JyoCD", "A4").Set("RaceNum", "00").Set("Year", "1986").Bytes(), "sound"},
      {OfDay(kScheduleRecord).Bytes(), "sound"},
      {"JG120240108 of a type that is not stored\r\n", "sound"},
      {"\r\n", "空の行"},
      {"S\r\n", "種別"},
      {"ZZ120240108\r\n", "種別"},
      {runner.substr(0, 552) + "\r\n", "SE が途中で切れています。（552バイト）"},
      {runner.substr(0, 554) + " " + runner, "SE が長すぎます。"},
      {"CC120240108\r " + runner, "行末"},
      {runner.substr(0, 5) + "0" + runner.substr(5, 547) + "\r\n", "開催日"},
      {runner.substr(0, 5) + runner.substr(6, 547) + " \r\n", "開催日"},
      {Runner().Set("MonthDay", "1306").Bytes(), "開催日"},
      {Runner().Set("JyoCD", " 6").Bytes(), "開催日"},
      {Runner().Set("RaceNum", "1q").Bytes(), "開催日"},
      {OfDay(kScheduleRecord).Set("MonthDay", "").Bytes(), "開催日"},
  };
  for (const auto& [record, damage] : cases) {
    EXPECT_THAT(Damage(record), HasSubstr(damage)) << record.substr(0, 30);
  }
}

/// Some flips spell another type of the service: "WE", "HS", "CS", "CK".
TEST(RecordDamage, NoticesEveryFlippedBitOfAType) {
  for (const std::string& sound : {Runner().Bytes(), OfDay(kPayoutRecord).Set("RaceNum", "01").Bytes(),
                                   RecordBytes(kJockeyRecord).Bytes(), RecordBytes(kProduceRecord).Bytes()}) {
    ASSERT_EQ(Damage(sound), "sound");
    // These 16 bits are the two letters of the type. Bit 2 turns the S of SE (0x53) into W (0x57),
    // and WE is a known type, so looking up the name alone would not notice the flip.
    for (size_t bit = 0; bit < 16; ++bit) {
      std::string record = sound;
      record[bit / 8] ^= static_cast<char>(1 << bit % 8);
      EXPECT_NE(Damage(record), "sound") << record.substr(0, 2);
    }
  }
}
