/*
 * Lays out the head of a race page and fills it with the race's texts. The constructor fixes the
 * places, fonts and colours, and Show then writes all the texts at once. ShowStage can also be
 * called by itself later, to put another text in the stage's place.
 */
#include "viewer/views/race/RaceHeader.h"

#include "viewer/data/format/Colours.h"

namespace {

void Colour(QWidget* label, const QColor& text) {
  QPalette colours = label->palette();
  colours.setColor(QPalette::WindowText, text);
  label->setPalette(colours);
}

}  // namespace

RaceHeader::RaceHeader(const PageColours& colours, QWidget* parent)
    : PageHead(colours, parent),
      mName(AddTitle()),
      mPostTime(AddTitle({}, LabelFont(11.25, true))),
      mStage(new ctlClickLabel),
      mConditions(AddLabel(0, 0)),
      mCourse(AddLabel(1, 0)),
      mFigures{AddLabel(0, 1), AddLabel(1, 1), AddLabel(0, 2), AddLabel(1, 2)},
      mTimeKind(AddLabel(0, 3, LabelFont(9.75, true))) {
  mStage->setFont(LabelFont(11.25, true));
  mStage->setMargin(2);
  // Qt fills a child widget's ground with its Window colour only if this is on; without it the
  // white set below would not be painted.
  mStage->setAutoFillBackground(true);
  QPalette stage;
  stage.setColor(QPalette::Window, kWhite);
  stage.setColor(QPalette::WindowText, kRed);
  mStage->setPalette(stage);
  // The band keeps its height when the text comes later, or goes.
  QSizePolicy room = mStage->sizePolicy();
  room.setRetainSizeWhenHidden(true);
  mStage->setSizePolicy(room);
  AddToBandEnd(mStage);
  mStage->hide();
  Colour(mTimeKind, ReadableOn(colours.light, kRed));
}

void RaceHeader::Show(const RaceHead& race) {
  mName->setText(race.name);
  mPostTime->setText(race.postTime);
  ShowStage(race.stage);
  mConditions->setText(race.conditions);
  mCourse->setText(race.course);
  // The figures run down the columns: 0 and 1 stand in column 1, 2 and 3 in column 2.
  for (size_t i = 0; i < mFigures.size(); ++i) mFigures[i]->setText(race.figures[i]);
  mTimeKind->setText(race.timeKind);
  SetMadeOn(race.madeOn);
}

void RaceHeader::ShowStage(const QString& stage) {
  mStage->setText(stage);
  mStage->setVisible(!stage.isEmpty());
}
