import { expect, test } from 'vitest'
import { tiles } from '../../pictures/drawings/home.ts'
import { isOnSale } from '../auctions.ts'
import { goods } from '../goods.ts'
import { allPosts } from '../posts/posts.ts'
import { toYuan } from '../prices/money.ts'
import { siteConfig } from '../siteConfig.ts'
import { toJapanese } from '../translate.ts'
import { categories } from './categories.ts'
import { findMatches } from './matching.ts'
import { searchForShopper, searchGoods } from './search.ts'
import { suggestedWords } from './suggestions.ts'

/** Searches for what isn't on sale, or for nothing in particular. */
const nothing = `
  牛奶 | 酸奶 | 蛋糕 | 月饼 | 果冻 | 口香糖 | 海苔 | 味噌 | 酱料 | 调料 | 咖喱 | 纳豆 | 乌冬面 | 荞麦面 | 梅干 | 梅子 | 果汁 | 汽水 | 矿泉水 | 水 | 奶茶 | 乌龙茶 | 茶叶罐
  茶几 | 茶巾 | 酒 | 白酒 | 烟 | 香烟 | 打火机 | 火柴 | 蜡烛 | 香 | 线香 | 香炉 | 佛像 | 佛龛 | 墨 | 砚台 | 宣纸 | 印章 | 橡皮擦 | 订书机 | 胶水 | 尺子 | 圆规 | 书签
  书架 | 鞋垫 | 鞋带 | 鞋油 | 手表带 | 表带 皮 | 表盒 | 耳机套 | 耳机线 | 数据线 | 充电宝 | 电源 | 适配器 | 插座 | 灯泡 | 台灯 | 吊灯 | 手电筒 | 灯 | 风扇 | 暖风机 | 加湿器
  除湿机 | 吸尘器 | 洗衣机 | 洗碗机 | 冰箱贴 | 磁铁 | 锅盖 | 砧板 | 菜板 | 削皮刀 | 指甲刀 | 指甲剪 | 镊子 | 卷发棒 | 直发器 | 梳妆台 | 假睫毛 | 卸妆水 | 洗发水 | 护发素 | 沐浴露
  牙刷 | 牙膏 | 漱口水 | 卫生巾 | 纸巾 | 湿巾 | 尿布 | 奶瓶 | 奶嘴 | 婴儿车 | 儿童座椅 | 安全座椅 | 玩具枪 | 水枪 | 魔方 | 陀螺 | 溜溜球 | 悠悠球 | 飞盘 | 风车 | 气球 | 毛线
  缝纫机 | 布料 | 纽扣 | 拉链 | 珠子 | 翡翠 | 玉 | 玉镯 | 金条 | 金币 | 银币 | 纸币 | 邮票 | 明信片 | 地图 | 地球仪 | 日历 | 台历 | 春联 | 雨衣 | 雨靴 | 手帕 | 领带
  皮带 | 腰带 | 发带 | 发夹 | 头绳 | 口罩 | 护膝 | 泳衣 | 内衣 | 睡衣 | 草履 | 足袋 | 剑 | 武士刀 | 盔甲 | 头盔 | 弓 | 箭 | 钓鱼线 | 鱼钩 | 鱼缸 | 猫砂 | 狗粮 | 狗绳
  花盆 | 花种 | 种子 | 肥料 | 工具箱 | 螺丝刀 | 电钻 | 锤子 | 锯子 | 卷尺 | 胶带 | 油漆 | 轮胎 | 机油 | 行车记录仪 | 车载 | 自行车灯 | 三脚架 | 存储卡 | 滤镜 | 快门线 | 闪光灯
  镜头盖 | 取景器 | 显影液 | 投影仪 | 路由器 | 显卡 | 硬盘 | u盘 | 鼠标垫 | 键帽 | 屏幕 | 显示器 | 平板 | 手机 | 手写板 | 数位板 | 钢琴 | 口风琴 | 吉他弦 | 拨片 | 鼓棒
  节拍器 | 调音器 | 啤酒 | 威士忌 | 清酒 | 红酒 | 梅酒 | 大米 | 米 | 酱油 | 方便面 | 抽纸 | 电池 | 充电器 | 内存 | 猫粮 | 眼药水 | 感冒药 | 奶粉 | 手机壳 | 咖啡机 | 唱片机
  剃须刀 | 睡袋 | 网球 | 墨水 | 香水 | 泳裤 | 高尔夫球杆 | 瑜伽垫 | 滑雪板 | 电饭煲 | 胶卷 | 草莓 | 寿司 | 雨鞋 | 味噌汤 | 拖把 | 面包 | 可爱的 | 便宜的
  钓箱 | 日本刀 | snow peak | perfume | phone | bread | candles`
/** What the department, kind, name or condition of all found items contains, and the searches that find them as similar. */
const similar = `
  运动鞋 : 耐克 | 小白鞋 | 足球鞋 | sneekers
  单鞋凉鞋 : 洞洞鞋 | 二手 洞洞鞋
  戒指珠宝 : 耳钉 | pearl earings
  腕表 : 劳力士
  钱包 : lv 钱包
  羽绒服 : 优衣库 羽绒服 | 儿童 羽绒服
  比例手办 : 海贼王 手办 | 海贼王路飞手办
  机甲拼装模型 : 高达模型 | gundam
  恐龙怪兽软胶 : 奥特曼
  游戏软件 : 塞尔达 | switch游戏
  手柄 : ps5 手柄
  相机 : 徕卡m6 | 相机 背带 | camra
  毛绒玩偶 : 芭比娃娃
  漫画全套 : 灌篮高手 漫画 | 漫画 全10卷
  护肤 : 资生堂 | 卸妆油
  富士 : 富士x100f | 富士xt30
  尼康 : 尼康 z50
  索尼 : 索尼a7m4
  百乐 : 百乐 custom 823
  ATH-M50x : 铁三角 m40x
  腾龙 : 腾龙 28-200
  适马 : 适马 30 2.8
  鞋靴 : 鞋 27cm | 鞋子 26
  鬼塚虎 : 鬼塚虎 26cm
  盘子 : 盘子 4只 | 盘子 6件
  袜子 : 袜子 3双
  护手霜 : 5支 护手霜
  茶杯 : 茶杯 一对
  拼图 : 拼图 1000片
  彩色铅笔 : 彩铅 6色
  保温杯 : 保温杯 50
  帐篷 : 帐篷 2人
  浴衣 : 浴衣 男
  裙装和服 : 男士 和服 | 小黑裙
  乐福鞋 : 乐福鞋 女
  高跟鞋 : 男 高跟鞋
  T恤 : 女款 T恤 | t恤男
  行李箱 : 行李箱 28寸 | 行李箱 万向轮
  电吉他 : 电吉他 左手
  戒指 : 珍珠 戒指
  手办 : 手办 美少女
  箱包 : 相机包
  外套 : 外套男 秋冬 | montbel 外套
  锅 : 平底锅
  集换式卡牌 : 宝可梦卡牌
  数码相机 : 佳能 微单 带原盒
  煎茶 : 煎茶 10包
  镜头 : 佳能 50mm 1.8 镜头
  G-SHOCK : gshock 黑
  牛仔裤 : 牛仔裤 男 阔腿
  服饰小物 : 帽子 羊绒围巾 手套
  桌面游戏 : 象棋
  手办模型 : 扭蛋 龙珠`
/** The same for searches that find what they ask for. */
const exact = `
  全新未使用 : 全新 手办 | 全新 羽绒服 m | 全新 腾龙
  相机 : 二手 相机
  女款 : 女款 手表 | 女士手表 | 女 牛仔裤
  26.5cm : 鞋 26.5
  23cm : 高跟鞋 23
  全7卷 : 漫画 全7卷
  5只 : 盘子 5只
  3支 : 3支 护手霜
  X100V : 富士x100
  85mm F1.8 : 佳能 85 1.8
  啤酒杯 : 啤酒杯
  剑玉 : 剑玉
  手工皂 : 手工皂
  咖啡豆 : 咖啡
  黑色 : 乐福鞋 黑
  毛衣 : 毛衣 | セーター
  牛仔裤长裤 : 裤子 | 牛 仔 裤
  耳环 : 耳環
  唇膏 : リップ
  小轮车 : 自行车
  益子烧 : 马克杯 陶瓷
  登机箱 : 行李箱 登機
  漫画全套 : 漫画 全套
  CCD : 佳能ccd
  卡西欧 : casio
  粉色 : 连衣裙 粉
  23.5cm : 高跟鞋 37 码
  达亿瓦 : 达瓦 渔轮
  皮革 : 皮 钱包
  手柄 : 游戏 手柄
  相机杂志 : 杂志 相机
  护手霜 : 抹茶 护手霜
  咖啡店特辑 : 咖啡杂志
  宇治抹茶 : 抹茶粉
  口琴 : 21孔口琴
  4人 : 四人帐篷
  面膜 : 7片装面膜
  口金包 : 猫咪口金包
  猫 : 猫
  抹茶生巧克力 : matcha chocolate
  腕表 : wristwatches
  可动手办 : action figure
  红色 M : red dress size M | 连衣裙 M码 红色
  XL : size XL | jacket XL
  26.5cm : 鞋 42码 | shoes size 42
  吉他 : 吉它
  摄像机 : 摄像机`

const searchesIn = (text: string) => text.split(/[|\n]/).flatMap((words) => words.trim() || [])

test('a search for something that is not on sale finds nothing', () => {
  expect(searchesIn(nothing).filter((words) => searchForShopper({ words }).goods.length)).toEqual([])
})

test.each([
  ['only similar', similar],
  ['exact', exact],
])('searches that have %s matches find those, and say so', (fit, table) => {
  for (const [, holds = '', searches = ''] of table.matchAll(/^ *(.+) : (.+)$/gm))
    for (const words of searchesIn(searches)) {
      const found = searchForShopper({ words })
      const others = found.goods
        .map(({ nameZh, kind, condition }) => [kind.department.nameZh, kind.nameZh, nameZh, condition.nameZh].join(' '))
        .filter((name) => !name.includes(holds))
      expect([words, found.goods.length > 0, found.similar, others]).toEqual([words, true, fit !== 'exact', []])
    }
})

test.each([
  ['suggested', suggestedWords],
  ['on a tile of the home page', Object.values(tiles).flatMap(({ line }) => line.split(' '))],
  ['of a category', categories.flatMap(({ name, nameZh, children }) => [name, nameZh, ...children.map(({ nameZh }) => nameZh)])],
  ['in a post', allPosts().flatMap(({ keywords }) => keywords)],
])('every word %s finds fitting items on the sites that are searched by default', (_, words) => {
  const onSale = searchGoods({ siteIds: siteConfig.site_config.ai_search.default_site_id, fits: isOnSale })
  // Most words already fit one of these, which takes a tenth of the time.
  const oneOfEach = [...new Map(onSale.map((item) => [item.product, item])).values()]
  const findsSome = (word: string) => [oneOfEach, onSale].some((items) => findMatches(items, word).length)
  expect([...new Set(words)].filter((word) => !findsSome(word))).toEqual([])
})

test.each(['礼物', '送爸爸', '生日礼物'])('a search for only %s offers things that people give', (words) => {
  const { goods: found, similar } = searchForShopper({ words })
  expect([found.some(({ nameZh }) => nameZh.includes('钢笔')), similar]).toEqual([true, true])
})

test('a search finds the same items in Chinese and Latin units', () => {
  const found = searchGoods({ words: '抹茶 40克' })
  expect(found).not.toEqual([])
  expect(searchGoods({ words: '抹茶 40g' })).toEqual(found)
})

test('a Chinese search is translated, a Japanese one is not', () => {
  expect(toJapanese('佳能 相机')).toBe('Canon カメラ')
  expect(toJapanese('denim jeans')).toBe('ジーンズ')
  expect(toJapanese('腕時計 セイコー 自動巻き')).toBeUndefined()
})

test.each([
  ['相机 500元以内', 0, 500],
  ['camera under 500', 0, 500],
  ['camera under $100', 0, 100],
  ['watch below 300 rmb', 0, 300],
  ['手表 1000-2000元', 1000, 2000],
  ['headphones 20000 yen', 0, 964],
])('the search %s finds prices from %d to %d yuan', (words, from, to) => {
  const { goods: found, similar } = searchForShopper({ words })
  expect([found.length > 0, similar]).toEqual([true, false])
  expect(found.map(({ price }) => toYuan(price)).filter((yuan) => yuan < from || yuan > to)).toEqual([])
})

test('a search for a red dress finds only red ones when sorted by price', () => {
  const found = searchForShopper({ words: '红色连衣裙', sort: 'price_asc' }).goods
  expect(found.length).toBeGreaterThan(4)
  expect(found.filter(({ colour }) => colour?.[0] !== 'red')).toEqual([])
})

test('searches find items by their full name, and products by their first two words', () => {
  for (const { nameZh, siteId } of searchGoods({ words: '扭蛋' }))
    expect(searchForShopper({ words: nameZh, siteIds: [siteId] }).goods[0]?.nameZh).toBe(nameZh)
  for (const { product } of goods.filter((_, index) => index % 40 === 0))
    expect(searchForShopper({ words: product.nameZh.split(' ').slice(0, 2).join(' ') }).goods[0]?.product.nameZh).toBe(
      product.nameZh,
    )
})
