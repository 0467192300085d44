import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const outdoor = department(
  {
    name: 'アウトドア・スポーツ',
    nameZh: '户外运动',
    picture: 'tipi',
    siteIds: [siteIds.amazon, siteIds.mercari, siteIds.rakuten, siteIds.yahooAuctions, siteIds.rakuma],
    grounds: ['mint', 'oak', 'sky', 'cool', 'whitewood'],
  },
  [
    [
      'キャンプ用品',
      '露营用品',
      `ワンポールテント 4人用 コットン混 | 单杆帐篷 4人 棉混纺 | 32800 | tipi | 5400
       ドーム型テント 4人用 | 圆顶帐篷 4人用 | 18000 | tent | 4300
       LED ランタン 充電式 暖色 | LED露营灯 充电式 暖光 | 4980 | campinglamp | 620
       鍛造 手斧 薪割り 革ケース | 锻造手斧 劈柴 皮套 | 9800 | hatchet | 880
       方位磁石 真鍮 登山 | 黄铜指南针 登山 | 3200 | compass | 130`,
    ],
    [
      '釣り具',
      '渔具',
      `ダイワ スピニングリール 2500 | 达亿瓦 纺车轮 2500 | 18800 | reel | 260
       渓流竿 カーボン 3本組 | 溪流竿 碳素 3支 | 12800 | flyrod | 480
       手作りルアー 4個 | 手工路亚 4个 | 4400 | lures | 110`,
    ],
    [
      '球技・ラケット',
      '球类球拍',
      `YONEX EZONE 98 テニスラケット | 尤尼克斯 EZONE 98 网球拍 | 24800 | racket | 330
       ヨネックス バドミントンラケット 2本組 | 尤尼克斯 羽毛球拍 2支 | 8800 | shuttle | 190
       硬式野球ボール 練習用 3球 | 硬式棒球 练习用 3个 | 2400 | baseballs | 440
       バタフライ 卓球ラケット ラバー付 | 蝴蝶 乒乓球拍 带胶皮 | 12800 | bat | 190
       サッカーボール 5号 検定球 | 足球 5号 认证球 | 4800 | football | 440`,
    ],
    [
      '乗り物・観察',
      '滑板骑行观测',
      `クルーザー スケートボード 29インチ | 巡航滑板 29英寸 | 8800 | skateboard | 2200
       クロモリ ミニベロ 20インチ | 铬钼钢小轮车 20英寸 | 58000 | bmx | 11500
       天体望遠鏡 屈折 80mm 三脚付 | 天文望远镜 折射 80毫米 附三脚架 | 26800 | telescope | 4200
       顕微鏡 学習用 400倍 木箱 | 显微镜 学习用 400倍 木盒 | 9800 | microscope | 2900
       ローラースケート レトロ 調整式 | 复古轮滑鞋 可调 | 7400 | rollerskates | 2300`,
    ],
  ],
)

export const fanGoods = department(
  {
    name: 'アニメ・アイドルグッズ',
    nameZh: '动漫周边',
    picture: 'badge',
    siteIds: [siteIds.mercari, siteIds.toranoana, siteIds.surugaya, siteIds.booth, siteIds.mandarake, siteIds.toranoana],
    grounds: ['blush', 'sky', 'mint', 'cool', 'whitewood'],
  },
  [
    [
      '缶バッジ・アクスタ',
      '吧唧立牌',
      `星海のアルカ 缶バッジ ミア 誕生日 | 星海的阿尔卡 吧唧 米娅 生日 | 1800 | badge | 20
       月影探偵団 アクリルスタンド 全3種 | 月影侦探团 立牌 全3种 | 2980 | acrylic | 120
       缶バッジ福袋 3個 | 吧唧福袋 3个 | 1480 | badges | 70
       ぬいぐるみ用 お洋服 15cm | 15厘米棉花娃娃 娃衣 | 1600 | dollclothes | 40`,
    ],
    [
      'ライブグッズ',
      '演唱会周边',
      `公式ペンライト 2本 電池付 | 官方应援棒 2支 附电池 | 3200 | penlight | 190
       応援うちわ 推し色 蛍光 | 应援扇 应援色 荧光 | 980 | uchiwa | 60
       ツアータオル 限定 未開封 | 巡演毛巾 限定 未拆 | 2400 | towel | 240
       ライブ半券 2枚 チケットホルダー付 | 演唱会票根 2张 附票夹 | 1200 | tickets | 80`,
    ],
    [
      '複製原画・ポスター',
      '复制原画海报',
      `複製原画 サイン入り 額装 No.12/200 | 复制原画 签名 带框 编号12/200 | 38000 | framed | 1500
       B2ポスター 劇場版 初日配布 | B2海报 剧场版 首日特典 | 3400 | poster | 180
       セル画 昭和アニメ 額装 | 赛璐珞原画 昭和动画 带框 | 26800 | cel | 900
       一番くじ ラストワン賞 | 一番赏 最终赏 | 12800 | prize | 900`,
    ],
  ],
)

export const electronics = department(
  {
    name: '家電・パソコン',
    nameZh: '家电数码',
    picture: 'laptop',
    siteIds: [siteIds.amazon, siteIds.mercari, siteIds.rakuten, siteIds.yahooAuctions, siteIds.surugaya],
    keywords: [
      ['動作確認済み', '已确认功能正常'],
      ['整備済み', '已检修保养'],
    ],
    grounds: ['cool', 'oak', 'dark', 'whitewood', 'sky'],
  },
  [
    [
      'パソコン・周辺機器',
      '电脑外设',
      `Let's note CF-SV8 軽量ノート 16GB | 松下 Let's note CF-SV8 轻薄本 16GB | 42800 | laptop | 1250
       HHKB Professional 日本語配列 | HHKB Professional 日文键位 | 28800 | hhkb | 560
       REALFORCE R2 静電容量 テンキーレス | REALFORCE R2 静电容 87键 | 21800 | realforce | 1150
       トラックボール マウス 無線 | 无线轨迹球鼠标 | 6400 | trackball | 190
       レーザープリンター A4 モノクロ | A4黑白激光打印机 | 12800 | printer | 7200`,
    ],
    [
      'レトロ家電',
      '复古家电',
      `ブラウン管テレビ 14型 レトロゲーム用 | 显像管电视 14寸 玩复古游戏 | 9800 | crt | 9800
       ワープロ 書院 動作品 | 老式文字处理机 可用 | 14800 | wordprocessor | 4600
       タイプライター オリベッティ 赤 | 打字机 好利获得 红色 | 24800 | typewriter | 5400
       目覚まし時計 ベル式 昭和 | 昭和双铃闹钟 | 3800 | alarmclock | 420
       電卓 CASIO MINI 初代 | 卡西欧 MINI 初代计算器 | 6800 | calculator | 260`,
    ],
  ],
)
