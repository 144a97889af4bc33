#pragma once

#include <QVBoxLayout>
#include <QWidget>

class clsApp;
class ViewerSettings;

/// A small window beside the browser windows, which opens pages in new ones.
class frmMenuPalette : public QWidget {
  Q_OBJECT
public:
  explicit frmMenuPalette(clsApp& app);

  /// While a dialog is in front of all windows, the palette must not cover it: `mayBeOnTop` is false then.
  void Apply(const ViewerSettings& settings, bool mayBeOnTop = true);

private:
  void AddHeading(const QString& text);
  QWidget* AddButton(const QString& text, const std::function<void()>& clicked);

  QVBoxLayout* mLayout;
};
