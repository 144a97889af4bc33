#pragma once

#include <QIcon>
#include <QPainter>
#include <functional>

/// An icon that is sharp in every size. `draw` paints into a square of 16 by 16.
QIcon DrawnIcon(const std::function<void(QPainter&)>& draw);
