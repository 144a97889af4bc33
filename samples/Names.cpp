#include "Names.h"

#include <algorithm>
#include <iterator>
#include <numeric>

#include "Dice.h"

namespace {

struct Part {
  std::string_view text;
  std::string_view latin;
  std::string_view kana = {};
};

constexpr Part kHeads[] = {
    {"アゼル", "Azel"},   {"アルカ", "Arca"},   {"アマギ", "Amagi"},   {"イルマ", "Irma"},
    {"イスズ", "Isuzu"},  {"ウルス", "Urs"},    {"エスカ", "Esca"},    {"エルダ", "Elda"},
    {"エニシ", "Enishi"}, {"オルネ", "Orne"},   {"オボロ", "Oboro"},   {"カザミ", "Kazami"},
    {"カレナ", "Carena"}, {"カスガ", "Kasuga"}, {"キリエ", "Kirie"},   {"キサラ", "Kisara"},
    {"クオン", "Kuon"},   {"クレハ", "Kureha"}, {"グラシ", "Graci"},   {"ケルト", "Celt"},
    {"コルダ", "Corda"},  {"コハク", "Kohaku"}, {"サフラ", "Safra"},   {"サザナ", "Sazana"},
    {"シオン", "Shion"},  {"シエル", "Ciel"},   {"シグレ", "Shigure"}, {"スオミ", "Suomi"},
    {"スミレ", "Sumire"}, {"セレネ", "Selene"}, {"セキレ", "Sekire"},  {"ソレル", "Sorrel"},
    {"タルク", "Talc"},   {"タマユ", "Tamayu"}, {"チトセ", "Chitose"}, {"ツムギ", "Tsumugi"},
    {"テオル", "Theor"},  {"テマリ", "Temari"}, {"トワイ", "Twai"},    {"トキワ", "Tokiwa"},
    {"ナギサ", "Nagisa"}, {"ナルミ", "Narumi"}, {"ニルス", "Nils"},    {"ネルヴ", "Nerv"},
    {"ノルン", "Norn"},   {"ノワキ", "Nowaki"}, {"ハルカ", "Haruka"},  {"ハヤセ", "Hayase"},
    {"ヒナタ", "Hinata"}, {"ヒビキ", "Hibiki"}, {"フィオ", "Fio"},     {"フブキ", "Fubuki"},
    {"ベルガ", "Berga"},  {"ホタル", "Hotaru"}, {"ホムラ", "Homura"},  {"マリナ", "Marina"},
    {"マホロ", "Mahoro"}, {"ミスズ", "Misuzu"}, {"ミナモ", "Minamo"},  {"ムツミ", "Mutsumi"},
    {"メルテ", "Merte"},  {"メグル", "Meguru"}, {"モルガ", "Morga"},   {"モミジ", "Momiji"},
    {"ヤマセ", "Yamase"}, {"ヤヨイ", "Yayoi"},  {"ユウナ", "Yuna"},    {"ユラギ", "Yuragi"},
    {"ヨザク", "Yozaku"}, {"ラズリ", "Lazuli"}, {"ランプ", "Lamp"},    {"リュミ", "Lumi"},
    {"リンド", "Lind"},   {"ルシオ", "Lucio"},  {"ルリハ", "Ruriha"},  {"レイナ", "Reina"},
    {"レンゲ", "Renge"},  {"ロワン", "Rowan"},  {"ロクシ", "Roxy"},    {"ワカナ", "Wakana"}};

constexpr Part kMiddles[] = {{"", ""},           {"ノ", " no "},     {"ル", "l "},       {"ン", "n "},
                             {"ディ", "di "},    {"ラ", "la "},      {"ベル", " Bel "},  {"エル", " El "},
                             {"リ", "ri "},      {"オブ", " of "},   {"ナ", "na "},      {"フィ", "fi "},
                             {"ロゼ", " Rose "}, {"ミ", "mi "},      {"ソル", " Sol "},  {"ド", "do "},
                             {"セ", "se "},      {"ルナ", " Luna "}, {"イン", " in "},   {"ティ", "ti "},
                             {"スノ", " Sno "},  {"レ", "re "},      {"マリ", " Mari "}, {"コ", "co "},
                             {"ハナ", " Hana "}, {"ト", "to "},      {"ニ", "ni "},      {"ウィ", "wi "},
                             {"バル", " Bal "},  {"シン", " Shin "}, {"ー", "h "},       {"メイ", " May "},
                             {"クロ", " Kuro "}, {"ギン", " Gin "},  {"ズ", "z "},       {"ネ", "ne "}};

constexpr Part kTails[] = {
    {"リオン", "Lion"},        {"ナーデ", "Nade"},     {"ティス", "Tis"},      {"ロワ", "Roi"},
    {"ブレス", "Bless"},       {"ファルケ", "Falke"},  {"ゲイル", "Gale"},     {"カゼ", "Kaze"},
    {"ウタ", "Uta"},           {"セイル", "Sail"},     {"ヴェント", "Vento"},  {"グラム", "Gram"},
    {"ドール", "Doll"},        {"ミール", "Mir"},      {"クレスト", "Crest"},  {"テンポ", "Tempo"},
    {"アロー", "Arrow"},       {"ネージュ", "Neige"},  {"フルート", "Flute"},  {"ランタン", "Lantern"},
    {"コンパス", "Compass"},   {"リズム", "Rhythm"},   {"ツバサ", "Tsubasa"},  {"ヒカリ", "Hikari"},
    {"アルト", "Alto"},        {"ブルーム", "Bloom"},  {"クローク", "Cloak"},  {"デューン", "Dune"},
    {"エコー", "Echo"},        {"フロスト", "Frost"},  {"グローヴ", "Grove"},  {"ハープ", "Harp"},
    {"イーグレ", "Egret"},     {"ジェイド", "Jade"},   {"カイト", "Kite"},     {"ルーメン", "Lumen"},
    {"メドウ", "Meadow"},      {"ノクス", "Nox"},      {"オパール", "Opal"},   {"ピクシー", "Pixie"},
    {"クイル", "Quill"},       {"リップル", "Ripple"}, {"スパーク", "Spark"},  {"タイド", "Tide"},
    {"ウンディ", "Undi"},      {"ヴァレ", "Vale"},     {"ウィロー", "Willow"}, {"ゼファ", "Zepha"},
    {"アカリ", "Akari"},       {"イブキ", "Ibuki"},    {"ウネビ", "Unebi"},    {"カガミ", "Kagami"},
    {"キズナミ", "Kizunami"},  {"クサビ", "Kusabi"},   {"コトハ", "Kotoha"},   {"サクヤ", "Sakuya"},
    {"シラベ", "Shirabe"},     {"スバシ", "Subashi"},  {"タカネ", "Takane"},   {"チドリ", "Chidori"},
    {"トモシビ", "Tomoshibi"}, {"ナナセ", "Nanase"},   {"ニシキ", "Nishiki"},  {"ハツネ", "Hatsune"},
    {"ヒバナ", "Hibana"},      {"フタバ", "Futaba"},   {"マトイ", "Matoi"},    {"ミズホ", "Mizuho"},
    {"ムゲツ", "Mugetsu"},     {"ヤジリ", "Yajiri"},   {"ユヅル", "Yuzuru"},   {"ワダチ", "Wadachi"},
    {"アンバー", "Amber"},     {"オーベル", "Aubel"},  {"カノン", "Canon"},    {"クラウ", "Clau"},
    {"グレース", "Grace"},     {"コルノ", "Corno"},    {"サルート", "Salute"}, {"シグナル", "Signal"},
    {"ジルバ", "Jirba"},       {"スピカ", "Spica"},    {"セレナ", "Serena"},   {"ソナタ", "Sonata"},
    {"ダルク", "Darc"},        {"チェロ", "Cello"},    {"デネブ", "Deneb"},    {"トロット", "Trot"},
    {"ナイル", "Nile"},        {"ニンバス", "Nimbus"}, {"ノエル", "Noel"},     {"パレード", "Parade"},
    {"ビーコン", "Beacon"},    {"ファゴト", "Fagot"},  {"ペタル", "Petal"},    {"ボレロ", "Bolero"},
    {"マーチ", "March"},       {"ミラージ", "Mirage"}, {"モザイク", "Mosaic"}, {"ユニゾン", "Unison"},
    {"ラグーン", "Lagoon"},    {"リュート", "Lute"},   {"レガート", "Legato"}, {"ロンド", "Rondo"},
    {"アズサ", "Azusa"},       {"イナホ", "Inaho"},    {"オウギ", "Ougi"},     {"カスミ", "Kasumi"},
    {"キヌタ", "Kinuta"},      {"クラマ", "Kurama"},   {"コマチ", "Komachi"},  {"サギリ", "Sagiri"},
    {"シオサイ", "Shiosai"},   {"ソヨギ", "Soyogi"},   {"ツララ", "Tsurara"},  {"トドロ", "Todoro"},
    {"ナルト", "Naruto"},      {"ハヤテ", "Hayate"},   {"ミサゴ", "Misago"},   {"ヤシマ", "Yashima"}};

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
    {"柴田", "Shibata", "ｼﾊﾞﾀ"},   {"酒井", "Sakai", "ｻｶｲ"},       {"工藤", "Kudo", "ｸﾄﾞｳ"}};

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

constexpr Part kVisitors[] = {{"ベルナール", "Bernard"}, {"ロッシ", "Rossi"},     {"マーフィ", "Murphy"},
                              {"シュミット", "Schmidt"}, {"ウォルシュ", "Walsh"}, {"ガルシア", "Garcia"},
                              {"テイラー", "Taylor"},    {"モロー", "Moreau"},    {"コンティ", "Conti"}};

constexpr Part kPlaceHeads[] = {
    {"青", "Ao"},    {"白", "Shira"},  {"朝", "Asa"},    {"夕", "Yu"},      {"銀", "Gin"},  {"金", "Kana"},
    {"紅", "Beni"},  {"緑", "Midori"}, {"風", "Kaza"},   {"雲", "Kumo"},    {"霧", "Kiri"}, {"雪", "Yuki"},
    {"月", "Tsuki"}, {"星", "Hoshi"},  {"桜", "Sakura"}, {"梅", "Ume"},     {"桐", "Kiri"}, {"楓", "Kaede"},
    {"藤", "Fuji"},  {"菊", "Kiku"},   {"松", "Matsu"},  {"柏", "Kashiwa"}, {"笹", "Sasa"}, {"萩", "Hagi"},
    {"鶴", "Tsuru"}, {"鷹", "Taka"},   {"鹿", "Shika"},  {"亀", "Kame"},    {"鈴", "Suzu"}, {"琴", "Koto"},
    {"灘", "Nada"},  {"磯", "Iso"},    {"沖", "Oki"},    {"峰", "Mine"},    {"岩", "Iwa"},  {"砂", "Suna"},
    {"若", "Waka"},  {"千", "Chi"},    {"八", "Ya"},     {"三", "Mi"}};

constexpr Part kPlaceTails[] = {
    {"嶺", "mine"}, {"浜", "hama"}, {"原", "hara"},  {"瀬", "se"},   {"岬", "misaki"},   {"沢", "sawa"},
    {"森", "mori"}, {"川", "kawa"}, {"丘", "oka"},   {"波", "nami"}, {"島", "shima"},    {"崎", "saki"},
    {"谷", "tani"}, {"池", "ike"},  {"野", "no"},    {"里", "sato"}, {"浦", "ura"},      {"橋", "hashi"},
    {"坂", "saka"}, {"宮", "miya"}, {"泉", "izumi"}, {"洞", "hora"}, {"堤", "tsutsumi"}, {"峠", "toge"},
    {"滝", "taki"}, {"湖", "ko"}};

static_assert(std::size(kPlaceHeads) * std::size(kPlaceTails) == kPlaceNames);

template <size_t N>
const Part& Pick(const Part (&parts)[N], Dice& dice) {
  return parts[dice.Below(static_cast<int>(N))];
}

std::string Joined(std::initializer_list<std::string_view> parts) {
  std::string text;
  for (const std::string_view part : parts) text += part;
  return text;
}

}  // namespace

Name HorseName(uint64_t seed, int number) {
  constexpr uint64_t kCount = std::size(kHeads) * std::size(kMiddles) * std::size(kTails);
  // Steps of this length visit every name once.
  static_assert(std::gcd(kCount, 71237) == 1);
  const uint64_t at = (static_cast<uint64_t>(number) * 71237 + seed % kCount) % kCount;
  const Part& head = kHeads[at % std::size(kHeads)];
  const Part& tail = kTails[at / std::size(kHeads) % std::size(kTails)];
  const Part& middle = kMiddles[at / (std::size(kHeads) * std::size(kTails))];
  return {Joined({head.text, middle.text, tail.text}),
          {},
          Joined({head.latin, middle.latin.empty() ? " " : middle.latin, tail.latin})};
}

Name PersonName(uint64_t seed, uint64_t number, bool woman) {
  Dice dice(seed, 'N', number);
  const Part& family = Pick(kFamilies, dice);
  const Part& given = woman ? Pick(kWomen, dice) : Pick(kMen, dice);
  return {Joined({family.text, "　", given.text}), Joined({family.kana, " ", given.kana}),
          Joined({given.latin, " ", family.latin})};
}

Name VisitorName(uint64_t seed, uint64_t number) {
  Dice dice(seed, 'V', number);
  const int initial = dice.Below(13);
  const Part& family = Pick(kVisitors, dice);
  const std::string wide = {'\xEF', '\xBC', static_cast<char>(0xA1 + initial)};
  const std::string letter(1, static_cast<char>('A' + initial));
  return {Joined({wide, "．", family.text}), Joined({letter, ".", ToHalfWidthKana(family.text)}),
          Joined({letter, ". ", family.latin})};
}

Name PlaceName(int number) {
  const auto at = static_cast<size_t>(number) * 383 % kPlaceNames;
  const Part& head = kPlaceHeads[at % std::size(kPlaceHeads)];
  const Part& tail = kPlaceTails[at / std::size(kPlaceHeads)];
  return {Joined({head.text, tail.text}), {}, Joined({head.latin, tail.latin})};
}

std::string ToHalfWidthKana(std::string_view text) {
  constexpr std::u16string_view kFull =
      u"・ヲァィゥェォャュョッーアイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホ"
      u"マミムメモヤユヨラリルレロワン";
  constexpr std::u16string_view kVoiced = u"ヴガギグゲゴザジズゼゾダヂヅデドバビブベボパピプペポ";
  constexpr std::u16string_view kPlain = u"ウカキクケコサシスセソタチツテトハヒフヘホハヒフヘホ";
  std::string result;
  for (size_t i = 0; i + 2 < text.size(); i += 3) {
    auto character =
        static_cast<char16_t>((text[i] & 0x0F) << 12 | (text[i + 1] & 0x3F) << 6 | (text[i + 2] & 0x3F));
    const size_t voiced = kVoiced.find(character);
    if (voiced != std::u16string_view::npos) character = kPlain[voiced];
    const auto half = static_cast<char16_t>(u'･' + kFull.find(character));
    for (const char16_t wide : {half, voiced == std::u16string_view::npos ? u'\0'
                                      : voiced < 21                       ? u'ﾞ'
                                                                          : u'ﾟ'}) {
      if (wide == 0) continue;
      result += static_cast<char>(0xE0 | wide >> 12);
      result += static_cast<char>(0x80 | (wide >> 6 & 0x3F));
      result += static_cast<char>(0x80 | (wide & 0x3F));
    }
  }
  return result;
}
