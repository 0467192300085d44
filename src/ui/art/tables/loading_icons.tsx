import console from '@lobehub/fluent-emoji-3d/assets/1f3ae.webp'
import camera from '@lobehub/fluent-emoji-3d/assets/1f4f7.webp'
import doll from '@lobehub/fluent-emoji-3d/assets/1f9f8.webp'
import bag from '@lobehub/fluent-emoji-3d/assets/1f45c.webp'
import gun from '@lobehub/fluent-emoji-3d/assets/1f52b.webp'
import shirt from '@lobehub/fluent-emoji-3d/assets/1f455.webp'
import skirt from '@lobehub/fluent-emoji-3d/assets/1f457.webp'
import watch from '@lobehub/fluent-emoji-3d/assets/231a.webp'
import { type ArtTable, drawing, Emoji } from '../drawing'

const goods = (src: string) => drawing(24, 24, <Emoji src={src} x={12} y={12} size={24} />)

export default {
  'assets/loading_icons/switch.png': goods(console),
  'assets/loading_icons/squirt_gun.png': goods(gun),
  'assets/loading_icons/doll.png': goods(doll),
  'assets/loading_icons/camera.png': goods(camera),
  'assets/loading_icons/t-shirt.png': goods(shirt),
  'assets/loading_icons/skirt.png': goods(skirt),
  'assets/loading_icons/watch.png': goods(watch),
  'assets/loading_icons/bag.png': goods(bag),
} satisfies ArtTable
