import { department } from './kind.ts'

export const watches = department(`
  腕時計・アクセサリー | 腕表首饰
  # 腕時計 | 腕表 | verifiable
  SEIKO 5 SPORTS 自動巻き 青文字盤 | 精工 5 SPORTS 自动机械表 蓝表盘 | 26800 | w_seiko | 160
  CASIO G-SHOCK 電波ソーラー 5600系 | 卡西欧 G-SHOCK 太阳能电波 5600系列 | 15800 | w_gshock | 110
  CITIZEN エコドライブ チタン | 西铁城 光动能 钛金属 | 32000 | w_citizen | 130
  Grand Seiko 9F クオーツ 37mm | 冠蓝狮 9F 石英 37毫米 | 218000 | w_grand | 180 | quartz
  ORIENT バンビーノ 手巻き付 革ベルト | 东方 Bambino 机械表 皮表带 | 18900 | w_orient | 120
  Baby-G ピンク レディース 20気圧防水 | 卡西欧 Baby-G 粉色 女款 防水 | 9800 | w_babyg | 90 | quartz
  TIMEX キャンパー 36mm ミリタリー | 天美时 Camper 36毫米 军表 | 7600 | w_timex | 100 | quartz
  # 指輪・ジュエリー | 戒指珠宝 | verifiable
  プラチナ Pt900 ダイヤ 0.3ct リング 12号 | 铂金 Pt900 钻石 0.3ct 戒指 12号 | 68000 | ring_pt | 60
  K18 ピンクゴールド アクアマリン リング | 18K玫瑰金 海蓝宝戒指 | 42000 | ring_pink | 60
  シルバー925 ハンドメイド 波模様リング | 925银 手作 海浪纹戒指 | 5800 | ring_silver | 40
  天然石 ルース タンザナイト 2.1ct | 天然裸石 坦桑石 2.1克拉 | 36800 | stone | 30
  アコヤ真珠 ネックレス | 珍珠项链 Akoya 海水珠 | 48000 | necklace | 150
  パール フックピアス 1組 | 珍珠耳环 耳钩式 一对 | 9800 | earrings | 40
  # 数珠・ブレスレット | 手串念珠 | verifiable
  本水晶 数珠 京念珠 正絹房 | 天然水晶念珠 京都制 正绢流苏 | 12800 | beads_crystal | 180
  白檀 腕輪念珠 8mm 香木 | 白檀 手串 8毫米 香木 | 4600 | beads_wood | 40
  ピンクオパール ブレスレット 桃色 | 粉欧泊手串 桃粉色 | 28000 | beads_coral | 70
  # メガネ・サングラス | 眼镜墨镜
  鯖江製 セルロイド ウェリントン 手造り | 鲭江制 赛璐珞 威灵顿框 手工 | 29800 | sp_cellu | 120
  金子眼鏡 メタル丸メガネ | 金子眼镜 金属圆框 | 34000 | sp_round | 110
  999.9 フォーナインズ チタンフレーム | 999.9 钛金属镜架 | 38500 | sp_titan | 100
  偏光サングラス 釣り ドライブ 軽量 | 偏光墨镜 钓鱼 驾驶 轻量 | 4980 | sp_sun | 90
`)
