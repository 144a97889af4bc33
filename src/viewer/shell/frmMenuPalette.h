#pragma once

#include <QVBoxLayout>
#include <QWidget>

class clsApp;
class ViewerSettings;

/// A small window beside the browser windows, which opens pages in new ones.
class frmMenuPalette : public QWidget {
public:
  explicit frmMenuPalette(clsApp& app);

  void Apply(const ViewerSettings& settings);

private:
  void AddHeading(const QString& text);
  void AddButton(const QString& text, const std::function<void()>& clicked);

  QVBoxLayout* mLayout;
};
