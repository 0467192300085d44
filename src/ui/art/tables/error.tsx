import cart from '@lobehub/fluent-emoji-3d/assets/1f6d2.webp'
import { type ArtTable, drawing, Emoji } from '../drawing'

export default {
  'assets/error/error_empty_cart.png': drawing(150, 150, <Emoji src={cart} x={75} y={75} size={90} />),
} satisfies ArtTable
