#pragma once

#include <string_view>

/// Codes of the service as the words that the builder stores and logs. Compared whole and exactly; an unknown
/// code gives " ", an unknown racecourse "不明".
///
/// The writers take only racecourses and conditions from here: columns of codes keep their codes, by which
/// the viewer reads them.

std::string_view JyoCDToName(std::string_view code);
std::string_view GradeCDToText(std::string_view code);
std::string_view SyubetuCDToText(std::string_view code);
std::string_view KigoCDToText(std::string_view code);
std::string_view JyuryoCDToText(std::string_view code);
std::string_view TrackCDToText(std::string_view code);
std::string_view JyokenCDToText(std::string_view code);
