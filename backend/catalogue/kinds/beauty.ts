import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const beauty = department(
  {
    name: 'コスメ',
    nameZh: '美妆个护',
    picture: 'lip_red',
    siteIds: [siteIds.cosme, siteIds.rakuten, siteIds.amazon, siteIds.own, siteIds.cosme, siteIds.usagi],
    grounds: ['blush', 'marble', 'mint', 'sand', 'sky'],
  },
  [
    [
      'リップ・メイク',
      '口红彩妆',
      `艶めきルージュ 05 山茶花 限定色 | 水光唇膏 05 山茶花 限定色 | 3850 | lip_red | 40
       マットリップ 03 小豆色 | 哑光唇膏 03 红豆色 | 1760 | lip_azuki | 40
       ピンクベージュ リップ 落ちにくい | 粉米色唇膏 持久不掉色 | 1540 | lip_beige | 40
       舞妓さんの紅 貝殻入り 京都 | 舞伎胭脂 贝壳装 京都 | 5500 | rouge | 60
       オードパルファム 花露 50ml | 香水 花露 50毫升 | 12800 | perfume | 220`,
    ],
    [
      'スキンケア',
      '护肤',
      `米ぬか化粧水 500ml 無添加 | 米糠化妆水 500毫升 无添加 | 1980 | lotion | 560
       椿油 保湿ミルク ポンプ式 | 山茶油保湿乳 按压瓶 | 2640 | camelliamilk | 320
       温泉水 ミスト 敏感肌 | 温泉水喷雾 敏感肌 | 1320 | mist | 180
       薬用美白乳液 詰替付き | 药用美白乳液 附替换装 | 4980 | whitemilk | 420
       抹茶 ハンドクリーム 3本組 | 抹茶护手霜 3支装 | 1890 | handcream | 180
       日やけ止め UVミルク＋こども用ジェル | 防晒霜 SPF50+ 乳液和儿童凝胶 | 1480 | sunscreen | 190
       しっとり桜 フェイスマスク 7枚入 | 面膜 樱花保湿 7片装 | 1280 | facemask | 220`,
    ],
    [
      'バス・ヘアケア',
      '洗护沐浴',
      `牛乳石けん 手作り 4個入 | 牛乳手工皂 4块装 | 1180 | soaps | 430
       柚子の入浴剤 30包 | 柚子泡澡剂 30包 | 2200 | bathsalts | 900
       つげ櫛 薩摩 とかし櫛 | 萨摩黄杨木梳 | 12800 | tsuge | 50
       漆塗り 手鏡 桜蒔絵 | 漆器手镜 樱花莳绘 | 8800 | handmirror | 180`,
    ],
  ],
)

export const stationery = department(
  {
    name: '文房具',
    nameZh: '文具',
    picture: 'leathernote',
    siteIds: [siteIds.amazon, siteIds.rakuten, siteIds.mercari, siteIds.booth, siteIds.yahooAuctions, siteIds.own],
    grounds: ['oak', 'whitewood', 'linen', 'marble', 'sand'],
  },
  [
    [
      '万年筆・ペン',
      '钢笔圆珠笔',
      `PILOT カスタム74 14金 F 万年筆 | 百乐 CUSTOM 74 14K金 F尖 钢笔 | 9800 | pen_black | 120
       セーラー プロギア 四季織 限定 | 写乐 PRO GEAR 四季织 限定 | 24800 | pen_pink | 140
       プラチナ #3776 センチュリー 富士五湖 | 白金 #3776 CENTURY 富士五湖 | 32000 | pen_navy | 140
       ガラスペン 手作り 硝子 螺旋 | 手工玻璃笔 螺旋 | 5800 | glasspen | 80
       4色ボールペン 限定軸 5本 | 四色圆珠笔 限定笔杆 5支 | 2200 | ballpens | 70`,
    ],
    [
      'ノート・手帳',
      '本子手帐',
      `革カバー 手帳 A6 方眼 | 真皮手帐 A6 方格 | 6800 | leathernote | 260
       和綴じノート 友禅和紙 3冊 | 和式线装本 友禅纸 3本 | 2400 | washi | 240
       御朱印帳 金襴 富士山 | 御朱印帐 金襕 富士山 | 2200 | goshuin | 200
       リングノート B5 3冊 学生 | 线圈本 B5 3本 学生 | 580 | ringnotes | 630
       まいにちシール・旅のシール 2枚 | 贴纸 日常和旅行 2张 | 680 | stickers | 20
       布張りフォトアルバム K6 | 相册 布面 K6 | 1580 | album | 620`,
    ],
    [
      '画材・はさみ',
      '画材剪刀',
      `透明水彩 48色 パレット付 | 透明水彩 48色 附调色盘 | 7800 | watercolour | 650
       筆 面相筆 熊野筆 5本セット | 熊野画笔 面相笔 5支 | 4600 | brushes | 80
       クレヨン 蜜蝋 12色 | 蜂蜡蜡笔 12色 | 1680 | crayons | 150
       裁ちばさみ 布用 240mm | 裁缝剪 布用 240毫米 | 4800 | scissors | 260
       色鉛筆 60色 木箱 | 彩色铅笔 60色 木盒 | 9800 | pencils | 780`,
    ],
  ],
)
