#pragma once

#include <deque>
#include <initializer_list>
#include <string>
#include <vector>

#include "core/link/JvLink.h"

/// A data service that answers as a test tells it:
///
///   ScriptedJvLink link;
///   link.Opens({JvResult::kOpenBefore, JvResult::kOk}).File("20240106.jvd", {ra, se}).Fails(-502);
///
/// Opens without a told result succeed, and after the last step everything is read.
class ScriptedJvLink : public JvLink {
public:
  int initResult = JvResult::kOk;
  std::string lastFileTimestamp = "20240107120000";
  /// What was called, without JVGets: "JVOpen RACE 20240101000000 1", "JVSkip", "JVClose" …
  std::vector<std::string> calls;

  ScriptedJvLink& Opens(std::initializer_list<int> results);
  /// The records of a file and its end.
  ScriptedJvLink& File(const std::string& name, const std::vector<std::string>& records);
  /// A JVGets without a record, once.
  ScriptedJvLink& Fails(int result);

  int JVInit(std::string_view softwareId) override;
  Opened JVOpen(std::string_view dataSpec, std::string_view fromTime, int option) override;
  int JVRTOpen(std::string_view dataSpec, std::string_view key) override;
  int JVGets(std::string_view& record, std::string& fileName) override;
  void JVSkip() override;
  void JVClose() override;
  std::string Version() const override { return "test"; }
  std::filesystem::path Folder() const override { return "/service"; }
  std::vector<std::string> MisnamedFiles(std::string_view) const override { return {}; }

private:
  struct Step {
    int result;
    std::string fileName;
    std::string record;
  };

  int NextOpen();

  std::deque<int> mOpens;
  std::deque<Step> mSteps;
  int mFileCount = 0;
  std::string mRecord;
};
