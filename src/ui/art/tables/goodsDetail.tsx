import gem from '@lobehub/fluent-emoji-3d/assets/1f48e.webp'
import glass from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import { Baby, BadgeCheck, Link2, Mars, Venus } from 'lucide-react'
import type { ReactNode } from 'react'
import { type ArtTable, drawing, Emoji, icon } from '../drawing'
import { Peaks, Sky } from '../landscape'

const share = (color: string, face: ReactNode) =>
  drawing(
    45,
    45,
    <>
      <circle cx="22.5" cy="22.5" r="22.5" fill={color} />
      {face}
    </>,
  )

export const goodsDetail = {
  authenticate: icon(BadgeCheck, { size: 14, color: '#fff', strokeWidth: 2 }),

  goods_detail_size_male_icon: icon(Mars, { size: 13, color: '#609FF9', strokeWidth: 2.25 }),
  goods_detail_size_female_icon: icon(Venus, { size: 13, color: '#FD5E8F', strokeWidth: 2.25 }),
  goods_detail_size_child_icon: icon(Baby, { size: 13, color: '#E58A1A', strokeWidth: 2.25 }),
  'chat_ diamond_icon': drawing(18, 18, <Emoji src={gem} x={9} y={9} size={17} />),

  no_goods_suggest_bcg: drawing(
    345,
    102,
    <>
      <Sky width={345} height={102} colors={['#8E34EE', '#6400C4']} />
      <Peaks width={345} height={102} color="#fff" opacity={0.12} />
      <Emoji src={glass} x={286} y={58} size={62} opacity={0.9} />
    </>,
    'cut',
  ),
  unfreeze_top_bcg: drawing(
    390,
    140,
    <>
      <Sky width={390} height={140} colors={['#E9DDFF', '#FFFFFF']} />
      <Peaks width={390} height={140} color="#fff" opacity={0.8} />
    </>,
    'cut',
  ),

  share_icon_wechat_friend: share(
    '#2DC100',
    <g fill="#fff">
      <path d="M18.5 12c-5.3 0-9.5 3.5-9.5 7.9 0 2.5 1.4 4.7 3.5 6.1l-.9 2.8 3.3-1.7c1.1.4 2.3.6 3.6.6h.7a7 7 0 0 1-.3-2c0-4.2 3.9-7.5 8.7-7.5h.5c-.9-3.6-4.8-6.2-9.6-6.2z" />
      <path d="M36 25.6c0-3.7-3.7-6.7-8.1-6.7s-8.1 3-8.1 6.7 3.6 6.7 8.1 6.7c1 0 2-.2 2.9-.4l2.7 1.4-.7-2.3c2-1.2 3.2-3.2 3.2-5.4z" />
      <g fill="#2DC100">
        <circle cx="15.3" cy="17.8" r="1.3" />
        <circle cx="21.8" cy="17.8" r="1.3" />
        <circle cx="25.2" cy="24" r="1.1" />
        <circle cx="30.7" cy="24" r="1.1" />
      </g>
    </g>,
  ),
  share_icon_qq: share(
    '#35A7F2',
    <g>
      <path
        d="M22.5 9.5c-5 0-8.2 3.6-8.2 8.7 0 1.3.1 1.7-.4 2.7-1.4 2.4-3 4.6-2.6 7.3.2 1 1.2.7 2.6-1.1.4 1.5 1.1 2.8 2.2 3.9-1.3.5-2 1.2-2 2.1 0 1.4 2 2 4.3 2 1.8 0 3.2-.4 4.1-1.1.9.7 2.3 1.1 4.1 1.1 2.3 0 4.3-.6 4.3-2 0-.9-.7-1.6-2-2.1 1.1-1.1 1.8-2.4 2.2-3.9 1.4 1.8 2.4 2.1 2.6 1.1.4-2.7-1.2-4.9-2.6-7.3-.5-1-.4-1.4-.4-2.7 0-5.1-3.2-8.7-8.2-8.7z"
        fill="#fff"
      />
      <path d="M15 22.3c4.8 2 10.2 2 15 0" fill="none" stroke="#EA4141" strokeWidth="2.6" strokeLinecap="round" />
      <circle cx="19.8" cy="16.2" r="1.5" fill="#191919" />
      <circle cx="25.2" cy="16.2" r="1.5" fill="#191919" />
    </g>,
  ),
  share_icon_copy: share('#F1E6FF', <Link2 x="11" y="11" size={23} color="#7700D9" strokeWidth={2} />),
} satisfies ArtTable
