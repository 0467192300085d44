import { Camera, ScanSearch } from 'lucide-react'
import { SvgText } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, icon } from '../drawing'

export default {
  'assets/site/logo-default.png': logo(26, { isShort: true }),
  'assets/site/title_bar_amazonjp.png': drawing(
    76,
    16,
    <SvgText x={38} y={8} size={14} weight={800}>
      日本亚马逊
    </SvgText>,
  ),
  'assets/site/search_camera_icon.png': icon(Camera),
  'assets/site/search_ai_pic_site_logo.png': icon(ScanSearch, { color: '#7700D9' }),
} satisfies ArtTable
