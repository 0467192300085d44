import { ShieldCheck } from 'lucide-react'
import { type ArtTable, icon } from '../drawing'

export default {
  'assets/font_icon/icon/safe_guard_icon.png': icon(ShieldCheck, { size: 14, color: '#609FF9', strokeWidth: 2 }),
  'assets/font_icon/icon/safe_guard_white_icon.png': icon(ShieldCheck, { size: 14, color: '#fff', strokeWidth: 2 }),
} satisfies ArtTable
