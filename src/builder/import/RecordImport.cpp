/*
 * Takes the records of one spec from the session to the writers of their tables. ReadAll reads
 * until the data ends, and Take picks the writer by record type and turns the files to the right
 * database. Writers may hold rows back; the hook set in the constructor flushes them before their
 * file is committed. Commit must follow a complete ReadAll, or the last rows are lost.
 */
#include "builder/import/RecordImport.h"

#include <algorithm>

#include "core/jobs/LocalTime.h"
#include "core/settings/BuilderSettings.h"

RecordImport::RecordImport(const ImportContext& context, const SpecPlan& plan, ImportKind kind,
                           JobReport& report)
    : mPlan(plan),
      mReport(report),
      mFiles(context.databaseFolder, BuilderSettings(context.programFolder)),
      mContext{.files = mFiles, .kind = kind, .today = context.today} {
  mFiles.WaitUnless([this] { return mReport.CancelAsked(); });
  for (const RecordPlan& record : plan.records) {
    // A record type whose database isn't open keeps a target without a writer, by which Take knows
    // to skip its files.
    mTargets.push_back({&record, mFiles.Find(record.file) ? record.makeWriter(mContext) : nullptr});
  }
  // The hook holds this object's address, so the object must stay where it is while the files are
  // in use.
  mFiles.BeforeCommit([this](DatabaseFile file) {
    for (const Target& target : mTargets) {
      if (target.writer && target.plan->file == file) target.writer->Flush();
    }
  });
}

Outcome RecordImport::ReadAll(JvSession& session, int fileCount) {
  mFileCount = fileCount;
  mReport.Step(0, fileCount);
  std::string_view record;
  std::string fileName;
  while (true) {
    const int result = session.Read(record, fileName, mReport);
    // Asked before the record is stored, so a cancelled import takes nothing more.
    if (mReport.CancelAsked()) return Outcome::Cancelled;
    if (result > 0) {
      Take(session, RecordView(record), fileName);
    } else if (result == JvResult::kFileEnd) {
      FileDone(fileName, "終了");
      // Multiplying before dividing keeps the share in whole numbers: start 10, span 20 and three
      // of six files give 20.
      mReport.Total(mPlan.bar.start + mPlan.bar.span * mFilesDone / std::max(mFileCount, 1), kWholeBar);
    } else {
      mReport.Total(mPlan.bar.end, kWholeBar);
      mReport.Log(ClockText() + std::string(mPlan.readEndText));
      return Outcome::Done;
    }
  }
}

void RecordImport::Take(JvSession& session, const RecordView& record, const std::string& fileName) {
  const auto target = std::find_if(mTargets.begin(), mTargets.end(),
                                   [&](const Target& each) { return each.plan->type == record.Type(); });
  if (target == mTargets.end()) {
    if (mPlan.skipsOtherFiles) Skip(session, fileName);
    return;
  }
  if (!target->writer) return Skip(session, fileName);
  if (target->plan->passedOver.find(record.DataKubun()) != std::string_view::npos) return;
  mReport.CurrentRecord(record.Cut(1, JvLink::kShownBytes));
  // Must come before Store, so that the rows fall into a transaction on their own file.
  mFiles.WriteTo(target->plan->file);
  target->writer->Store(record);
  // The record that ends the file has already been stored; only what follows it is skipped.
  if (mPlan.endsFile && mPlan.endsFile(record, mContext.today)) Skip(session, fileName);
}

void RecordImport::Skip(JvSession& session, const std::string& fileName) {
  FileDone(fileName, "Skip");
  session.SkipFile();
}

void RecordImport::FileDone(const std::string& fileName, std::string_view how) {
  ++mFilesDone;
  mReport.Step(mFilesDone, mFileCount);
  mReport.Log(ClockText() + "　" + fileName + "　(" + std::to_string(mFilesDone) + "/" +
              std::to_string(mFileCount) + ")　" + std::string(how));
}

void RecordImport::Commit(const std::string& timestamp) {
  if (!timestamp.empty()) {
    // Turning to Main commits any other file first, so the stamp is never stored ahead of the rows
    // it vouches for.
    mFiles.WriteTo(DatabaseFile::Main);
    const std::string today = DateText(mContext.today);
    const std::string column(mPlan.spec);
    Database& main = mFiles.Main();
    // The table has a single row, hence no WHERE; when none was changed, the row doesn't exist yet
    // and is inserted.
    if (main.Execute("UPDATE SETUP_TIME SET MakeDate = ?, " + column + " = ?", {today, timestamp}) == 0) {
      main.Execute("INSERT INTO SETUP_TIME(MakeDate, " + column + ") VALUES(?, ?)", {today, timestamp});
    }
  }
  mFiles.Commit();
  for (const DatabaseFile file : kDatabaseFiles) {
    if (Database* database = mFiles.Find(file)) database->Checkpoint();
  }
}
