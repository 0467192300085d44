import die from '@lobehub/fluent-emoji-3d/assets/1f3b2.webp'
import purse from '@lobehub/fluent-emoji-3d/assets/1f45b.webp'
import {
  Check,
  CircleX,
  Copy,
  Gavel,
  Heart,
  ImagePlus,
  LayoutGrid,
  type LucideIcon,
  Rows3,
  Shirt,
  Trophy,
  Undo2,
} from 'lucide-react'
import { SvgText } from '../badges'
import { type ArtTable, drawing, Emoji, icon } from '../drawing'
import { Peaks, Sky } from '../landscape'

const auction = (Icon: LucideIcon) =>
  drawing(30, 30, <Icon x="2.5" y="2.5" size={25} fill="#fff" fillOpacity=".28" strokeWidth={1.6} />)

export default {
  'assets/mine/mine_top_bcg.png': drawing(
    390,
    330,
    <>
      <Sky width={390} height={330} colors={['#DCCBFB', '#EFE7FD', '#F7F7F9']} />
      <Peaks width={390} height={330} color="#F7F7F9" opacity={0.8} />
    </>,
    'cut',
  ),
  'assets/mine/mine_skin_icon.png': icon(Shirt),
  'assets/mine/checkin.png': drawing(
    84,
    26,
    <>
      <rect width="84" height="26" rx="13" fill="#fff" />
      <Emoji src={die} x={16} y={13} size={18} />
      <SvgText x={52} y={13} size={13} color="#191919" weight={600}>
        大富翁
      </SvgText>
    </>,
  ),
  'assets/mine/checked.png': drawing(
    84,
    26,
    <>
      <rect width="84" height="26" rx="13" fill="#fff" opacity=".75" />
      <Check x="11" y="6.5" size={13} color="#6E6E6E" strokeWidth={2.5} />
      <SvgText x={52} y={13} size={13} color="#6E6E6E" weight={600}>
        大富翁
      </SvgText>
    </>,
  ),

  'assets/mine/auction/auction_bidding.png': auction(Gavel),
  'assets/mine/auction/auction_bidder.png': auction(Trophy),
  'assets/mine/auction/auction_not_bidder.png': auction(CircleX),
  'assets/mine/auction/auction_cancel.png': drawing(30, 30, <Undo2 x="2.5" y="2.5" size={25} strokeWidth={1.6} />),
  'assets/mine/auction/auction_favorite.png': auction(Heart),
  'assets/mine/auction/copy_icon.png': icon(Copy, { size: 13, color: '#9E9E9E', strokeWidth: 2 }),

  'assets/mine/share_order/comment_grid_icon.png': icon(LayoutGrid, { size: 20 }),
  'assets/mine/share_order/comment_list_icon.png': icon(Rows3, { size: 20 }),
  'assets/mine/share_order/image_upload_icon.png': icon(ImagePlus, { color: '#9E9E9E' }),

  'assets/mine/recharge_center/purse.png': drawing(36, 36, <Emoji src={purse} x={18} y={18} size={36} />),
} satisfies ArtTable
