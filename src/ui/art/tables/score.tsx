import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { type ArtTable, drawing, Emoji } from '../drawing'

export default {
  'assets/score/coin.png': drawing(36, 36, <Emoji src={coin} x={18} y={18} size={36} />),
} satisfies ArtTable
