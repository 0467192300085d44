import { thingOnPhoto } from '../../../catalogue/generators/photos.ts'
import type { Goods } from '../../../catalogue/goods.ts'
import { photoUrl } from '../../../pictures/urls.ts'

/**
 * The URL of the warehouse's photo of an item. Shows a closed box if there is no item, or only the shopper's own pictures of it.
 * `view` is added to the name.
 */
export function warehousePhotoUrl(goods?: Goods, view = '') {
  return photoUrl(`${thingOnPhoto(goods?.pictures[0]) ?? 'carton'}-bench-tall${view}`)
}
