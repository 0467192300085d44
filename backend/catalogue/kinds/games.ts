import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const games = department(
  {
    name: 'ゲーム',
    nameZh: '游戏',
    picture: 'joypad',
    siteIds: [siteIds.surugaya, siteIds.mercari, siteIds.amazon, siteIds.yahooAuctions, siteIds.mandarake],
    keywords: [
      ['動作確認済み', '已确认功能正常'],
      ['整備済み', '已检修保养'],
    ],
    grounds: ['greylinen', 'dark', 'sky', 'cool', 'whitewood'],
  },
  [
    [
      'コントローラー・本体',
      '主机手柄',
      `家庭用ゲーム機 本体 1TB 箱説付き | 家用游戏机 1TB 主机 带盒说 | 52800 | console | 3900
       ワイヤレスコントローラー 純正 | 无线手柄 原装 | 6800 | joypad | 280
       限定デザイン コントローラー 20周年 | 20周年限定款 手柄 | 12800 | joypad_red | 280
       アーケードスティック 三和レバー | 街机摇杆 三和摇杆 | 14800 | arcadestick | 2400
       レトロゲーム機 互換機 ソフト付き | 复古游戏兼容机 附卡带 | 5400 | retroconsole | 650
       携帯ゲーム機 クリアパープル 動作品 | 掌机 透明紫 可正常运行 | 13800 | handheld | 220`,
    ],
    [
      'ゲームソフト',
      '游戏软件',
      `竜の島クロニクル パッケージ版 | 龙之岛编年史 实体版 | 6980 | game_dragon | 90
       星海のアルカ リマスター 中国語対応 | 星海的阿尔卡 重制版 支持中文 | 5480 | game_stars | 90
       どうぶつ牧場びより パッケージ版 | 动物牧场日和 实体版 | 4780 | game_farm | 70
       ピクセル勇者 カセット 箱説付き | 像素勇者 卡带 带盒说 | 9800 | game_pixel | 220
       電車で出発！ 路面電車編 | 电车出发！ 有轨电车篇 | 5980 | game_train | 90
       パズル惑星 500ステージ | 方块星球 500关 | 1980 | game_planet | 80`,
    ],
  ],
)

export const cards = department(
  {
    name: 'トレカ・ボードゲーム',
    nameZh: '卡牌桌游',
    picture: 'card_mia',
    siteIds: [siteIds.magi, siteIds.mercari, siteIds.surugaya, siteIds.yahooAuctions, siteIds.magi, siteIds.mandarake],
    keywords: [
      ['スリーブ保管', '卡套保存'],
      ['未開封', '未拆封'],
    ],
    grounds: ['marble', 'dark', 'greylinen', 'walnut', 'sky'],
  },
  [
    [
      'トレーディングカード',
      '集换式卡牌',
      `竜王バハムル SR 初版 PSA10 | 龙王巴哈姆尔 SR 初版 PSA10 | 48000 | card_dragon | 60
       星詠みのミア SAR 美品 スリーブ済 | 占星少女米娅 SAR 美品 已套卡套 | 16800 | card_mia | 20
       海竜リヴァイア UR キズあり | 海龙利维亚 UR 有划痕 | 3200 | card_sea | 20
       未開封BOX 幻獣降臨 30パック | 幻兽降临 未拆原盒 30包 | 8900 | boosterbox | 420
       構築済みデッキ 炎の剣士 | 预组卡组 炎之剑士 | 1680 | deck | 160
       引退品 まとめ売り 1000枚 レア50枚 | 退坑打包 1000张 含稀有50张 | 6800 | cardpile | 1900
       森の守護者 プロモ 大会限定 | 森之守护者 比赛限定特典卡 | 12400 | card_forest | 20`,
    ],
    [
      '花札・かるた',
      '花札歌牌',
      `花札 大統領 赤裏 日本製 | 花札 大统领 红底 日本制 | 2200 | hanafuda | 130
       百人一首 小倉 桐箱入り 読み札付 | 小仓百人一首 桐盒装 附读牌 | 6400 | hyakunin | 620
       手刷り 木版花札 限定100部 | 手工木版印刷花札 限量100部 | 14800 | hanaprint | 150`,
    ],
    [
      'ボードゲーム',
      '桌面游戏',
      `森の宝石さがし 日本語版 2-4人 | 森林寻宝 日文版 2-4人 | 3980 | dicegame | 820
       将棋盤 本榧 2寸 駒付き | 将棋盘 本榧木 2寸 附棋子 | 38000 | shogi | 2600
       麻雀牌 手積み用 練り牌 ケース付き | 麻将牌 手搓用 带盒 | 9800 | mahjong | 3100
       ヴィンテージ チェスセット 木製 | 复古国际象棋 木制 | 7600 | chess | 1900
       ダーツボード 15.5インチ ソフト | 飞镖靶 15.5英寸 软式 | 5400 | darts | 2300`,
    ],
  ],
)
