import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const kitchen = department(
  {
    name: 'キッチン・器',
    nameZh: '厨房器皿',
    picture: 'tetsubin',
    siteIds: [siteIds.rakuten, siteIds.mercari, siteIds.own, siteIds.yahooAuctions, siteIds.booth, siteIds.amazon],
    keywords: [
      ['桐箱入り', '桐盒装'],
      ['作家物', '匠人作品'],
    ],
    grounds: ['oak', 'whitewood', 'tatami', 'linen', 'walnut'],
  },
  [
    [
      '急須・茶器',
      '茶壶茶具',
      `南部鉄器 急須 霰 0.6L | 南部铁器 铁壶 霰纹 0.6升 | 8800 | tetsubin | 1500
       常滑焼 朱泥 急須 深蒸し用 | 常滑烧 朱泥壶 深蒸茶用 | 6400 | kyusu | 340
       美濃焼 湯呑み 夫婦セット | 美浓烧 茶杯 对杯 | 3200 | yunomi | 420
       有田焼 ティーポット 染付 | 有田烧 茶壶 青花 | 7800 | porcelainpot | 520
       萩焼 抹茶茶碗 作家物 桐箱 | 萩烧 抹茶碗 作家物 桐盒 | 24800 | teabowl | 480`,
    ],
    [
      '酒器・グラス',
      '酒器酒杯',
      `備前焼 徳利 ぐい呑み セット | 备前烧 酒壶酒杯套装 | 9800 | tokkuri | 620
       江戸硝子 ロックグラス 瑠璃 | 江户玻璃 威士忌杯 琉璃蓝 | 4800 | kiriko | 320
       錫 ビアカップ 高岡 | 高冈锡制啤酒杯 | 6800 | tincup | 280
       薄はり グラス 5客 木箱 | 薄胎玻璃杯 5只 木盒 | 7400 | thinglasses | 720`,
    ],
    [
      '包丁・調理道具',
      '菜刀锅具',
      `関の刃物 三徳包丁 ダマスカス | 关市三德刀 大马士革纹 | 12800 | 1f52a | 240
       南部鉄器 すき焼き鍋 26cm | 南部铁器 寿喜烧锅 26厘米 | 7600 | sukiyaki | 2600
       銅 卵焼き器 関東型 | 铜制玉子烧锅 关东型 | 5900 | tamagoyaki | 780
       土鍋 伊賀焼 3合炊き | 伊贺烧 砂锅 3合煮饭 | 13800 | donabe | 3400`,
    ],
    [
      '食器・弁当箱',
      '餐具便当盒',
      `曲げわっぱ 弁当箱 秋田杉 | 曲木便当盒 秋田杉 | 9800 | wappa | 260
       輪島塗 夫婦箸 桐箱 | 轮岛漆器 夫妻筷 桐盒 | 5800 | chopsticks | 120
       波佐見焼 プレート 5枚組 | 波佐见烧 盘子 5只 | 6200 | plates | 1900
       益子焼 マグカップ 民藝 | 益子烧 马克杯 民艺 | 2900 | mingeimug | 360
       木のスプーン 手彫り 3本 | 手工木勺 3把 | 2400 | woodspoons | 60
       真空断熱ボトル 500ml | 保温杯 不锈钢 500毫升 | 3800 | thermos | 260`,
    ],
  ],
)

export const snacks = department(
  {
    name: 'お茶・お菓子',
    nameZh: '茶点零食',
    picture: 'senbeitin',
    siteIds: [siteIds.rakuten, siteIds.own, siteIds.amazon, siteIds.booth, siteIds.own],
    grounds: ['tatami', 'oak', 'whitewood', 'sand', 'blush', 'linen'],
  },
  [
    [
      '和菓子',
      '和果子',
      `三色だんご 京都老舗 10本 | 三色团子 京都老铺 10串 | 1980 | dango | 620
       草加せんべい 缶入り 48枚 | 草加仙贝 罐装 48片 | 2480 | senbeitin | 900
       栗まんじゅう 12個 贈答用 | 栗子馒头 12个 礼盒 | 2160 | manju | 680
       金平糖 京都 小瓶 3本 | 金平糖 京都 小瓶 3瓶 | 1280 | konpeito | 290
       濃厚カスタードプリン 5個 | 浓郁布丁 5个 | 1980 | pudding | 800`,
    ],
    [
      'お茶・コーヒー',
      '茶咖啡',
      `宇治抹茶 石臼挽き 40g 缶 | 宇治抹茶 石磨 40克 罐装 | 2160 | matchatin | 120
       静岡 深蒸し煎茶 100g 3袋 | 静冈深蒸煎茶 100克 3袋 | 1980 | sencha | 340
       ほうじ茶ラテ スティック 30本 | 焙茶拿铁 30条 | 1480 | houjicha | 420
       自家焙煎コーヒー豆 500g 深煎り | 自家烘焙咖啡豆 500克 深烘 | 2280 | coffeebag | 540`,
    ],
    [
      'スナック・ラーメン',
      '零食拉面',
      `北海道 味噌ラーメン 生麺 8食 | 北海道味噌拉面 生面 8份 | 2380 | ramenbox | 1650
       地域限定 ポテトチップス 福袋 2袋 | 地区限定零食福袋 薯片2袋 | 680 | snackbags | 170
       生チョコ 抹茶 20粒 クール便 | 抹茶生巧克力 20粒 冷藏 | 1620 | chocobox | 260
       バターサンド クッキー 10個 | 黄油夹心饼干 10个 | 1980 | cookiebox | 420
       国産はちみつ アカシア 500g | 日本产槐花蜜 500克 | 3200 | honeyjar | 780`,
    ],
  ],
)

export const antiques = department(
  {
    name: '骨董・工芸',
    nameZh: '古董工艺',
    picture: 'kutani',
    siteIds: [siteIds.yahooAuctions, siteIds.mercari, siteIds.rakuma, siteIds.mandarake, siteIds.yahooAuctions],
    keywords: [
      ['蔵出し', '老库房出货'],
      ['時代物', '老物件'],
    ],
    grounds: ['tatami', 'walnut', 'dark', 'cool', 'linen'],
  },
  [
    [
      '陶磁器・花瓶',
      '陶瓷花瓶',
      `九谷焼 花瓶 金彩 30cm 在銘 | 九谷烧 花瓶 金彩 30厘米 有款 | 28000 | kutani | 2300
       信楽焼 大壺 自然釉 | 信乐烧 大壶 自然釉 | 48000 | shigaraki | 6800
       古伊万里 蕎麦猪口 江戸期 5客 | 古伊万里 荞麦杯 江户期 5只 | 36000 | soba | 950
       備前 水指 共箱 | 备前烧 水指 共箱 | 22000 | mizusashi | 1900`,
    ],
    [
      '掛軸・和物',
      '挂轴和风摆件',
      `掛軸 山水 絹本 肉筆 共箱 | 挂轴 山水 绢本手绘 共箱 | 32000 | scroll | 620
       雛人形 木目込み 親王飾り | 雏人偶 木目込 亲王饰 | 18800 | hina | 1800
       京扇子 舞扇 金箔 | 京扇子 舞扇 金箔 | 6800 | sensu | 90
       江戸風鈴 手描き 金魚 | 江户风铃 手绘金鱼 | 2600 | furin | 160
       提灯 手描き家紋 和紙 | 灯笼 手绘家纹 和纸 | 5800 | chochin | 240
       鯉のぼり 室内用 ちりめん | 鲤鱼旗 室内款 绉绸 | 4800 | koinobori | 380`,
    ],
    [
      '古時計・古銭',
      '古董钟古钱',
      `精工舎 置時計 ゼンマイ 稼働品 | 精工舍 座钟 发条 可走时 | 14800 | mantelclock | 2400
       寛永通宝 100枚 まとめ | 宽永通宝 100枚 打包 | 6400 | coins | 380
       懐中時計 SEIKO 19セイコー 鉄道 | 精工 铁道怀表 19型 | 24800 | pocketwatch | 160
       黒電話 600形 昭和 | 昭和老电话 600型 | 5400 | blackphone | 2300`,
    ],
  ],
)
