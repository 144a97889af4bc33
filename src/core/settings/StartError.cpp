#include "core/settings/StartError.h"

void RequireSetClock(std::chrono::year_month_day today) {
  if (today.year() < std::chrono::year(2018)) {
    throw StartError("日付設定異常", "パソコンの日付（年度）の設定に異常があります。");
  }
}
