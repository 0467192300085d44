import engineer from '@lobehub/fluent-emoji-3d/assets/1f9d1-200d-1f4bb.webp'
import sweat from '@lobehub/fluent-emoji-3d/assets/1f97a.webp'
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import {
  BellPlus,
  BrushCleaning,
  ChevronRight,
  Clock,
  Footprints,
  Gavel,
  Heart,
  type LucideIcon,
  MessageSquareWarning,
} from 'lucide-react'
import { floating, SvgText } from '../badges'
import { logo } from '../brand'
import { type ArtTable, drawing, Emoji, icon } from '../drawing'
import { scene } from '../scene'

const floatingIcon = (Icon: LucideIcon) => floating(<Icon x="12" y="12" size={21} color="#191919" strokeWidth={1.75} />)

const language = (name: string) =>
  drawing(
    30,
    22,
    <>
      <rect x=".5" y=".5" width="29" height="21" rx="10.5" fill="#F1E6FF" />
      <SvgText x={15} y={11} size={12} color="#7700D9" weight={600}>
        {name}
      </SvgText>
    </>,
  )

export default {
  'assets/search/seach_translate_tip_btn_jp.png': language('日'),
  'assets/search/seach_translate_tip_btn_cn.png': language('中'),

  'assets/search/foot_print_icon.png': floatingIcon(Footprints),
  'assets/search/search_feedback_icon.png': floatingIcon(MessageSquareWarning),
  'assets/search/search_subscribe_icon.png': floatingIcon(BellPlus),
  'assets/search/subscribe/clear_icon.png': floatingIcon(BrushCleaning),

  'assets/search/search_result_banner_arrow.png': icon(ChevronRight, { size: 15, strokeWidth: 2 }),
  'assets/search/search_result_brand_favorite.png': icon(Heart, { size: 17, color: '#EA4141', fill: '#EA4141' }),
  'assets/search/search_result_brand_unfavorite.png': icon(Heart, { size: 17, color: '#9E9E9E', strokeWidth: 2 }),

  'assets/search/auction/goods_auction_pai_icon.png': icon(Gavel, { size: 14, strokeWidth: 2 }),
  'assets/search/auction/goods_auction_time_icon.png': icon(Clock, { size: 14, strokeWidth: 2 }),
  'assets/search/auction/site_yahoo_auction_icon.png': floatingIcon(Gavel),

  'assets/search/subscribe/subscribe_success_icon.png': scene({
    things: [
      [bell, 116, 92, 100],
      [sparkles, 184, 50, 44],
    ],
  }),
  'assets/search/subscribe/subscribe_fail_icon.png': scene({ things: [[sweat, 120, 92, 100]] }),

  'assets/search/feedback/search_feedback_custom_avatar.png': drawing(28, 28, <Emoji src={engineer} x={14} y={14} size={28} />),
  'assets/search/feedback/search_feedback_wx_bg_avatar.png': scene({
    things: [
      [engineer, 116, 92, 104],
      [sparkles, 184, 50, 44],
    ],
  }),
  'assets/search/feedback/logo_in_feedback.png': logo(26),
} satisfies ArtTable
