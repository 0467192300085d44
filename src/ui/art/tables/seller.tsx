import { UserRoundX } from 'lucide-react'
import { type ArtTable, icon } from '../drawing'

export default {
  'assets/seller/seller_block_icon.png': icon(UserRoundX),
} satisfies ArtTable
