/*
 * Creates the writers for course records, schedule, breeding horses, produce and slope training.
 * Two of them need a KeyCord that their records don't contain and derive from TableWriter to
 * compute it; the other three are plain TableWriters driven by their FieldTable alone. None of
 * them uses the MasterNames it is given.
 */
#include "core/writers/MasterWriters.h"

#include "core/records/CourseRecord.h"
#include "core/writers/MasterFields.h"
#include "core/writers/TableWriter.h"

namespace {

/// The record times of a course: one row for each race in which one was run.
class CourseRecordWriter : public TableWriter {
public:
  explicit CourseRecordWriter(Database& main) : TableWriter(main, CourseRecordFields()) {}

private:
  void CompleteKey(const RecordView& record, RowValues& values) override {
    std::string key;
    // The parts are joined without separators in this order. Another order would give other keys,
    // and rows stored earlier would no longer be found.
    for (const char* part :
         {"Recinfokubun", "Year", "MonthDay", "JyoCD", "RaceNum", "SyubetuCD", "Kyori", "TrackCD"}) {
      key += record.Cut(mLayout.Find(part));
    }
    values.Set(mKey, key);
  }

  // The parts are cut from the record by their place in its layout, not taken from the row's
  // values.
  const Layout mLayout{kCourseRecord};
  const size_t mKey = IndexOf("KeyCord");
};

// One row for each meeting day, keyed by what the record gives as its MeetingKey.
class ScheduleWriter : public TableWriter {
public:
  explicit ScheduleWriter(Database& main) : TableWriter(main, MeetingDayFields()) {}

private:
  void CompleteKey(const RecordView& record, RowValues& values) override {
    values.Set(mKey, record.MeetingKey());
  }

  void Complete(const RecordView&, Purpose, RowValues& values) override {
    // RaceOmo repeats the first race's short name from the row's values, whatever the purpose.
    values.Set(mMainRace, values.Text(mFirstGradedRace));
  }

  const size_t mKey = IndexOf("KeyCord");
  const size_t mMainRace = IndexOf("RaceOmo");
  const size_t mFirstGradedRace = IndexOf("Jyusyo1Ryakusyo6");
};

}  // namespace

std::unique_ptr<RecordWriter> MakeCourseRecordWriter(Database& main, MasterNames&) {
  return std::make_unique<CourseRecordWriter>(main);
}

std::unique_ptr<RecordWriter> MakeScheduleWriter(Database& main, MasterNames&) {
  return std::make_unique<ScheduleWriter>(main);
}

std::unique_ptr<RecordWriter> MakeBreedingHorseWriter(Database& main, MasterNames&) {
  // The rules of the table suffice here, so no class of its own is needed.
  return std::make_unique<TableWriter>(main, BreedingHorseFields());
}

std::unique_ptr<RecordWriter> MakeProduceWriter(Database& main, MasterNames&) {
  return std::make_unique<TableWriter>(main, ProduceFields());
}

std::unique_ptr<RecordWriter> MakeSlopeTrainingWriter(Database& main, MasterNames&) {
  return std::make_unique<TableWriter>(main, SlopeTrainingFields());
}
