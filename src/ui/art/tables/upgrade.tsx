import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import { SvgText } from '../badges'
import { type ArtTable, drawing, Emoji, Gradient } from '../drawing'
import { Peaks } from '../landscape'

export default {
  'assets/upgrade/top_bcg.png': drawing(
    300,
    138,
    <>
      <Gradient colors={['#8E34EE', '#B98BF6']}>
        {(sky) => <path d="M0 138V28a10 10 0 0 1 10-10h280a10 10 0 0 1 10 10v110z" fill={sky} />}
      </Gradient>
      <Peaks width={300} height={138} color="#fff" opacity={0.22} />
      <path d="M0 138v-8c60-14 90 6 150 0s100-14 150-2v10z" fill="#fff" />
      <g transform="translate(94 62)">
        <SvgText x={0} y={0} size={22} color="#fff" weight={800}>
          发现新版本
        </SvgText>
        <SvgText x={-14} y={25} size={12} color="#F1E5FF" weight={500}>
          更快，也更好逛
        </SvgText>
      </g>
      <Emoji src={rocket} x={232} y={56} size={104} />
    </>,
  ),
} satisfies ArtTable
