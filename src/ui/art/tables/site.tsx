import { SvgText } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing } from '../drawing'

export default {
  'assets/site/logo-default.png': logo(26, { isShort: true }),
  'assets/site/title_bar_amazonjp.png': drawing(
    76,
    16,
    <SvgText x={38} y={8} size={14} weight={800}>
      日本亚马逊
    </SvgText>,
  ),
} satisfies ArtTable
