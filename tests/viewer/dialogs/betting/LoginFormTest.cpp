/*
 * Checks which logins a form accepts, told by Fault being empty, and that the page made by Html
 * carries address and fields without letting them break out of their attributes.
 */
#include "viewer/dialogs/betting/LoginForm.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

TEST(LoginFormTest, GoesToAnHttpsAddressOnly) {
  const QList<LoginForm::Field> fields{{"id", "1"}};
  for (const char* address : {"https://bet.example/login?a=1&b=2", "HTTPS://bet.example:8443"})
    EXPECT_EQ(LoginForm({address, fields}).Fault(), "") << address;
  for (const char* address :
       {"", "bet.example", "http://bet.example/", "javascript:alert(1)//https://", "https:", "https:///login",
        "https://bet.example@other.example/", "https://bet.example/\"><a"})
    EXPECT_NE(LoginForm({address, fields}).Fault(), "") << address;
}

TEST(LoginFormTest, NeedsFieldsAndANameForEach) {
  EXPECT_NE(LoginForm({"https://bet.example/", {}}).Fault(), "");
  EXPECT_NE(LoginForm({"https://bet.example/", {{"id", "1"}, {"", "2"}}}).Fault(), "");
  EXPECT_EQ(LoginForm({"https://bet.example/", {{"id", ""}}}).Fault(), "");
}

TEST(LoginFormTest, NothingThatIsEnteredBecomesPartOfThePagesMarkup) {
  // The texts hold %1 and %2 because filling the page by repeated calls of QString::arg would
  // replace them inside the user's input.
  const LoginForm form{"https://bet.example/%20in?a=1&copy=2", {{"p\"%2", "\"><script>&amp;'暗証 %1"}}};
  const std::string html = form.Html().toStdString();
  EXPECT_THAT(html, HasSubstr(R"(<form method="post" action="https://bet.example/%20in?a=1&amp;copy=2">)"));
  EXPECT_THAT(html, HasSubstr(R"(name="p&quot;%2" value="&quot;&gt;&lt;script&gt;&amp;amp;'暗証 %1">)"));
}

TEST(LoginFormTest, SendsEveryFieldAsAPasswordWhichBrowsersDoNotKeep) {
  const QByteArray html = LoginForm{"https://bet.example/", {{"id", "1"}, {"pin", "2"}}}.Html();
  EXPECT_EQ(html.count("<input"), 2);
  EXPECT_EQ(html.count(R"(<input type="password" hidden autocomplete="off" )"), 2);
}
