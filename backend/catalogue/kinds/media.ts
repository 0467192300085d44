import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const books = department(
  {
    name: '漫画・書籍',
    nameZh: '漫画书籍',
    picture: 'manga_arca',
    siteIds: [
      siteIds.surugaya,
      siteIds.amazon,
      siteIds.toranoana,
      siteIds.mercari,
      siteIds.mandarake,
      siteIds.toranoana,
      siteIds.rakuten,
    ],
    keywords: [
      ['初版あり', '含初版'],
      ['帯付き', '带腰封'],
    ],
    grounds: ['oak', 'linen', 'whitewood', 'tatami', 'sand'],
  },
  [
    [
      '漫画全巻セット',
      '漫画全套',
      `星海のアルカ 全7巻 完結セット | 星海的阿尔卡 全7卷 完结 | 2980 | manga_arca | 1350
       月影探偵団 1-7巻 以下続刊 | 月影侦探团 1-7卷 连载中 | 2680 | manga_moon | 1330
       北の食堂ものがたり 全7巻 | 北国食堂物语 全7卷 | 2280 | manga_diner | 1340
       銀輪スプリント 全7巻 自転車漫画 | 银轮冲刺 全7卷 自行车漫画 | 2480 | manga_sprint | 1330
       猫又先生の日常 特装版 全7巻 | 猫又老师的日常 特装版 全7卷 | 4800 | manga_cat | 1420`,
    ],
    [
      '画集・写真集',
      '画集写真集',
      `水彩画集「雨のち青」初版 サイン入り | 水彩画集《雨后的蓝》初版 签名本 | 14800 | book_rain | 780
       アニメ背景美術集 夏の坂道 | 动画背景美术集 夏日坡道 | 4200 | book_summer | 900
       鉄道写真集 昭和の終着駅 | 铁道写真集 昭和的终点站 | 3400 | book_station | 820
       和菓子の意匠 図案帖 復刻 | 和果子图案帖 复刻 | 5800 | book_wagashi | 620
       原画展 公式図録 | 原画展 官方图录 | 3400 | book_expo | 850`,
    ],
    [
      '雑誌・文庫',
      '杂志文库',
      `手芸の本 編み物 昭和レトロ 5冊 | 手工书 编织 昭和复古 5册 | 2400 | knitbooks | 1300
       カメラ雑誌 季刊 1976-77年 8冊 | 相机杂志 季刊 1976-77年 8册 | 5400 | mags | 2800
       喫茶店特集 東京カルチャー誌 | 咖啡店特辑 东京文化志 | 980 | book_cafe | 420
       文豪全集 文庫本福袋 全8巻 | 文豪文库本福袋 全8册 | 1980 | bunko | 1360`,
    ],
  ],
)

export const music = department(
  {
    name: '楽器・オーディオ',
    nameZh: '乐器音响',
    picture: 'folk',
    siteIds: [siteIds.mercari, siteIds.yahooAuctions, siteIds.amazon, siteIds.rakuten, siteIds.rakuma, siteIds.surugaya],
    keywords: [
      ['動作確認済み', '已确认功能正常'],
      ['整備済み', '已检修保养'],
    ],
    grounds: ['dark', 'walnut', 'cool', 'sand', 'oak'],
  },
  [
    [
      'ギター・弦楽器',
      '吉他弦乐',
      `エレキギター ストラト 日本製 | 电吉他 Strat 日本制 | 98000 | strat | 3600
       YAMAHA アコースティックギター FG-180 赤ラベル | 雅马哈 木吉他 FG-180 红标 | 34800 | folk | 2300
       鈴木バイオリン 4/4 No.230 弓付 | 铃木小提琴 4/4 No.230 附琴弓 | 42000 | violin | 560
       津軽三味線 花梨 犬皮 練習用 | 津轻三味线 花梨木 练习用 | 36000 | shamisen | 3800
       左利き用 ベース ショートスケール | 左手贝斯 短弦长 | 28800 | bass | 3700
       ソプラノウクレレ マホガニー | 尤克里里 桃花心木 21寸 | 9800 | ukulele | 620`,
    ],
    [
      '管楽器・鍵盤・打楽器',
      '管乐键盘打击乐',
      `TOMBO ハーモニカ 21穴 ケース付 | 通宝 复音口琴 21孔 带盒 | 4200 | harmonica | 220
       オカリナ 12穴 青磁釉 アルトC | 12孔陶笛 青瓷釉 中音C | 6800 | ocarina | 260
       CASIO 電子キーボード 61鍵 光ナビ | 卡西欧 电子琴 61键 跟弹 | 14800 | keyboard | 4500
       カリンバ 17音 アカシア | 拇指琴 卡林巴 17音 相思木 | 5400 | kalimba | 480
       和太鼓 桶胴 1尺2寸 | 和太鼓 1尺2寸 | 38000 | taiko | 6000
       篠笛 七本調子 竹製 | 篠笛 七本调 竹制 | 6800 | flute | 110`,
    ],
    [
      'オーディオ',
      '音响耳机',
      `SONY MDR-CD900ST スタジオモニター | 索尼 MDR-CD900ST 监听耳机 | 15800 | headphones | 290
       audio-technica ATH-M50x ホワイト | 铁三角 ATH-M50x 白色 | 14200 | headphones_white | 350
       SONY ラジカセ CFS-88 昭和レトロ 整備品 | 索尼 收录机 CFS-88 昭和复古 已保养 | 18800 | boombox | 3200
       コンデンサーマイク 配信 ショックマウント付 | 电容麦克风 直播 附防震架 | 9800 | mic | 720
       Bluetooth ヘッドホン ノイズキャンセル | 蓝牙耳机 降噪 | 24800 | headphones_navy | 260`,
    ],
    [
      'レコード・CD',
      '黑胶唱片CD',
      `シティポップ LP 夜の高速道路 帯付 | City Pop 黑胶《夜间高速》带侧标 | 12800 | lp_city | 280
       ジャズ喫茶の名盤 重量盤 180g | 爵士咖啡馆名盘 180克重盘 | 5400 | lp_jazz | 320
       アニメ主題歌集 7インチ 3枚 | 动画主题曲 7英寸 3张 | 1480 | ep_set | 150
       アイドル 初回限定盤 トレカ封入 | 偶像 初回限定盘 附小卡 | 2480 | cd_idol | 160
       カセットテープ 未開封 10本 TDK | 空白磁带 未开封 10盘 TDK | 4200 | cassettes | 640`,
    ],
  ],
)
