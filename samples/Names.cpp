#include "Names.h"

#include <algorithm>
#include <iterator>
#include <numeric>

namespace {

struct Part {
  std::string_view text;
  std::string_view latin;
  std::string_view kana = {};
};

constexpr Part kHeads[] = {
    {"アゼル", "Azel"},    {"アルカ", "Arca"},    {"アマギ", "Amagi"},   {"イルマ", "Irma"},
    {"イスズ", "Isuzu"},   {"ウルス", "Urs"},     {"エスカ", "Esca"},    {"エルダ", "Elda"},
    {"エニシ", "Enishi"},  {"オルネ", "Orne"},    {"オボロ", "Oboro"},   {"カザミ", "Kazami"},
    {"カレナ", "Carena"},  {"カスガ", "Kasuga"},  {"キリエ", "Kirie"},   {"キサラ", "Kisara"},
    {"クオン", "Kuon"},    {"クレハ", "Kureha"},  {"グラシ", "Graci"},   {"ケルト", "Celt"},
    {"コルダ", "Corda"},   {"コハク", "Kohaku"},  {"サフラ", "Safra"},   {"サザナ", "Sazana"},
    {"シオン", "Shion"},   {"シエル", "Ciel"},    {"シグレ", "Shigure"}, {"スオミ", "Suomi"},
    {"スミレ", "Sumire"},  {"セレネ", "Selene"},  {"セキレ", "Sekire"},  {"ソレル", "Sorrel"},
    {"タルク", "Talc"},    {"タマユ", "Tamayu"},  {"チトセ", "Chitose"}, {"ツムギ", "Tsumugi"},
    {"テオル", "Theor"},   {"テマリ", "Temari"},  {"トワイ", "Twai"},    {"トキワ", "Tokiwa"},
    {"ナギサ", "Nagisa"},  {"ナルミ", "Narumi"},  {"ニルス", "Nils"},    {"ネルヴ", "Nerv"},
    {"ノルン", "Norn"},    {"ノワキ", "Nowaki"},  {"ハルカ", "Haruka"},  {"ハヤセ", "Hayase"},
    {"ヒナタ", "Hinata"},  {"ヒビキ", "Hibiki"},  {"フィオ", "Fio"},     {"フブキ", "Fubuki"},
    {"ベルガ", "Berga"},   {"ホタル", "Hotaru"},  {"ホムラ", "Homura"},  {"マリナ", "Marina"},
    {"マホロ", "Mahoro"},  {"ミスズ", "Misuzu"},  {"ミナモ", "Minamo"},  {"ムツミ", "Mutsumi"},
    {"メルテ", "Merte"},   {"メグル", "Meguru"},  {"モルガ", "Morga"},   {"モミジ", "Momiji"},
    {"ヤマセ", "Yamase"},  {"ヤヨイ", "Yayoi"},   {"ユウナ", "Yuna"},    {"ユラギ", "Yuragi"},
    {"ヨザク", "Yozaku"},  {"ラズリ", "Lazuli"},  {"ランプ", "Lamp"},    {"リュミ", "Lumi"},
    {"リンド", "Lind"},    {"ルシオ", "Lucio"},   {"ルリハ", "Ruriha"},  {"レイナ", "Reina"},
    {"レンゲ", "Renge"},   {"ロワン", "Rowan"},   {"ロクシ", "Roxy"},    {"ワカナ", "Wakana"},
    {"アオバ", "Aoba"},    {"アヤメ", "Ayame"},   {"アサギ", "Asagi"},   {"アトリ", "Atori"},
    {"イナバ", "Inaba"},   {"イブキ", "Ibuki"},   {"ウツギ", "Utsugi"},  {"ウララ", "Urara"},
    {"エゾノ", "Ezono"},   {"エリカ", "Erica"},   {"オトワ", "Otowa"},   {"オルガ", "Olga"},
    {"カエデ", "Kaede"},   {"カノエ", "Kanoe"},   {"キヨセ", "Kiyose"},  {"キララ", "Kirara"},
    {"クスノ", "Kusuno"},  {"クロス", "Cross"},   {"ケヤキ", "Keyaki"},  {"コノハ", "Konoha"},
    {"コマキ", "Komaki"},  {"サツキ", "Satsuki"}, {"サワラ", "Sawara"},  {"シラギ", "Shiragi"},
    {"シルエ", "Silue"},   {"スズネ", "Suzune"},  {"スバル", "Subaru"},  {"セイカ", "Seika"},
    {"ソヨカ", "Soyoka"},  {"タカオ", "Takao"},   {"タチバ", "Tachiba"}, {"チグサ", "Chigusa"},
    {"ツバキ", "Tsubaki"}, {"ツグミ", "Tsugumi"}, {"テンカ", "Tenka"},   {"トオヤ", "Toya"},
    {"ナズナ", "Nazuna"},  {"ニオベ", "Niobe"},   {"ヌーヴ", "Nouv"},    {"ノギク", "Nogiku"},
    {"ハクバ", "Hakuba"},  {"ハツカ", "Hatsuka"}, {"ヒスイ", "Hisui"},   {"フウカ", "Fuka"},
    {"フジノ", "Fujino"},  {"ヘイワ", "Heiwa"},   {"ベニカ", "Benika"},  {"ホクト", "Hokuto"},
    {"ボタン", "Botan"},   {"マキバ", "Makiba"},  {"マツリ", "Matsuri"}, {"ミサキ", "Misaki"},
    {"ミヤビ", "Miyabi"},  {"メイカ", "Meika"},   {"モエギ", "Moegi"},   {"ヤナギ", "Yanagi"},
    {"ユズハ", "Yuzuha"},  {"ヨシノ", "Yoshino"}, {"ライラ", "Lyra"},    {"リオナ", "Riona"},
    {"レイメ", "Reime"},   {"ワタゲ", "Watage"},  {"アルバ", "Alba"},    {"ウィン", "Wyn"},
    {"エトワ", "Etoi"},    {"クラン", "Clan"},    {"サルサ", "Salsa"},   {"シャト", "Chato"},
    {"ダリア", "Dahlia"},  {"ノエミ", "Noemi"},   {"パルム", "Palm"},    {"ファド", "Fado"},
    {"プリマ", "Prima"},   {"ミント", "Mint"},    {"メロウ", "Mellow"},  {"ルビナ", "Rubina"}};

constexpr Part kMiddles[] = {{"", ""},        {"ノ", " no "}, {"ル", "l "},    {"ン", "n "},
                             {"ラ", "la "},   {"ロ", "ro "},  {"ディ", "di "}, {"エル", " El "},
                             {"ティ", "ti "}, {"マ", "ma "},  {"リ", "ri "},   {"ベル", " Bel "}};

constexpr Part kTails[] = {
    {"リオン", "Lion"},        {"ナーデ", "Nade"},        {"ティス", "Tis"},         {"ロワ", "Roi"},
    {"ブレス", "Bless"},       {"ファルケ", "Falke"},     {"ゲイル", "Gale"},        {"カゼ", "Kaze"},
    {"ウタ", "Uta"},           {"セイル", "Sail"},        {"ヴェント", "Vento"},     {"グラム", "Gram"},
    {"ドール", "Doll"},        {"ミール", "Mir"},         {"クレスト", "Crest"},     {"テンポ", "Tempo"},
    {"アロー", "Arrow"},       {"ネージュ", "Neige"},     {"フルート", "Flute"},     {"ランタン", "Lantern"},
    {"コンパス", "Compass"},   {"リズム", "Rhythm"},      {"ツバサ", "Tsubasa"},     {"ヒカリ", "Hikari"},
    {"アルト", "Alto"},        {"ブルーム", "Bloom"},     {"クローク", "Cloak"},     {"デューン", "Dune"},
    {"エコー", "Echo"},        {"フロスト", "Frost"},     {"グローヴ", "Grove"},     {"ハープ", "Harp"},
    {"イーグレ", "Egret"},     {"ジェイド", "Jade"},      {"カイト", "Kite"},        {"ルーメン", "Lumen"},
    {"メドウ", "Meadow"},      {"ノクス", "Nox"},         {"オパール", "Opal"},      {"リップル", "Ripple"},
    {"スパーク", "Spark"},     {"タイド", "Tide"},        {"ウィロー", "Willow"},    {"ゼファ", "Zepha"},
    {"アカリ", "Akari"},       {"イブキ", "Ibuki"},       {"ウネビ", "Unebi"},       {"カガミ", "Kagami"},
    {"キズナミ", "Kizunami"},  {"クサビ", "Kusabi"},      {"コトハ", "Kotoha"},      {"サクヤ", "Sakuya"},
    {"シラベ", "Shirabe"},     {"スバシ", "Subashi"},     {"タカネ", "Takane"},      {"チドリ", "Chidori"},
    {"トモシビ", "Tomoshibi"}, {"ナナセ", "Nanase"},      {"ニシキ", "Nishiki"},     {"ハツネ", "Hatsune"},
    {"ヒバナ", "Hibana"},      {"フタバ", "Futaba"},      {"マトイ", "Matoi"},       {"ミズホ", "Mizuho"},
    {"ムゲツ", "Mugetsu"},     {"ヤジリ", "Yajiri"},      {"ユヅル", "Yuzuru"},      {"ワダチ", "Wadachi"},
    {"アンバー", "Amber"},     {"オーベル", "Aubel"},     {"カノン", "Canon"},       {"クラウ", "Clau"},
    {"グレース", "Grace"},     {"コルノ", "Corno"},       {"サルート", "Salute"},    {"シグナル", "Signal"},
    {"ジルバ", "Jirba"},       {"スピカ", "Spica"},       {"セレナ", "Serena"},      {"ソナタ", "Sonata"},
    {"ダルク", "Darc"},        {"チェロ", "Cello"},       {"デネブ", "Deneb"},       {"トロット", "Trot"},
    {"ナイル", "Nile"},        {"ニンバス", "Nimbus"},    {"ノエル", "Noel"},        {"パレード", "Parade"},
    {"ビーコン", "Beacon"},    {"ファゴト", "Fagot"},     {"ペタル", "Petal"},       {"ボレロ", "Bolero"},
    {"マーチ", "March"},       {"ミラージ", "Mirage"},    {"モザイク", "Mosaic"},    {"ユニゾン", "Unison"},
    {"ラグーン", "Lagoon"},    {"リュート", "Lute"},      {"レガート", "Legato"},    {"ロンド", "Rondo"},
    {"アズサ", "Azusa"},       {"イナホ", "Inaho"},       {"オウギ", "Ougi"},        {"カスミ", "Kasumi"},
    {"キヌタ", "Kinuta"},      {"クラマ", "Kurama"},      {"コマチ", "Komachi"},     {"サギリ", "Sagiri"},
    {"シオサイ", "Shiosai"},   {"ソヨギ", "Soyogi"},      {"ツララ", "Tsurara"},     {"トドロ", "Todoro"},
    {"ナルト", "Naruto"},      {"ハヤテ", "Hayate"},      {"ミサゴ", "Misago"},      {"ヤシマ", "Yashima"},
    {"アオイ", "Aoi"},         {"アラシ", "Arashi"},      {"イズミ", "Izumi"},       {"ウミネ", "Umine"},
    {"オトメ", "Otome"},       {"カガリ", "Kagari"},      {"カナデ", "Kanade"},      {"キセキ", "Kiseki"},
    {"クモイ", "Kumoi"},       {"コダマ", "Kodama"},      {"サザメ", "Sazame"},      {"シズク", "Shizuku"},
    {"スズカゼ", "Suzukaze"},  {"セセラギ", "Seseragi"},  {"ソラネ", "Sorane"},      {"タソガレ", "Tasogare"},
    {"ツキヨ", "Tsukiyo"},     {"トキメ", "Tokime"},      {"ナミキ", "Namiki"},      {"ネイロ", "Neiro"},
    {"ノゾミ", "Nozomi"},      {"ハナビ", "Hanabi"},      {"ヒダマリ", "Hidamari"},  {"フモト", "Fumoto"},
    {"ホノカ", "Honoka"},      {"マボロシ", "Maboroshi"}, {"ミチシオ", "Michishio"}, {"ムスビ", "Musubi"},
    {"メグミ", "Megumi"},      {"ヤマビコ", "Yamabiko"},  {"ユウバエ", "Yubae"},     {"ヨアケ", "Yoake"},
    {"リンネ", "Rinne"},       {"ワカバ", "Wakaba"},      {"アトラス", "Atlas"},     {"オアシス", "Oasis"},
    {"キャロル", "Carol"},     {"クラリス", "Claris"},    {"ゴンドラ", "Gondola"},   {"シャロン", "Sharon"},
    {"セレスト", "Celeste"},   {"タンゴ", "Tango"},       {"ドルチェ", "Dolce"},     {"ネロリ", "Neroli"},
    {"パステル", "Pastel"},    {"ビスタ", "Vista"},       {"フォルテ", "Forte"},     {"プレスト", "Presto"},
    {"ポラリス", "Polaris"},   {"マドラス", "Madras"},    {"メヌエト", "Menuet"},    {"ユピテル", "Jupiter"},
    {"リゲル", "Rigel"},       {"レーヴ", "Reve"},        {"ロータス", "Lotus"}};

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

static_assert(std::size(kPlaceHeads) * std::size(kPlaceTails) == kPlaceNames);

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
  const auto name = [&](const auto& givenNames) -> Name {
    constexpr uint64_t kStep = 1247;
    const uint64_t count = std::size(kFamilies) * std::size(givenNames);
    const uint64_t at = (number * kStep + seed % count) % count;
    const Part& family = kFamilies[at % std::size(kFamilies)];
    const Part& given = givenNames[at / std::size(kFamilies)];
    return {Joined({family.text, "　", given.text}), Joined({family.kana, " ", given.kana}),
            Joined({given.latin, " ", family.latin})};
  };
  return woman ? name(kWomen) : name(kMen);
}

Name VisitorName(uint64_t number) {
  const Part& family = kVisitors[number % std::size(kVisitors)];
  const int initial = static_cast<int>(number / std::size(kVisitors) % 13);
  const std::string wide = {'\xEF', '\xBC', static_cast<char>(0xA1 + initial)};
  const std::string letter(1, static_cast<char>('A' + initial));
  return {Joined({wide, "．", family.text}), Joined({letter, ".", ToHalfWidthKana(family.text)}),
          Joined({letter, ". ", family.latin})};
}

Name PlaceName(int number) {
  const auto at = static_cast<size_t>(number) * 383 % kPlaceNames;
  const Part& head = kPlaceHeads[at % std::size(kPlaceHeads)];
  const Part& tail = kPlaceTails[at / std::size(kPlaceHeads)];
  return {Joined({head.text, tail.text}), Joined({head.kana, tail.kana}), Joined({head.latin, tail.latin})};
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
