import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { department } from './kind.ts'

export const watches = department(
  {
    name: '腕時計・アクセサリー',
    nameZh: '腕表首饰',
    picture: '231a',
    siteIds: [siteIds.mercari, siteIds.yahooAuctions, siteIds.rakuma, siteIds.amazon, siteIds.rakuten, siteIds.secondStreet],
    keywords: [
      ['電池交換済み', '已换新电池'],
      ['保管品', '收藏保管'],
    ],
    grounds: ['dark', 'marble', 'greylinen', 'studio', 'podium', 'walnut'],
  },
  [
    [
      '腕時計',
      '腕表',
      '231a 1f381',
      `SEIKO 5 SPORTS 自動巻き 裏スケ | 精工 5 SPORTS 自动机械表 背透 | 26800 | 231a-navy
       CASIO G-SHOCK 電波ソーラー 5600系 | 卡西欧 G-SHOCK 太阳能电波 5600系列 | 15800 | 231a-black
       CITIZEN エコドライブ チタン | 西铁城 光动能 钛金属 | 32000 | 231a-grey
       Grand Seiko 9F クオーツ 37mm | 冠蓝狮 9F 石英 37毫米 | 218000 | 231a-white
       ORIENT バンビーノ 手巻き付 革ベルト | 东方 Bambino 机械表 皮表带 | 18900 | 231a-brown
       Baby-G ピンク レディース 20気圧防水 | 卡西欧 Baby-G 粉色 女款 防水 | 9800 | 231a-pink
       TIMEX キャンパー 36mm ミリタリー | 天美时 Camper 36毫米 军表 | 7600 | 231a-green`,
    ],
    [
      '指輪・ジュエリー',
      '戒指珠宝',
      '1f48d',
      `プラチナ Pt900 ダイヤ 0.3ct リング 12号 | 铂金 Pt900 钻石 0.3ct 戒指 12号 | 68000
       K18 ピンクゴールド アクアマリン リング | 18K玫瑰金 海蓝宝戒指 | 42000 | 1f48d-pink
       シルバー925 ハンドメイド 波模様リング | 925银 手作 海浪纹戒指 | 5800 | 1f48d-grey
       天然石 ルース タンザナイト 2.1ct | 天然裸石 坦桑石 2.1克拉 | 36800 | 1f48e`,
    ],
    [
      '数珠・ブレスレット',
      '手串念珠',
      '1f4ff',
      `本水晶 数珠 京念珠 正絹房 桐箱入り | 天然水晶念珠 京都制 正绢流苏 桐盒 | 12800
       白檀 腕輪念珠 8mm 香木 | 白檀 手串 8毫米 香木 | 4600 | 1f4ff-brown
       本珊瑚 ブレスレット 桃色 | 天然珊瑚手串 桃粉色 | 28000 | 1f4ff-pink`,
    ],
    [
      'メガネ・サングラス',
      '眼镜墨镜',
      '1f453 1f576',
      `鯖江製 セルロイド ウェリントン 手造り | 鲭江制 赛璐珞 威灵顿框 手工 | 29800 | 1f453-brown 1f576
       金子眼鏡 メタル丸メガネ | 金子眼镜 金属圆框 | 34000 | 1f453
       999.9 フォーナインズ チタンフレーム | 999.9 钛金属镜架 | 38500 | 1f453-grey
       偏光サングラス 釣り ドライブ 軽量 | 偏光墨镜 钓鱼 驾驶 轻量 | 4980 | 1f576`,
    ],
  ],
)
