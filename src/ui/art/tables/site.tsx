import { Camera, ScanSearch } from 'lucide-react'
import { logo } from '../brand'
import { type ArtTable, icon } from '../drawing'

export default {
  'assets/site/logo-default.png': logo(26, { name: '澄岫' }),
  'assets/site/search_camera_icon.png': icon(Camera),
  'assets/site/search_ai_pic_site_logo.png': icon(ScanSearch, { color: '#7700D9' }),
} satisfies ArtTable
