import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Words } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, Emoji } from '../drawing'
import { Peaks, Sky } from '../landscape'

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
  'assets/login/login_page_red/left_mask.png': drawing(90, 180, <path d="M0 0c50 8 90 44 90 92S50 172 0 180z" fill="#F26BA6" />),
  'assets/login/login_page_red/bottom_mask.png': drawing(
    390,
    150,
    <Peaks width={390} height={150} color="#F58AB9" opacity={0.7} />,
    'stretch',
  ),
} satisfies ArtTable
