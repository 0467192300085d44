import camera from '@lobehub/fluent-emoji-3d/assets/1f4f8.webp'
import { SvgText } from '../badges'
import { type ArtTable, drawing, Emoji, Gradient } from '../drawing'

export default {
  'assets/guide/search/guide_search_pic.png': drawing(
    230,
    112,
    <>
      <path
        d="M186 44c14-4 20-16 20-36M199 15l7-8 8 7"
        fill="none"
        stroke="#FFF673"
        strokeWidth="3"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Gradient colors={['#D4FF94', '#FFF673']} to="right">
        {(lime) => <rect x="3" y="47" width="224" height="62" rx="12" fill={lime} stroke="#fff" strokeWidth="6" />}
      </Gradient>
      <Emoji src={camera} x={38} y={78} size={40} />
      <SvgText x={138} y={68} size={14} weight={600}>
        拍一张，就能找同款
      </SvgText>
      <SvgText x={138} y={90} size={12} color="#6E6E6E" weight={400}>
        不知道名字也没关系~
      </SvgText>
    </>,
  ),
} satisfies ArtTable
