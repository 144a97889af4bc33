#pragma once

#include <QString>
#include <filesystem>

/// The builder, beside the viewer.
inline constexpr const char* kBuilderProgram = "DAVadu";

/// Starts the builder with a word for the import that it shall offer; returns why it did not start, or "".
QString StartBuilder(const std::filesystem::path& programFolder, const QString& word);
