const ownPages = 'https://m.mall-web.test/Site/request?shop='

/** Small shops of their own in Japan. A shopper names their goods by link, or chooses on the pages that some have here. */
export const workshops = [
  ['陶器工房', '土と火 陶房', '1f3fa-sand', 'tsuchitohi.test'],
  ['陶器工房', '青い釉薬店', '1f963-blue-linen', 'aoiyuyaku.test'],
  ['陶器工房', '小鹿窑', '1fad6-brown-table', 'kojika-gama.test'],
  ['手作皮具', '革匠 みなも', '1f45c-brown-linen', 'minamo-leather.test'],
  ['手作皮具', '栃木鞄堂', '1f4bc-sand', 'tochigi-kaban.test'],
  ['手作皮具', '针与线皮具', '1f45b-beige-linen', 'hari-ito.test'],
  ['纸品文具', '活版印刷所 月', '1f4dc-sand', 'kappan-tsuki.test'],
  ['纸品文具', '京都和纸店', '1f4d4-linen', 'washi-kyoto.test'],
  ['纸品文具', '玻璃笔工坊', '1f58b-green-marble', 'glasspen.test'],
  ['独立服装', '蓝染研究室', '1f458-navy-linen', 'aizome-lab.test'],
  ['独立服装', '今治毛巾馆', '1f9e3-white-linen', 'imabari.test'],
  ['独立服装', '北国针织', '1f9e5-beige-linen', 'kitaguni-knit.test'],
  ['甜品老铺', '金平糖本铺', '1f36c-blush', 'konpeito.test'],
  ['甜品老铺', '浅草仙贝店', '1f358-table', 'asakusa-senbei.test'],
  ['同人杂货', '星屑商店', '2b50-navy-linen', 'hoshikuzu.test', `${ownPages}星屑商店`],
  ['同人杂货', '月夜文具室', '1f319-navy-linen', 'tsukiyo.test', `${ownPages}月夜文具室`],
].map(([group = '', name = '', picture = '', domain = '', webDomain = ''], index) => ({
  id: String(301 + index),
  group,
  name,
  picture,
  domain,
  webDomain,
}))
