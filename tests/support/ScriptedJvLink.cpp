/*
 * Plays a data service from two queues, one with results for opening and one with steps for
 * reading. A test fills them through chained calls; each open or JVGets then takes from the front,
 * so what is told first is answered first.
 */
#include "support/ScriptedJvLink.h"

#include <utility>

ScriptedJvLink& ScriptedJvLink::Opens(std::initializer_list<int> results) {
  mOpens.insert(mOpens.end(), results);
  return *this;
}

ScriptedJvLink& ScriptedJvLink::File(const std::string& name, const std::vector<std::string>& records) {
  // The length serves as the result: the record "RA7" gives 3. JVGets hands out a record only for
  // a result above 0.
  for (const std::string& record : records) mSteps.push_back({static_cast<int>(record.size()), name, record});
  mSteps.push_back({JvResult::kFileEnd, name, ""});
  ++mFileCount;
  return *this;
}

ScriptedJvLink& ScriptedJvLink::Fails(int result) {
  mSteps.push_back({result, "", ""});
  return *this;
}

int ScriptedJvLink::JVInit(std::string_view softwareId) {
  calls.push_back("JVInit " + std::string(softwareId));
  return initResult;
}

int ScriptedJvLink::NextOpen() {
  if (mOpens.empty()) return JvResult::kOk;
  const int result = mOpens.front();
  mOpens.pop_front();
  return result;
}

JvLink::Opened ScriptedJvLink::JVOpen(std::string_view dataSpec, std::string_view fromTime, int option) {
  calls.push_back("JVOpen " + std::string(dataSpec) + " " + std::string(fromTime) + " " +
                  std::to_string(option));
  const int result = NextOpen();
  if (result != JvResult::kOk) return {.result = result};
  // Counts all files told so far, also those already read, since nothing lowers it.
  return {.fileCount = mFileCount, .lastFileTimestamp = lastFileTimestamp};
}

int ScriptedJvLink::JVRTOpen(std::string_view dataSpec, std::string_view key) {
  calls.push_back("JVRTOpen " + std::string(dataSpec) + " " + std::string(key));
  return NextOpen();
}

int ScriptedJvLink::JVGets(std::string_view& record, std::string& fileName) {
  if (mSteps.empty()) return JvResult::kEnd;
  Step step = std::move(mSteps.front());
  mSteps.pop_front();
  fileName = step.fileName;
  if (step.result > 0) {
    // The caller gets a view into `mRecord`, which holds only until the next record is read.
    mRecord = std::move(step.record);
    record = mRecord;
  }
  return step.result;
}

void ScriptedJvLink::JVSkip() {
  calls.push_back("JVSkip");
  bool fileEnded = false;
  // Drops the steps up to and including the next file end, told failures among them. Without a
  // file end the queue runs empty.
  while (!fileEnded && !mSteps.empty()) {
    fileEnded = mSteps.front().result == JvResult::kFileEnd;
    mSteps.pop_front();
  }
}

void ScriptedJvLink::JVClose() {
  calls.push_back("JVClose");
}
