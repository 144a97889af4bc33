#include "builder/import/SpecPlan.h"

#include "core/writers/MoneyTables.h"
#include "core/writers/TableWriter.h"

namespace {

/// A type whose field table says everything.
RecordPlan Plain(std::string_view type, DatabaseFile file, const FieldTable& fields) {
  return {type, "", file, [&fields, file](WriterContext& context) {
            return std::make_unique<TableWriter>(*context.files.Find(file), fields);
          }};
}

std::vector<RecordPlan> RaceRecords() {
  std::vector<RecordPlan> records;
  records.push_back(Plain("HR", DatabaseFile::Main, HaraiFields()));
  for (const char* type : {"O1", "O2", "O3", "O4", "O5"}) {
    records.push_back(Plain(type, DatabaseFile::Main, OddsFields(type)));
  }
  records.push_back(Plain("O6", DatabaseFile::Trifecta, OddsFields("O6")));
  for (const char* type : {"H1", "H6"}) records.push_back(Plain(type, DatabaseFile::Votes, VoteFields(type)));
  return records;
}

}  // namespace

std::span<const SpecPlan> SpecPlans() {
  static const std::vector<SpecPlan> kPlans = {
      {.spec = "RACE",
       .barStart = 400,
       .barSpan = 400,
       .barEnd = 800,
       .barNoData = 800,
       .noDataText = "　レース関係（RACE）に取込データはありません。",
       .readEndText = "　[RACE] データ読込み完了",
       .errorPlace = "Race_Write",
       .skipsOtherFiles = true,
       .tellsOpenErrors = true,
       .records = RaceRecords(),
       .endsFile = nullptr},
  };
  return kPlans;
}
