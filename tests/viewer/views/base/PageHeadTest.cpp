/*
 * Lays out four columns of equally long text in a window and counts the lines they take as it
 * narrows and widens again.
 */
#include "viewer/views/base/PageHead.h"

#include <gtest/gtest.h>

#include <QApplication>
#include <QVBoxLayout>

TEST(PageHead, PutsColumnsThatDoNotFitBelowTheOthers) {
  QWidget window;
  auto* head = new PageHead({});
  (new QVBoxLayout(&window))->addWidget(head);
  const QString text(30, u'x');
  for (int col = 0; col < 3; ++col) head->AddLabel(0, col)->setText(text);
  head->AddLink(0, 3, text, {});
  head->LetColumnsWrap();
  window.show();

  const auto linesAt = [&](int width) {
    window.resize(width, 300);
    // Handling one layout event can post another, so a single round might leave the labels where
    // they were.
    for (int i = 0; i < 3; ++i) QApplication::processEvents();
    QSet<int> lines;
    for (const auto* label : head->findChildren<ctlClickLabel*>()) {
      if (label->text() != text) continue;
      EXPECT_GE(label->width(), label->sizeHint().width());
      // Equal heights fall together in the set, so its size is the number of lines.
      lines << label->mapTo(head, QPoint()).y();
    }
    return lines.size();
  };
  EXPECT_EQ(linesAt(1000), 1);
  EXPECT_EQ(linesAt(500), 2);
  EXPECT_EQ(linesAt(1000), 1);
}
