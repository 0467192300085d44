/** The types of cards that the home tab begins with. Their code is loaded with the first screen, see `vite.config.ts`. */
export const firstCards = ['anchor', 'banner', 'blank', 'coupon_recommend', 'dot', 'goods_n', 'news', 'timer', 'title']
