#pragma once

#include <chrono>
#include <filesystem>
#include <functional>
#include <memory>

#include "core/link/JvLink.h"

/// Where an import reads and writes, and on which day.
struct ImportContext {
  std::filesystem::path programFolder;
  std::filesystem::path databaseFolder;
  std::function<std::unique_ptr<JvLink>()> makeLink;
  std::chrono::year_month_day today;
};

enum class ImportKind { Normal, Setup };
