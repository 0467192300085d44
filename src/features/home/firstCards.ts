/** The types of cards that the home tab begins with. Their code is loaded with the first screen, see `vite.config.ts`. */
export const firstCards = ['anchor', 'banner', 'blank', 'dot', 'goods_n', 'image_n', 'news', 'timer', 'title']
