import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import rabbit from '@lobehub/fluent-emoji-3d/assets/1f430.webp'
import flame from '@lobehub/fluent-emoji-3d/assets/1f525.webp'
import {
  ArrowLeftRight,
  BadgeAlert,
  BadgeCheck,
  Ban,
  ChevronDown,
  ChevronLeft,
  ChevronRight,
  CircleQuestionMark,
  Clock,
  Heart,
  Info,
  Settings,
  UserRound,
  X,
} from 'lucide-react'
import { floating, postmark, ribbon, SvgText, stamp } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, Emoji, Gradient, icon } from '../drawing'

const grey = '#9E9E9E'
const faint = '#CCCCCC'

const closeInRing = drawing(
  34,
  34,
  <>
    <circle cx="17" cy="17" r="16.25" fill="none" stroke="#fff" strokeWidth="1.5" />
    <X x="9" y="9" size={16} color="#fff" strokeWidth={2} />
  </>,
)

const translate = (from: string, to: string, color = '#191919') =>
  floating(
    <>
      <SvgText x={16.5} y={17} size={13} color={grey} weight={600}>
        {from}
      </SvgText>
      <path
        d="M13.5 28.5v1.5a3 3 0 0 0 3 3h2.5m-2-2.5 2.5 2.5-2.5 2.5"
        fill="none"
        stroke={grey}
        strokeWidth="1.25"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <SvgText x={28} y={28} size={16} color={color}>
        {to}
      </SvgText>
    </>,
  )

export default {
  'assets/unknown.png': drawing(
    60,
    60,
    <>
      <circle cx="30" cy="30" r="30" fill="#F3EEFC" />
      <Emoji src={parcel} x={30} y={29} size={36} />
    </>,
  ),
  'assets/image_error.png': drawing(
    60,
    60,
    <>
      <rect width="60" height="60" fill="#F7F7F9" />
      <Emoji src={parcel} x={30} y={30} size={26} opacity={0.45} />
    </>,
    'cut',
  ),
  'assets/avatar_placeholder.png': drawing(
    78,
    78,
    <>
      <Gradient colors={['#F6F0FF', '#DCC9FF']}>{(background) => <circle cx="39" cy="39" r="39" fill={background} />}</Gradient>
      <Emoji src={rabbit} x={39} y={41} size={52} />
    </>,
  ),
  'assets/logo.png': logo(40),

  'assets/arrow_down.png': icon(ChevronDown, { size: 9, strokeWidth: 3 }),
  'assets/arrow_right.png': icon(ChevronRight, { size: 16, color: faint, strokeWidth: 2 }),
  'assets/more_right_arrow.png': icon(ChevronRight, { size: 14, color: grey, strokeWidth: 2 }),
  'assets/nav_back_black.png': icon(ChevronLeft),
  'assets/nav_back_circle.png': drawing(
    30,
    30,
    <>
      <circle cx="15" cy="15" r="15" fill="#191919" opacity=".42" />
      <ChevronLeft x="5" y="5.5" size={19} color="#fff" strokeWidth={2.25} />
    </>,
  ),
  'assets/switch_icon.png': icon(ArrowLeftRight, { size: 15, strokeWidth: 2 }),

  'assets/close_btn_black.png': icon(X, { size: 15, strokeWidth: 2 }),
  'assets/close_btn_flat.png': icon(X, { size: 18, strokeWidth: 2 }),
  'assets/close_circle_white.png': closeInRing,

  'assets/help_icon_white.png': icon(CircleQuestionMark, { size: 14, color: grey, strokeWidth: 2 }),
  'assets/question_mark_circle.png': icon(CircleQuestionMark, { size: 15, color: grey, strokeWidth: 2 }),
  'assets/tip_icon.png': icon(Info, { size: 15, color: '#E58A1A', strokeWidth: 2 }),
  'assets/tip_icon_2.png': icon(Info, { size: 15, color: '#E58A1A', strokeWidth: 2 }),
  'assets/forbid_icon.png': icon(Ban, { size: 12, color: grey, strokeWidth: 2.25 }),
  'assets/mine_settings.png': icon(Settings),
  'assets/search_hot_icon.png': drawing(12, 12, <Emoji src={flame} x={6} y={6} size={12} />),

  'assets/trans_cn2jp.png': translate('中', '日'),
  'assets/trans_jp2cn.png': translate('日', '中'),
  'assets/trans_cn2jp_purple.png': translate('中', '日', '#7700D9'),

  'assets/39_shop_icon.png': drawing(
    70,
    16,
    <>
      <rect width="70" height="16" rx="3" fill="#EA4141" />
      <rect x="1.5" y="1.5" width="20" height="13" rx="2" fill="#fff" />
      <SvgText x={11.5} y={8} size={11} color="#EA4141" weight={800}>
        39
      </SvgText>
      <SvgText x={45.5} y={8} size={10} color="#fff" weight={600}>
        ショップ
      </SvgText>
    </>,
    'stretch',
  ),
  'assets/shortage_watermark.png': stamp('已售罄'),
  'assets/withdrawn_watermark.png': stamp('已下架'),
  'assets/coupon_used_watermark.png': postmark('已使用'),
  'assets/coupon_expired_watermark.png': postmark('已过期'),

  'assets/seller_realname_not_verify_icon.png': ribbon(BadgeAlert, '#D9D9DE', '#6E6E6E'),
  'assets/seller_realname_verified_icon.png': ribbon(BadgeCheck, '#A6EBC9', '#17804E'),
  'assets/seller_sendout_time_icon.png': ribbon(Clock),
  'assets/seller_shop_heart_icon.png': icon(Heart, { size: 12, color: '#EA4141', fill: '#EA4141' }),
  'assets/seller_shop_people_icon.png': icon(UserRound, { size: 12, strokeWidth: 2.25 }),
} satisfies ArtTable
