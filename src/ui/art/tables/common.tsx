import console from '@lobehub/fluent-emoji-3d/assets/1f3ae.webp'
import camera from '@lobehub/fluent-emoji-3d/assets/1f4f7.webp'
import doll from '@lobehub/fluent-emoji-3d/assets/1f9f8.webp'
import bag from '@lobehub/fluent-emoji-3d/assets/1f45c.webp'
import gun from '@lobehub/fluent-emoji-3d/assets/1f52b.webp'
import rabbit from '@lobehub/fluent-emoji-3d/assets/1f430.webp'
import shirt from '@lobehub/fluent-emoji-3d/assets/1f455.webp'
import skirt from '@lobehub/fluent-emoji-3d/assets/1f457.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import watch from '@lobehub/fluent-emoji-3d/assets/231a.webp'
import { Camera, type LucideIcon, Package, Settings, ShieldCheck, ShoppingBasket, Truck, UserRoundX, Wallet } from 'lucide-react'
import { floating, postmark, SvgText, stamp } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, Emoji, Gradient, icon } from '../drawing'
import { Peaks } from '../landscape'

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

const sticker = (Icon: LucideIcon, shape: string) =>
  drawing(
    30,
    30,
    <>
      <path d={shape} fill="#fff" transform="translate(2 2) scale(1.083)" />
      <Icon x="2" y="2" size={26} color="#191919" strokeWidth={1.6} />
    </>,
  )

const goods = (src: string) => drawing(24, 24, <Emoji src={src} x={12} y={12} size={24} />)

export const common = {
  avatar_placeholder: drawing(
    78,
    78,
    <>
      <Gradient colors={['#F6F0FF', '#DCC9FF']}>{(background) => <circle cx="39" cy="39" r="39" fill={background} />}</Gradient>
      <Emoji src={rabbit} x={39} y={41} size={52} />
    </>,
  ),
  logo: logo(40),

  mine_settings: icon(Settings),

  trans_cn2jp: translate('中', '日'),
  trans_jp2cn: translate('日', '中'),
  trans_cn2jp_purple: translate('中', '日', '#7700D9'),

  '39_shop_icon': drawing(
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
  shortage_watermark: stamp('已售罄'),
  withdrawn_watermark: stamp('已下架'),
  coupon_used_watermark: postmark('已使用'),
  coupon_expired_watermark: postmark('已过期'),

  'logo-default': logo(26, { isShort: true }),
  title_bar_amazonjp: drawing(
    76,
    16,
    <SvgText x={38} y={8} size={14} weight={800}>
      日本亚马逊
    </SvgText>,
  ),

  coin: drawing(36, 36, <Emoji src={coin} x={18} y={18} size={36} />),

  seller_block_icon: icon(UserRoundX),

  safe_guard_icon: icon(ShieldCheck, { size: 14, color: '#609FF9', strokeWidth: 2 }),
  // In the colour of the text around it: white on a coloured tag, dark on white.
  safe_guard_white_icon: icon(ShieldCheck, { size: 14, strokeWidth: 2 }),

  top_bcg: drawing(
    300,
    138,
    <>
      <Gradient colors={['#8E34EE', '#B98BF6']}>
        {(sky) => <path d="M0 138V28a10 10 0 0 1 10-10h280a10 10 0 0 1 10 10v110z" fill={sky} />}
      </Gradient>
      <Peaks width={300} height={138} color="#fff" opacity={0.22} />
      <path d="M0 138v-8c60-14 90 6 150 0s100-14 150-2v10z" fill="#fff" />
      <g transform="translate(94 62)">
        <SvgText x={0} y={0} size={22} color="#fff" weight={800}>
          发现新版本
        </SvgText>
        <SvgText x={-14} y={25} size={12} color="#F1E5FF" weight={500}>
          更快，也更好逛
        </SvgText>
      </g>
      <Emoji src={rocket} x={232} y={56} size={104} />
    </>,
  ),

  wallet: sticker(Wallet, 'M3 5a2 2 0 0 1 2-2h14v4h1a1 1 0 0 1 1 1v12a1 1 0 0 1-1 1H5a2 2 0 0 1-2-2z'),
  gift: sticker(Package, 'm12 2.5 8.5 4.8v9.4L12 21.5l-8.5-4.8V7.3z'),
  truck: sticker(Truck, 'M2 6a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v2h4l4 5v5H2z'),
  hand_bill: sticker(Camera, 'M2 8a2 2 0 0 1 2-2h3l2-2h6l2 2h3a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2z'),
  order_free_buy_icon: sticker(ShoppingBasket, 'M3.5 11h17l-1.6 7.5a2 2 0 0 1-2 1.5H7a2 2 0 0 1-2-1.5z'),

  switch: goods(console),
  squirt_gun: goods(gun),
  doll: goods(doll),
  camera: goods(camera),
  't-shirt': goods(shirt),
  skirt: goods(skirt),
  watch: goods(watch),
  bag: goods(bag),
} satisfies ArtTable
