import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import { type ArtTable, drawing, Emoji } from '../drawing'

export default {
  'assets/unknown.png': drawing(
    60,
    60,
    <>
      <circle cx={30} cy={30} r={30} fill="#F3EEFC" />
      <Emoji src={parcel} x={30} y={29} size={36} />
    </>,
  ),
} satisfies ArtTable
