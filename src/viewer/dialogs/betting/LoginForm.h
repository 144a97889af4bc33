#pragma once

#include <QList>
#include <QString>

/// The login form of the betting site, as the user has entered it: where it goes, and its fields.
struct LoginForm {
  struct Field {
    QString name;
    QString value;
    bool operator==(const Field&) const = default;
  };

  /// Why it can't be sent, in words for the user that hold none of its values; "" when it can.
  QString Fault() const;
  /// A page in UTF-8 that posts the form as soon as a browser shows it. Only for a form without a fault.
  QByteArray Html() const;

  /// As it is kept in the secret store. What can't be read gives an empty form.
  QString Json() const;
  static LoginForm FromJson(const QString& json);

  bool operator==(const LoginForm&) const = default;

  QString address;
  QList<Field> fields;
};
