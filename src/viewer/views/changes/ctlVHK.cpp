/*
 * Lists the changes of one day, set by key or picked in the day selector. The list goes by the
 * selector's day, while mKey may name a race and is what the history and the fetch prompt get.
 */
#include "viewer/views/changes/ctlVHK.h"

#include "viewer/data/changes/clsDataHK.h"
#include "viewer/data/format/Keys.h"
#include "viewer/views/base/DaySelector.h"

ctlVHK::ctlVHK(const PageContext& context, QWidget* parent)
    : GridPage(context, "変更情報", "変更一覧", parent), mDay(new DaySelector) {
  Head().AddTitle("変更情報");
  Head().AddToBand(mDay);
  AddTool(Glyph::Fetch, "開催情報取得", "この日の開催情報を取得します",
          [this] { emit Context().app.DBPrompt(FetchMode::RaceDay, mKey); });
  connect(mDay, &DaySelector::dateChanged, this, [this] {
    mKey = mDay->Day();
    LoadChanges();
  });
}

void ctlVHK::SetKey(const QString& key) {
  mKey = ChoiceOr(key);
  const QString day = mKey.size() == kRaceKeyLength ? mKey.left(kDayLength) : mKey;
  // When SetDay returns false, the day that the selector shows replaces the key.
  if (!mDay->SetDay(day, Context().today())) mKey = mDay->Day();
  LoadChanges();
}

void ctlVHK::LoadChanges() {
  LoadGrid([day = mDay->Day(), this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const clsGridData changes = clsDataHK::Fetch(reader, day);
    deliver([=, this] {
      Present(changes, {});
      ScrollAsLeft();
    });
  });
}
