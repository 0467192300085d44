import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { Volume2 } from 'lucide-react'
import { type ArtTable, drawing, Emoji, icon } from '../drawing'
import { Peaks, Sky } from '../landscape'

export default {
  'assets/score/my_score_bg.png': drawing(
    390,
    200,
    <>
      <Sky width={390} height={200} colors={['#FFF3B8', '#FFFBEA', '#FFFFFF']} />
      <Peaks width={390} height={200} color="#fff" opacity={0.8} />
      <Emoji src={coin} x={312} y={118} size={74} turn={12} />
      <Emoji src={coin} x={258} y={84} size={26} turn={-18} opacity={0.85} />
      <Emoji src={coin} x={356} y={70} size={18} turn={20} opacity={0.6} />
    </>,
    'cut',
  ),
  'assets/score/notice.png': icon(Volume2, { size: 18, color: '#E58A1A', strokeWidth: 2 }),
} satisfies ArtTable
