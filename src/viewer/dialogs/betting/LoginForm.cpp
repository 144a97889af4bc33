#include "viewer/dialogs/betting/LoginForm.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>

namespace {

/// A field that is named "submit" hides the form's own function of that name. The button serves a browser
/// without scripts.
constexpr const char* kPage = R"(<!DOCTYPE html>
<html lang="ja">
<meta charset="utf-8">
<meta name="referrer" content="no-referrer">
<title>IPATに接続します</title>
<form method="post" action="%1">
%2<button>IPATに接続</button>
</form>
<script>HTMLFormElement.prototype.submit.call(document.forms[0])</script>
</html>
)";

/// Not of the type "hidden": some browsers keep what was posted in their session files, in clear text, unless
/// the form has a password field.
constexpr const char* kField = R"(<input type="password" hidden autocomplete="off" name="%1" value="%2">
)";

}  // namespace

QString LoginForm::Fault() const {
  const QUrl url(address, QUrl::StrictMode);
  // "https://site@elsewhere/" looks like the site and leads elsewhere.
  if (!url.isValid() || url.scheme() != "https" || url.host().isEmpty() || url.authority().contains('@'))
    return "ログイン先には、https:// で始まる正しいアドレスを入力してください。";
  if (fields.isEmpty()) return "ログインフォームの項目名と値を入力してください。";
  for (const Field& field : fields) {
    if (field.name.isEmpty()) return "項目名のない値があります。";
  }
  return "";
}

QByteArray LoginForm::Html() const {
  QString inputs;
  for (const Field& field : fields) {
    inputs += QString(kField).arg(field.name.toHtmlEscaped(), field.value.toHtmlEscaped());
  }
  const QString action = QUrl(address, QUrl::StrictMode).toString(QUrl::FullyEncoded);
  return QString(kPage).arg(action.toHtmlEscaped(), inputs).toUtf8();
}

QString LoginForm::Json() const {
  QJsonArray list;
  for (const Field& field : fields) list.append(QJsonObject{{"name", field.name}, {"value", field.value}});
  return QJsonDocument(QJsonObject{{"address", address}, {"fields", list}}).toJson(QJsonDocument::Compact);
}

LoginForm LoginForm::FromJson(const QString& json) {
  const QJsonDocument document = QJsonDocument::fromJson(json.toUtf8());
  LoginForm form{document["address"].toString(), {}};
  const QJsonArray list = document["fields"].toArray();
  for (const QJsonValue& field : list)
    form.fields.append({field["name"].toString(), field["value"].toString()});
  return form;
}
