import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const fashion = department(
  {
    name: 'ファッション',
    nameZh: '服饰',
    picture: 'linendress',
    siteIds: [
      siteIds.zozotown,
      siteIds.mercari,
      siteIds.secondStreet,
      siteIds.yahooAuctions,
      siteIds.usagi,
      siteIds.rakuma,
      siteIds.zozotown,
    ],
    keywords: [
      ['着用少なめ', '穿着次数少'],
      ['タグ付き', '带吊牌'],
    ],
    grounds: ['linen', 'greylinen', 'whitewood', 'sand', 'sky'],
    colours: true,
    sizes: ['S', 'M', 'L', 'XL'],
  },
  [
    [
      'Tシャツ・シャツ',
      'T恤衬衫',
      `ヘビーウェイト 無地Tシャツ 吊り編み | 重磅纯色T恤 吊织 | 5900 | tee | 230
       胸ポケット クルーネックT | 胸袋圆领T恤 | 4800 | pocketee | 190
       オックスフォード ボタンダウンシャツ | 牛津纺 领尖扣衬衫 | 7900 | oxford | 240
       90s風 ツアーTシャツ フロントプリント | 90年代风 巡演T恤 正面印花 | 6800 | tourtee | 220 | own colours
       レディース フレンチスリーブ カットソー | 女款 法式短袖上衣 | 3200 | blouse | 160
       アランニット ケーブル編みセーター ウール100% | 阿兰麻花毛衣 纯羊毛 | 4800 | jumper | 720
       ヘビーウェイト パーカー | 重磅连帽卫衣 | 3900 | hoodie | 680`,
    ],
    [
      'ワンピース・着物',
      '连衣裙和服',
      `リネン ワンピース 前ボタン | 亚麻连衣裙 前排扣 | 12800 | linendress | 380
       小紋 袷 正絹 身丈158 | 小纹和服 夹里 正绢 身长158 | 18000 | kimono | 900
       浴衣 セット 帯付き 綿100% | 浴衣套装 附腰带 纯棉 | 8900 | yukata | 850
       昭和レトロ 小花柄 ワンピース | 昭和复古 碎花连衣裙 | 6400 | flowerdress | 360
       ギンガムチェック ロングワンピース | 格纹长款连衣裙 | 9800 | gingham | 420
       前ボタン Aラインスカート | 前排扣半身裙 A字 | 2900 | skirt | 330`,
    ],
    [
      'アウター',
      '外套',
      `ウール チェスターコート 日本製 | 羊毛切斯特大衣 日本制 | 32000 | coat | 1450
       トレンチコート ライナー付き | 风衣 可拆内里 | 26800 | trench | 1250
       藍染 刺し子 羽織ジャケット | 蓝染刺子绣 羽织外套 | 24000 | haori | 780 | own colours
       カシミヤ混 ショートコート | 羊绒混纺 短大衣 | 38000 | shortcoat | 1150
       スタンドカラー ダウンジャケット | 立领羽绒服 | 8800 | downjacket | 690
       ウール テーラードジャケット 2つボタン | 羊毛西装外套 两粒扣 | 6500 | suit | 820`,
    ],
    [
      'デニム・パンツ',
      '牛仔裤长裤',
      `岡山デニム セルビッジ 14oz ストレート | 冈山丹宁 赤耳 14oz 直筒 | 18800 | jeans | 820
       ヴィンテージ加工 デニム 赤耳 W31 | 做旧赤耳牛仔裤 W31 | 24800 | wornjeans | 790
       ワイドデニム ハイウエスト レディース | 高腰阔腿牛仔裤 女款 | 7800 | widejeans | 680
       コーデュロイ イージーパンツ | 灯芯绒 休闲裤 | 6900 | cords | 560`,
    ],
    [
      '帽子・小物',
      '帽子配饰',
      `ローキャップ 刺繍ロゴ コットン | 软顶棒球帽 刺绣标 棉 | 4200 | cap | 110
       麦わら帽子 つば広 リボン | 草帽 宽檐 缎带 | 3800 | hat | 130
       カシミヤ マフラー チェック柄 | 羊绒围巾 格纹 | 12800 | scarf | 210
       手編み 手袋 ウール100% | 手织手套 纯羊毛 | 3200 | gloves | 90
       奈良 靴下 5足セット | 奈良袜子福袋 5双 | 2400 | socks | 280 | own colours
       番傘 竹骨 手漉き和紙 | 和伞 竹骨 手抄和纸 | 14800 | wagasa | 720`,
    ],
  ],
)

export const bags = department(
  {
    name: 'バッグ',
    nameZh: '箱包',
    picture: 'bag_hand',
    siteIds: [siteIds.mercari, siteIds.zozotown, siteIds.usagi, siteIds.yahooAuctions, siteIds.secondStreet, siteIds.rakuma],
    keywords: [
      ['使用少なめ', '使用次数少'],
      ['保存袋付き', '附防尘袋'],
    ],
    grounds: ['sand', 'cool', 'linen', 'blush', 'oak'],
    colours: true,
  },
  [
    [
      'ハンドバッグ',
      '手提包',
      `本革 ハンドバッグ 職人手縫い | 真皮手提包 匠人手缝 | 28000 | bag_hand | 780
       ヴィンテージ ボストンバッグ 真鍮金具 | 古董波士顿包 黄铜五金 | 42000 | bag_boston | 1350
       帆布 トート 倉敷 11号 | 帆布托特包 仓敷 11号 | 8800 | bag_tote | 460
       ミニバッグ 2WAY ショルダー付 | 迷你包 两用 附肩带 | 12800 | bag_mini | 380
       ショルダーバッグ 本革 フラップ | 单肩包 真皮 翻盖 | 24800 | shoulderbag | 620`,
    ],
    [
      'リュック・ビジネス',
      '双肩公文包',
      `ランドセル型 大人リュック 牛革 | 成人版双肩书包 牛皮 | 39800 | randoseru | 1450
       PORTER タンカー デイパック | PORTER TANKER 双肩包 | 34800 | daypack | 860
       豊岡鞄 ブリーフケース A4 | 丰冈鞄 公文包 A4 | 32000 | briefcase | 1350
       撥水 通学リュック 25L | 防泼水 通勤双肩包 25升 | 6980 | schoolpack | 620`,
    ],
    [
      '財布・ポーチ',
      '钱包小包',
      `がま口 財布 西陣織 | 口金钱包 西阵织 | 6800 | gamaguchi | 110
       栃木レザー 二つ折り財布 | 栃木皮革 对折钱包 | 14800 | wallet | 120
       がま口ポーチ 猫柄 手刺繍 | 口金包 猫咪图案 手绣 | 3800 | catpouch | 90
       印伝 小銭入れ 黒地に赤漆 | 印传零钱包 红漆纹 | 7200 | inden | 60`,
    ],
    [
      'スーツケース',
      '行李箱',
      `スーツケース 機内持込 34L 静音キャスター | 登机箱 34升 静音轮 | 16800 | carryon | 2900
       アルミ トランク 65L TSAロック | 铝镁合金行李箱 65升 | 58000 | alutrunk | 5600`,
    ],
  ],
)

export const shoes = department(
  {
    name: 'シューズ',
    nameZh: '鞋靴',
    picture: 'sneakers',
    siteIds: [
      siteIds.snkrdunk,
      siteIds.mercari,
      siteIds.snkrdunk,
      siteIds.zozotown,
      siteIds.yahooAuctions,
      siteIds.secondStreet,
      siteIds.snkrdunk,
    ],
    keywords: [
      ['着用少なめ', '穿着次数少'],
      ['タグ付き', '带吊牌'],
    ],
    grounds: ['cool', 'sky', 'mint', 'greylinen', 'oak'],
    colours: true,
    sizes: ['23.5cm', '24.5cm', '26cm', '27cm', '28cm'],
  },
  [
    [
      'スニーカー',
      '运动鞋',
      `限定スニーカー 抽選販売 黒タグ付き | 限定运动鞋 抽签发售 带吊牌 | 32800 | sneakers | 1050
       オニツカタイガー メキシコ66 | 鬼塚虎 MEXICO 66 | 12800 | court | 780
       ミズノ ウェーブライダー ランニング | 美津浓 WAVE RIDER 跑鞋 | 9800 | runner | 720
       アシックス GEL-KAYANO 14 | 亚瑟士 GEL-KAYANO 14 | 16800 | gel | 820
       ムーンスター 久留米 ジムクラシック | MOONSTAR 久留米 经典帆布鞋 | 9200 | sneakers_green | 880`,
    ],
    [
      '革靴・ブーツ',
      '皮鞋靴子',
      `コードバン ストレートチップ 日本製 | 科尔多瓦 横饰牛津鞋 日本制 | 68000 | moccasin | 1250
       REGAL ローファー 本革 | REGAL 乐福鞋 真皮 | 18800 | moccasin_brown | 1080
       登山靴 ゴアテックス ハイカット | 登山靴 GORE-TEX 高帮 | 24800 | hikingboots | 1480
       ショートブーツ 本革 サイドジップ | 短靴 真皮 侧拉链 | 15800 | bootie | 1180`,
    ],
    [
      'パンプス・サンダル',
      '单鞋凉鞋',
      `7cmヒール パンプス 走れる | 7厘米高跟鞋 走路不累 | 8900 | pumps | 680
       バレエシューズ やわらか本革 | 芭蕾平底鞋 软皮 | 9800 | ballet | 480
       室内スリッパ 帆布 日本製 | 帆布拖鞋 日本制 | 3400 | slippers | 300`,
    ],
  ],
)
