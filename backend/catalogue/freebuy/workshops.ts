import { stationery } from '../kinds/beauty.ts'
import { bags, fashion } from '../kinds/fashion.ts'
import { fanGoods } from '../kinds/hobby.ts'
import { kitchen, snacks } from '../kinds/home.ts'

const departments = {
  陶器工房: kitchen,
  手作皮具: bags,
  纸品文具: stationery,
  独立服装: fashion,
  甜品老铺: snacks,
  同人杂货: fanGoods,
}

const ownPages = 'https://m.mall-web.test/Site/request?shop='

/** Small independent shops in Japan. Shoppers request their items by link, or on the pages that some shops have here. */
const shops: [group: keyof typeof departments, name: string, picture: string, domain: string, webDomain?: string][] = [
  ['陶器工房', '土と火 陶房', 'shigaraki-sand', 'tsuchitohi.test'],
  ['陶器工房', '青い釉薬店', 'soba-linen', 'aoiyuyaku.test'],
  ['陶器工房', '小鹿窑', 'kyusu-oak', 'kojika-gama.test'],
  ['手作皮具', '革匠 みなも', 'bag_hand-linen', 'minamo-leather.test'],
  ['手作皮具', '栃木鞄堂', 'briefcase-sand', 'tochigi-kaban.test'],
  ['手作皮具', '针与线皮具', 'wallet-linen', 'hari-ito.test'],
  ['纸品文具', '活版印刷所 月', 'leathernote-sand', 'kappan-tsuki.test'],
  ['纸品文具', '京都和纸店', 'washi-linen', 'washi-kyoto.test'],
  ['纸品文具', '玻璃笔工坊', 'glasspen-marble', 'glasspen.test'],
  ['独立服装', '蓝染研究室', 'haori-linen', 'aizome-lab.test'],
  ['独立服装', '今治毛巾馆', 'scarf-white-linen', 'imabari.test'],
  ['独立服装', '北国针织', 'jumper-linen', 'kitaguni-knit.test'],
  ['甜品老铺', '金平糖本铺', 'konpeito-blush', 'konpeito.test'],
  ['甜品老铺', '浅草仙贝店', 'senbeitin-oak', 'asakusa-senbei.test'],
  ['同人杂货', '星屑商店', '2b50-linen', 'hoshikuzu.test', `${ownPages}星屑商店`],
  ['同人杂货', '月夜文具室', '1f319-linen', 'tsukiyo.test', `${ownPages}月夜文具室`],
]

export const workshops = shops.map(([group, name, picture, domain, webDomain = ''], index) => ({
  id: String(301 + index),
  group,
  department: departments[group],
  name,
  picture,
  domain,
  webDomain,
}))
