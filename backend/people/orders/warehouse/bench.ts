import type { Goods } from '../../../catalogue/goods.ts'

/**
 * The URL of a photo that the warehouse takes on its bench: of an item, or of a closed box. `view` adds what the photo's name can say, such as
 * a box behind the item. An item of which only the user's own pictures are known stays in its box.
 */
export function photoOnBench(goods?: Goods, view = '') {
  const [, thing = 'carton'] = goods?.pictures[0]?.match(/^\/picture\/(.+)-studio/) ?? []
  return `/picture/${thing}-bench-tall${view}.webp`
}
