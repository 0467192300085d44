import rabbit from '@lobehub/fluent-emoji-3d/assets/1f430.webp'
import { Settings } from 'lucide-react'
import { floating, postmark, SvgText, stamp } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, Emoji, Gradient, icon } from '../drawing'

const grey = '#9E9E9E'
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
  'assets/avatar_placeholder.png': drawing(
    78,
    78,
    <>
      <Gradient colors={['#F6F0FF', '#DCC9FF']}>{(background) => <circle cx="39" cy="39" r="39" fill={background} />}</Gradient>
      <Emoji src={rabbit} x={39} y={41} size={52} />
    </>,
  ),
  'assets/logo.png': logo(40),

  'assets/mine_settings.png': icon(Settings),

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
} satisfies ArtTable
