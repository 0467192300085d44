import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import hammer from '@lobehub/fluent-emoji-3d/assets/1f528.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Words } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, Emoji, Fade } from '../drawing'
import { Peaks, Sky } from '../landscape'

/** What the service does, one thing beside the other. */
const Services = ({ y, ink, ground }: { y: number; ink: string; ground: string }) =>
  [
    { src: bags, name: '代买' },
    { src: hammer, name: '代拍' },
    { src: parcel, name: '合箱寄回' },
  ].map(({ src, name }, index) => {
    const x = 68 + index * 112
    return (
      <g key={name}>
        <rect x={x - 48} y={y} width="96" height="104" rx="12" fill={ground} />
        <Emoji src={src} x={x} y={y + 42} size={52} />
        <Words x={x} y={y + 86} size={13} color={ink} weight={600}>
          {name}
        </Words>
      </g>
    )
  })

export default {
  'assets/login/login_popup_v3/ad_bcg.png': drawing(
    319,
    220,
    <>
      <Sky width={319} height={220} colors={['#7D16E0', '#B07BF3']} />
      <Peaks width={319} height={220} color="#fff" opacity={0.2} sun={[236, 74, 44, '#FFE900']} />
      <Words x={98} y={54} size={26} color="#fff" weight={800}>
        新人见面礼
      </Words>
      <Words x={98} y={84} size={13} color="#EBDDFF" weight={500}>
        日本好物，一站带回家
      </Words>
      <Emoji src={ticket} x={58} y={132} size={54} turn={-14} />
      <Emoji src={bags} x={236} y={104} size={104} />
      <Emoji src={gift} x={142} y={136} size={62} turn={6} />
      <Emoji src={sparkles} x={292} y={48} size={26} />
    </>,
    'cut',
  ),
  'assets/login/login_popup_v2/login_bcg.png': drawing(
    319,
    420,
    <Sky width={319} height={420} colors={['#F0E6FF', '#FFFFFF', '#FFFFFF']} radius={16} />,
    'stretch',
  ),

  'assets/login/login_page_yellow/app_logo.png': logo(24),
  'assets/login/login_page_yellow/coin.png': drawing(
    64,
    72,
    <>
      <Emoji src={coin} x={34} y={38} size={56} turn={16} />
      <Emoji src={sparkles} x={12} y={12} size={20} />
    </>,
  ),
  'assets/login/login_page_yellow/top_bcg.png': drawing(
    390,
    150,
    <>
      <circle cx="330" cy="40" r="72" fill="#FFF799" />
      <circle cx="26" cy="12" r="54" fill="#FFF799" opacity=".7" />
      <Emoji src={ticket} x={58} y={92} size={50} turn={-16} />
      <Emoji src={bags} x={324} y={84} size={78} turn={6} />
      <Words x={184} y={68} size={26} weight={800}>
        新人福利
      </Words>
      <Words x={184} y={98} size={13} weight={500}>
        登录就能领
      </Words>
    </>,
  ),
  'assets/login/login_page_yellow/coupon.png': drawing(
    360,
    222,
    <>
      <Sky width={360} height={222} colors={['#FFFCE0', '#FFFFFF']} />
      <Words x={180} y={40} size={20} weight={800}>
        淘遍日本好物
      </Words>
      <Words x={180} y={66} size={13} color="#6E6E6E" weight={500}>
        您来挑，其余交给我们
      </Words>
      <Services y={94} ink="#191919" ground="#FFF7B0" />
    </>,
    'cut',
  ),
  'assets/login/login_page_yellow/left_mask.png': drawing(
    90,
    180,
    <path d="M0 0c50 8 90 44 90 92S50 172 0 180z" fill="#FFF799" />,
  ),
  'assets/login/login_page_yellow/right_mask.png': drawing(
    120,
    210,
    <path d="M120 0C54 10 0 50 0 108s54 92 120 102z" fill="#FFF799" />,
  ),

  'assets/login/login_page_red/app_logo.png': logo(28, { ink: '#fff' }),
  'assets/login/login_page_red/coupon.png': drawing(
    390,
    312,
    <>
      <Sky width={390} height={312} colors={['#FFB3CF', '#F77BAC', '#EA498C']} />
      <Peaks width={390} height={312} color="#fff" opacity={0.28} sun={[272, 132, 70, '#FFE900']} />
      <Fade colors={['#EA498C00', '#EA498C']}>{(dusk) => <rect y="192" width="390" height="120" fill={dusk} />}</Fade>
      <Words x={104} y={98} size={30} color="#fff" weight={800}>
        新人福利
      </Words>
      <Words x={104} y={134} size={14} color="#fff" weight={500}>
        登录就能领
      </Words>
      <Emoji src={ticket} x={84} y={212} size={76} turn={-14} />
      <Emoji src={bags} x={276} y={182} size={150} />
      <Emoji src={gift} x={172} y={228} size={84} turn={6} />
      <Emoji src={sparkles} x={352} y={84} size={32} />
    </>,
    'cut',
  ),
  'assets/login/login_page_red/left_mask.png': drawing(90, 180, <path d="M0 0c50 8 90 44 90 92S50 172 0 180z" fill="#F26BA6" />),
  'assets/login/login_page_red/bottom_mask.png': drawing(
    390,
    150,
    <Peaks width={390} height={150} color="#F58AB9" opacity={0.7} />,
    'stretch',
  ),
} satisfies ArtTable
