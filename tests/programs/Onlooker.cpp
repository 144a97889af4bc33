#include <QApplication>
#include <QGenericPlugin>
#include <QMessageBox>
#include <QTimer>
#include <iostream>

/// A Qt plug-in that plays the user of the real viewer: as soon as a window shows a grid, it prints the
/// window's title and closes it. A message box is printed as an error and closed, too.
class Onlooker : public QGenericPlugin {
  Q_OBJECT
  Q_PLUGIN_METADATA(IID QGenericPluginFactoryInterface_iid FILE "Onlooker.json")

public:
  QObject* create(const QString&, const QString&) override {
    auto* timer = new QTimer;
    connect(timer, &QTimer::timeout, timer, Look);
    // The application is still being made, and can't run timers yet.
    QMetaObject::invokeMethod(
        timer, [timer] { timer->start(20); }, Qt::QueuedConnection);
    return timer;
  }

private:
  static void Look() {
    for (QWidget* widget : QApplication::allWidgets()) {
      if (!widget->isVisible()) continue;
      if (const auto* box = qobject_cast<QMessageBox*>(widget))
        std::cerr << box->text().toStdString() << "\n";
      else if (widget->inherits("ctlWrappedGrid"))
        std::cout << widget->window()->windowTitle().toStdString() << "\n";
      else
        continue;
      widget->window()->close();
      return;
    }
  }
};

#include "Onlooker.moc"
