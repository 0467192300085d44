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

export const mine = {
  mine_top_bcg: drawing(
    390,
    330,
    <>
      <Sky width={390} height={330} colors={['#DCCBFB', '#EFE7FD', '#F7F7F9']} />
      <Peaks width={390} height={330} color="#F7F7F9" opacity={0.8} />
    </>,
    'cut',
  ),
  mine_skin_icon: icon(Shirt),
  checkin: drawing(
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
  checked: drawing(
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

  auction_bidding: auction(Gavel),
  auction_bidder: auction(Trophy),
  auction_not_bidder: auction(CircleX),
  auction_cancel: drawing(30, 30, <Undo2 x="2.5" y="2.5" size={25} strokeWidth={1.6} />),
  auction_favorite: auction(Heart),
  copy_icon: icon(Copy, { size: 13, color: '#9E9E9E', strokeWidth: 2 }),

  comment_grid_icon: icon(LayoutGrid, { size: 20 }),
  comment_list_icon: icon(Rows3, { size: 20 }),
  image_upload_icon: icon(ImagePlus, { color: '#9E9E9E' }),

  purse: drawing(36, 36, <Emoji src={purse} x={18} y={18} size={36} />),
} satisfies ArtTable
