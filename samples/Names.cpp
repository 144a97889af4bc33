/*
 * Makes up names for horses, people and places from short word lists, and turns kana into their
 * half-width form. A number leads to the same name each time, since the functions compute places
 * in the lists from it and keep no state; a change in the length or order of a list therefore
 * renames what was named before. A Name carries the written form, the kana and the Latin form,
 * joined from the matching fields of the chosen parts. The numbers must not be negative, as they
 * are cast to an unsigned type.
 */
#include "Names.h"

#include <iterator>
#include <map>
#include <numeric>

#include "core/text/Cp932.h"
#include "core/text/FieldText.h"

namespace {

// The kana may be left out: horse words are written in katakana already, so HorseName and
// ForeignName use their text for it.
struct Part {
  std::string_view text;
  std::string_view latin;
  std::string_view kana = {};
};

/// A horse is called by two of these and one of those between them.
constexpr Part kHorseWords[] = {
    {"アゼル", "Azel"},    {"アマギ", "Amagi"},   {"イスズ", "Isuzu"},   {"エルダ", "Elda"},
    {"エニシ", "Enishi"},  {"オボロ", "Oboro"},   {"カザミ", "Kazami"},  {"カスガ", "Kasuga"},
    {"キサラ", "Kisara"},  {"クオン", "Kuon"},    {"クレハ", "Kureha"},  {"コルダ", "Corda"},
    {"コハク", "Kohaku"},  {"サフラ", "Safra"},   {"シオン", "Shion"},   {"シエル", "Ciel"},
    {"シグレ", "Shigure"}, {"スミレ", "Sumire"},  {"セレネ", "Selene"},  {"ソレル", "Sorrel"},
    {"チトセ", "Chitose"}, {"ツムギ", "Tsumugi"}, {"テマリ", "Temari"},  {"トキワ", "Tokiwa"},
    {"ナギサ", "Nagisa"},  {"ナルミ", "Narumi"},  {"ノルン", "Norn"},    {"ノワキ", "Nowaki"},
    {"ハルカ", "Haruka"},  {"ハヤセ", "Hayase"},  {"ヒナタ", "Hinata"},  {"ヒビキ", "Hibiki"},
    {"フブキ", "Fubuki"},  {"ホタル", "Hotaru"},  {"ホムラ", "Homura"},  {"マリナ", "Marina"},
    {"マホロ", "Mahoro"},  {"ミスズ", "Misuzu"},  {"ミナモ", "Minamo"},  {"ムツミ", "Mutsumi"},
    {"メグル", "Meguru"},  {"モミジ", "Momiji"},  {"ヤマセ", "Yamase"},  {"ヤヨイ", "Yayoi"},
    {"ユラギ", "Yuragi"},  {"ラズリ", "Lazuli"},  {"リンド", "Lind"},    {"ルシオ", "Lucio"},
    {"ルリハ", "Ruriha"},  {"レイナ", "Reina"},   {"レンゲ", "Renge"},   {"ロワン", "Rowan"},
    {"ワカナ", "Wakana"},  {"アオバ", "Aoba"},    {"アヤメ", "Ayame"},   {"アサギ", "Asagi"},
    {"アトリ", "Atori"},   {"イナバ", "Inaba"},   {"イブキ", "Ibuki"},   {"ウツギ", "Utsugi"},
    {"エリカ", "Erica"},   {"オトワ", "Otowa"},   {"オルガ", "Olga"},    {"カエデ", "Kaede"},
    {"カノエ", "Kanoe"},   {"キヨセ", "Kiyose"},  {"キララ", "Kirara"},  {"ケヤキ", "Keyaki"},
    {"コノハ", "Konoha"},  {"コマキ", "Komaki"},  {"サツキ", "Satsuki"}, {"サワラ", "Sawara"},
    {"シラギ", "Shiragi"}, {"スズネ", "Suzune"},  {"スバル", "Subaru"},  {"セイカ", "Seika"},
    {"ソヨカ", "Soyoka"},  {"チグサ", "Chigusa"}, {"ツバキ", "Tsubaki"}, {"ツグミ", "Tsugumi"},
    {"テンカ", "Tenka"},   {"トオヤ", "Toya"},    {"ナズナ", "Nazuna"},  {"ノギク", "Nogiku"},
    {"ハツカ", "Hatsuka"}, {"ヒスイ", "Hisui"},   {"フウカ", "Fuka"},    {"ベニカ", "Benika"},
    {"ボタン", "Botan"},   {"マキバ", "Makiba"},  {"マツリ", "Matsuri"}, {"ミサキ", "Misaki"},
    {"ミヤビ", "Miyabi"},  {"メイカ", "Meika"},   {"モエギ", "Moegi"},   {"ヤナギ", "Yanagi"},
    {"ユズハ", "Yuzuha"},  {"ヨシノ", "Yoshino"}, {"ライラ", "Lyra"},    {"リオナ", "Riona"},
    {"レイメ", "Reime"},   {"ワタゲ", "Watage"},  {"アルバ", "Alba"},    {"クラン", "Clan"},
    {"サルサ", "Salsa"},   {"ダリア", "Dahlia"},  {"ノエミ", "Noemi"},   {"パルム", "Palm"},
    {"ファド", "Fado"},    {"プリマ", "Prima"},   {"ミント", "Mint"},    {"メロウ", "Mellow"},
    {"ルビナ", "Rubina"}};

// The last entry is empty on purpose and gives names of two words. HorseName counts it like the
// others, and leaves out one space for it in the Latin form.
constexpr Part kBetween[] = {
    {"ノ", "no"},       {"デ", "de"},        {"ザ", "the"},       {"ラ", "la"},
    {"エル", "El"},     {"ミス", "Miss"},    {"サン", "Sun"},     {"ベル", "Belle"},
    {"キング", "King"}, {"クイン", "Queen"}, {"レディ", "Lady"},  {"スター", "Star"},
    {"ムーン", "Moon"}, {"ローズ", "Rose"},  {"ソング", "Song"},  {"ダンス", "Dance"},
    {"ジョイ", "Joy"},  {"ハート", "Heart"}, {"ライト", "Light"}, {"スカイ", "Sky"},
    {"グラン", "Gran"}, {"ベイ", "Bay"},     {"リバー", "River"}, {"", ""}};

// The kana are half-width here, unlike those of the horses.
constexpr Part kFamilies[] = {
    {"佐藤", "Sato", "ｻﾄｳ"},       {"鈴木", "Suzuki", "ｽｽﾞｷ"},     {"高橋", "Takahashi", "ﾀｶﾊｼ"},
    {"田中", "Tanaka", "ﾀﾅｶ"},     {"渡辺", "Watanabe", "ﾜﾀﾅﾍﾞ"},  {"伊藤", "Ito", "ｲﾄｳ"},
    {"山本", "Yamamoto", "ﾔﾏﾓﾄ"},  {"中村", "Nakamura", "ﾅｶﾑﾗ"},   {"小林", "Kobayashi", "ｺﾊﾞﾔｼ"},
    {"加藤", "Kato", "ｶﾄｳ"},       {"吉田", "Yoshida", "ﾖｼﾀﾞ"},    {"山田", "Yamada", "ﾔﾏﾀﾞ"},
    {"佐々木", "Sasaki", "ｻｻｷ"},   {"山口", "Yamaguchi", "ﾔﾏｸﾞﾁ"}, {"松本", "Matsumoto", "ﾏﾂﾓﾄ"},
    {"井上", "Inoue", "ｲﾉｳｴ"},     {"木村", "Kimura", "ｷﾑﾗ"},      {"林", "Hayashi", "ﾊﾔｼ"},
    {"斎藤", "Saito", "ｻｲﾄｳ"},     {"清水", "Shimizu", "ｼﾐｽﾞ"},    {"山崎", "Yamazaki", "ﾔﾏｻﾞｷ"},
    {"森", "Mori", "ﾓﾘ"},          {"池田", "Ikeda", "ｲｹﾀﾞ"},      {"橋本", "Hashimoto", "ﾊｼﾓﾄ"},
    {"阿部", "Abe", "ｱﾍﾞ"},        {"石川", "Ishikawa", "ｲｼｶﾜ"},   {"山下", "Yamashita", "ﾔﾏｼﾀ"},
    {"中島", "Nakajima", "ﾅｶｼﾞﾏ"}, {"石井", "Ishii", "ｲｼｲ"},       {"小川", "Ogawa", "ｵｶﾞﾜ"},
    {"前田", "Maeda", "ﾏｴﾀﾞ"},     {"岡田", "Okada", "ｵｶﾀﾞ"},      {"長谷川", "Hasegawa", "ﾊｾｶﾞﾜ"},
    {"藤田", "Fujita", "ﾌｼﾞﾀ"},    {"後藤", "Goto", "ｺﾞﾄｳ"},       {"近藤", "Kondo", "ｺﾝﾄﾞｳ"},
    {"村上", "Murakami", "ﾑﾗｶﾐ"},  {"遠藤", "Endo", "ｴﾝﾄﾞｳ"},      {"青木", "Aoki", "ｱｵｷ"},
    {"坂本", "Sakamoto", "ｻｶﾓﾄ"},  {"西村", "Nishimura", "ﾆｼﾑﾗ"},  {"福田", "Fukuda", "ﾌｸﾀﾞ"},
    {"太田", "Ota", "ｵｵﾀ"},        {"三浦", "Miura", "ﾐｳﾗ"},       {"岡本", "Okamoto", "ｵｶﾓﾄ"},
    {"松田", "Matsuda", "ﾏﾂﾀﾞ"},   {"中川", "Nakagawa", "ﾅｶｶﾞﾜ"},  {"中野", "Nakano", "ﾅｶﾉ"},
    {"原田", "Harada", "ﾊﾗﾀﾞ"},    {"小野", "Ono", "ｵﾉ"},          {"竹内", "Takeuchi", "ﾀｹｳﾁ"},
    {"金子", "Kaneko", "ｶﾈｺ"},     {"和田", "Wada", "ﾜﾀﾞ"},        {"中山", "Nakayama", "ﾅｶﾔﾏ"},
    {"石田", "Ishida", "ｲｼﾀﾞ"},    {"上田", "Ueda", "ｳｴﾀﾞ"},       {"森田", "Morita", "ﾓﾘﾀ"},
    {"柴田", "Shibata", "ｼﾊﾞﾀ"},   {"酒井", "Sakai", "ｻｶｲ"}};

// PersonName goes through this list in steps of 5, so its length must not be a multiple of 5, or
// some names would never be used.
constexpr Part kMen[] = {
    {"健太", "Kenta", "ｹﾝﾀ"},      {"大輔", "Daisuke", "ﾀﾞｲｽｹ"}, {"翔平", "Shohei", "ｼｮｳﾍｲ"},
    {"拓也", "Takuya", "ﾀｸﾔ"},     {"直樹", "Naoki", "ﾅｵｷ"},     {"和也", "Kazuya", "ｶｽﾞﾔ"},
    {"達也", "Tatsuya", "ﾀﾂﾔ"},    {"雄太", "Yuta", "ﾕｳﾀ"},      {"亮", "Ryo", "ﾘｮｳ"},
    {"誠", "Makoto", "ﾏｺﾄ"},       {"修一", "Shuichi", "ｼｭｳｲﾁ"}, {"浩二", "Koji", "ｺｳｼﾞ"},
    {"正人", "Masato", "ﾏｻﾄ"},     {"隆志", "Takashi", "ﾀｶｼ"},   {"智之", "Tomoyuki", "ﾄﾓﾕｷ"},
    {"英樹", "Hideki", "ﾋﾃﾞｷ"},    {"秀明", "Hideaki", "ﾋﾃﾞｱｷ"}, {"康平", "Kohei", "ｺｳﾍｲ"},
    {"悠斗", "Yuto", "ﾕｳﾄ"},       {"蓮", "Ren", "ﾚﾝ"},          {"颯太", "Sota", "ｿｳﾀ"},
    {"陸", "Riku", "ﾘｸ"},          {"慎吾", "Shingo", "ｼﾝｺﾞ"},   {"克己", "Katsumi", "ｶﾂﾐ"},
    {"義雄", "Yoshio", "ﾖｼｵ"},     {"文夫", "Fumio", "ﾌﾐｵ"},     {"信也", "Shinya", "ｼﾝﾔ"},
    {"俊介", "Shunsuke", "ｼｭﾝｽｹ"}, {"裕樹", "Yuki", "ﾕｳｷ"},      {"光一", "Koichi", "ｺｳｲﾁ"},
    {"哲夫", "Tetsuo", "ﾃﾂｵ"},     {"剛志", "Tsuyoshi", "ﾂﾖｼ"},  {"一樹", "Kazuki", "ｶｽﾞｷ"},
    {"紀之", "Noriyuki", "ﾉﾘﾕｷ"},  {"貴文", "Takafumi", "ﾀｶﾌﾐ"}, {"幸雄", "Yukio", "ﾕｷｵ"}};

constexpr Part kWomen[] = {{"美咲", "Misaki", "ﾐｻｷ"},  {"彩花", "Ayaka", "ｱﾔｶ"}, {"七海", "Nanami", "ﾅﾅﾐ"},
                           {"明日香", "Asuka", "ｱｽｶ"}, {"真由", "Mayu", "ﾏﾕ"},   {"千尋", "Chihiro", "ﾁﾋﾛ"},
                           {"玲奈", "Rena", "ﾚﾅ"},     {"葵", "Aoi", "ｱｵｲ"},     {"由美子", "Yumiko", "ﾕﾐｺ"}};

// Heads and tails are combined freely by PlaceName: 40 heads and 26 tails make 1040 pairs.
constexpr Part kPlaceHeads[] = {
    {"青", "Ao", "ｱｵ"},    {"白", "Shira", "ｼﾗ"},    {"朝", "Asa", "ｱｻ"},     {"夕", "Yu", "ﾕｳ"},
    {"銀", "Gin", "ｷﾞﾝ"},  {"金", "Kana", "ｶﾅ"},     {"紅", "Beni", "ﾍﾞﾆ"},   {"緑", "Midori", "ﾐﾄﾞﾘ"},
    {"風", "Kaza", "ｶｻﾞ"}, {"雲", "Kumo", "ｸﾓ"},     {"霧", "Kiri", "ｷﾘ"},    {"雪", "Yuki", "ﾕｷ"},
    {"月", "Tsuki", "ﾂｷ"}, {"星", "Hoshi", "ﾎｼ"},    {"桜", "Sakura", "ｻｸﾗ"}, {"梅", "Ume", "ｳﾒ"},
    {"桐", "Kiri", "ｷﾘ"},  {"楓", "Kaede", "ｶｴﾃﾞ"},  {"藤", "Fuji", "ﾌｼﾞ"},   {"菊", "Kiku", "ｷｸ"},
    {"松", "Matsu", "ﾏﾂ"}, {"柏", "Kashiwa", "ｶｼﾜ"}, {"笹", "Sasa", "ｻｻ"},    {"萩", "Hagi", "ﾊｷﾞ"},
    {"鶴", "Tsuru", "ﾂﾙ"}, {"鷹", "Taka", "ﾀｶ"},     {"鹿", "Shika", "ｼｶ"},   {"亀", "Kame", "ｶﾒ"},
    {"鈴", "Suzu", "ｽｽﾞ"}, {"琴", "Koto", "ｺﾄ"},     {"灘", "Nada", "ﾅﾀﾞ"},   {"磯", "Iso", "ｲｿ"},
    {"沖", "Oki", "ｵｷ"},   {"峰", "Mine", "ﾐﾈ"},     {"岩", "Iwa", "ｲﾜ"},     {"砂", "Suna", "ｽﾅ"},
    {"若", "Waka", "ﾜｶ"},  {"千", "Chi", "ﾁ"},       {"八", "Ya", "ﾔ"},       {"三", "Mi", "ﾐ"}};

constexpr Part kPlaceTails[] = {
    {"嶺", "mine", "ﾐﾈ"},    {"浜", "hama", "ﾊﾏ"},  {"原", "hara", "ﾊﾗ"},      {"瀬", "se", "ｾ"},
    {"岬", "misaki", "ﾐｻｷ"}, {"沢", "sawa", "ｻﾜ"},  {"森", "mori", "ﾓﾘ"},      {"川", "kawa", "ｶﾜ"},
    {"丘", "oka", "ｵｶ"},     {"波", "nami", "ﾅﾐ"},  {"島", "shima", "ｼﾏ"},     {"崎", "saki", "ｻｷ"},
    {"谷", "tani", "ﾀﾆ"},    {"池", "ike", "ｲｹ"},   {"野", "no", "ﾉ"},         {"里", "sato", "ｻﾄ"},
    {"浦", "ura", "ｳﾗ"},     {"橋", "hashi", "ﾊｼ"}, {"坂", "saka", "ｻｶ"},      {"宮", "miya", "ﾐﾔ"},
    {"泉", "izumi", "ｲｽﾞﾐ"}, {"洞", "hora", "ﾎﾗ"},  {"堤", "tsutsumi", "ﾂﾂﾐ"}, {"峠", "toge", "ﾄｳｹﾞ"},
    {"滝", "taki", "ﾀｷ"},    {"湖", "ko", "ｺ"}};

// The views are copied into the result at once, so they may point to text that lives no longer
// than the call.
std::string Joined(std::initializer_list<std::string_view> parts) {
  std::string text;
  for (const std::string_view part : parts) text += part;
  return text;
}

}  // namespace

// Spreads the numbers over all combinations of first word, last word and word between, and takes
// the position apart like a number with mixed digits. Number 0 gives "Azel no Amagi". Number 1
// lands on 71237, which means first word 47, last word 5 and between 5: "Lucio Miss Oboro".
Name HorseName(int number) {
  constexpr size_t kWords = std::size(kHorseWords);
  // With 113 words and 24 between them this makes 113 * 112 * 24 = 303744 combinations; number
  // 303744 starts again with the first.
  constexpr size_t kNames = kWords * (kWords - 1) * std::size(kBetween);
  // Steps of this length visit every name once.
  constexpr size_t kStep = 71237;
  // Without a common factor the steps reach all positions before they repeat. The check stops the
  // build when a longer or shorter list breaks this.
  static_assert(std::gcd(kNames, kStep) == 1);
  const size_t at = static_cast<size_t>(number) * kStep % kNames;
  const size_t first = at % kWords;
  // The distance from the first word runs from 1 to 112, so the last word is never the same as the
  // first, even after wrapping around.
  const size_t last = (first + 1 + at / kWords % (kWords - 1)) % kWords;
  // Dividing by both word counts leaves 0 to 23, which fits the list exactly.
  const Part& between = kBetween[at / kWords / (kWords - 1)];
  const std::string text = Joined({kHorseWords[first].text, between.text, kHorseWords[last].text});
  // Text and kana are the same. With an empty word between, its leading space is dropped too, so
  // that the Latin words stand one space apart.
  return {text, text,
          Joined({kHorseWords[first].latin, between.latin.empty() ? "" : " ", between.latin, " ",
                  kHorseWords[last].latin})};
}

// The family name comes first in the written form and in the kana, but last in the Latin one.
// Number 1 picks family 7 and given name 5 for a man, "Kazuya Nakamura", and given name 1 for a
// woman, "Ayaka Nakamura".
Name PersonName(int number, bool woman) {
  const auto at = static_cast<size_t>(number);
  // Steps of 7 through 59 families and of 5 through 36 men bring the same pair back after 2124
  // numbers; with the 9 women it is 531. Neighbouring numbers do not get neighbouring families.
  const Part& family = kFamilies[at * 7 % std::size(kFamilies)];
  const Part& given = woman ? kWomen[at % std::size(kWomen)] : kMen[at * 5 % std::size(kMen)];
  return {Joined({family.text, "　", given.text}), Joined({family.kana, " ", given.kana}),
          Joined({given.latin, " ", family.latin})};
}

// Names repeat after 59 numbers, so a caller who needs more has to tell them apart in another way.
Name FamilyName(int number) {
  const Part& family = kFamilies[static_cast<size_t>(number) % std::size(kFamilies)];
  return {std::string(family.text), std::string(family.kana), std::string(family.latin)};
}

// Borrows a horse word as the family name behind a fixed given name. The kana hold the word alone,
// without the initial.
Name ForeignName(int number) {
  const Part& word = kHorseWords[static_cast<size_t>(number) % std::size(kHorseWords)];
  return {Joined({"Ｃ．", word.text}), std::string(word.text), Joined({"Claude ", word.latin})};
}

Name PlaceName(int number) {
  // The step 383 has no factor in common with 1040, so that many numbers pass before a pair
  // returns; a list of another length has to keep it that way. Number 1 gives head 383 % 40 = 23
  // and tail 383 / 40 = 9, which is "Haginami".
  const size_t at = static_cast<size_t>(number) * 383;
  const Part& head = kPlaceHeads[at % std::size(kPlaceHeads)];
  const Part& tail = kPlaceTails[at / std::size(kPlaceHeads) % std::size(kPlaceTails)];
  return {Joined({head.text, tail.text}), Joined({head.kana, tail.kana}), Joined({head.latin, tail.latin})};
}

// Replaces the characters that have a half-width form and keeps the rest as they are, such as
// Latin letters or kana that are half-width already. One character can become two, as ガ turns into
// ｶﾞ, so the result may have more characters than the text.
std::string HalfWidthKana(std::string_view text) {
  // The way back of ToZenkakuKana: every half-width kana, plain and with either mark.
  static const auto kNarrow = [] {
    // Built on the first call and kept for later ones. The transparent comparison allows a search
    // by string_view without making a string for each character.
    std::map<std::string, std::string, std::less<>> narrow;
    // The range ends before the two marks, which are added to the kana in the inner loop. It works
    // whether char is signed or not, as the codes rise in both cases.
    for (char code = '\xA6'; code <= '\xDD'; ++code) {
      for (const char* mark : {"", "ﾞ", "ﾟ"}) {
        const std::string kana = Utf8FromCp932({&code, 1}) + mark;
        // emplace keeps the entry that came first, and the spelling without a mark is tried before
        // the others.
        narrow.emplace(ToZenkakuKana(kana), kana);
      }
    }
    return narrow;
  }();
  std::string result;
  while (!text.empty()) {
    // The piece must be the front of the text and not empty, because its length in bytes is what
    // shortens the text and ends the loop.
    const std::string_view character = Characters(text, 1, 1);
    const auto narrow = kNarrow.find(character);
    result += narrow == kNarrow.end() ? character : narrow->second;
    text.remove_prefix(character.size());
  }
  return result;
}
