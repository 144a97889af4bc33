/*
 * Shows the holders of one record in a grid, and in the head the race between the ways to the next
 * record above and the previous one below. SetKey fetches and presents everything itself, so there
 * is no loader to wait for.
 */
#include "viewer/views/records/ctlVRC.h"

#include <QToolButton>

#include "viewer/data/records/clsDataRC.h"
#include "viewer/grid/Twips.h"

ctlVRC::ctlVRC(const PageContext& context, QWidget* parent)
    : GridPage(context, "レコード", "レコード", parent) {
  setMinimumSize(Pixels(4000), Pixels(4000));
}

void ctlVRC::SetKey(const QString& key) {
  const std::optional<clsDataRC> record = clsDataRC::Fetch(Read().Main(), key);
  if (!record) return SetNoData();
  setWindowTitle(Title() + " " + record->title);
  Head().AddTitle(record->title);
  Head().SetMadeOn(record->madeOn);
  AddStep(0, "次", Qt::UpArrow, record->next);
  Head().AddLabel(1, 1, LabelFont(12, true))->setText(record->race);
  AddStep(2, "前", Qt::DownArrow, record->previous);
  Present(record->holders, {.fixedRows = 0, .fixedCols = 1, .hideEmptyCols = true});
}

void ctlVRC::AddStep(int row, const QString& caption, Qt::ArrowType arrow, const clsGridItem& link) {
  auto* button = new QToolButton;
  button->setText(caption);
  button->setArrowType(arrow);
  button->setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
  button->setEnabled(link.HasAKey());
  // The link is copied into the lambda, as the reference leads into a record that is gone when
  // SetKey returns.
  connect(button, &QToolButton::clicked, this, [=, this] { emit ChangeTo(link.link, link.key); });
  Head().AddControl(button, row, 0);
  Head().AddLabel(row, 1, LabelFont())->SetLink(link);
}
