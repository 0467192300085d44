import { ShieldCheck } from 'lucide-react'
import { type ArtTable, icon } from '../drawing'

export default {
  'assets/font_icon/icon/safe_guard_icon.png': icon(ShieldCheck, { size: 14, color: '#609FF9', strokeWidth: 2 }),
  // In the colour of the text around it: white on a coloured tag, dark on white.
  'assets/font_icon/icon/safe_guard_white_icon.png': icon(ShieldCheck, { size: 14, strokeWidth: 2 }),
} satisfies ArtTable
