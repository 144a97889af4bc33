/*
 * A page that is complete once constructed; its two helpers add to the layout that they are given.
 */
#pragma once

#include <span>

#include "viewer/views/MenuEntries.h"
#include "viewer/views/base/ViewPage.h"

class QVBoxLayout;

/// The home page: a menu of the others.
class ctlVHome : public ViewPage {
public:
  explicit ctlVHome(const PageContext& context, QWidget* parent = nullptr);

  // The menu is the same for every key.
  void SetKey(const QString&) override {}

private:
  void AddHeading(QVBoxLayout& layout, const QString& text, double points);
  void AddMenu(QVBoxLayout& layout, const QString& heading, std::span<const MenuEntry> entries);
};
