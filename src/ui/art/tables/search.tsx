import engineer from '@lobehub/fluent-emoji-3d/assets/1f9d1-200d-1f4bb.webp'
import sweat from '@lobehub/fluent-emoji-3d/assets/1f97a.webp'
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { BellPlus, Footprints, Gavel, type LucideIcon, MessageSquareWarning } from 'lucide-react'
import { floating, SvgText } from '../badges'
import { type ArtTable, drawing } from '../drawing'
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

  'assets/search/auction/site_yahoo_auction_icon.png': floatingIcon(Gavel),

  'assets/search/subscribe/subscribe_success_icon.png': scene({
    things: [
      [bell, 116, 92, 100],
      [sparkles, 184, 50, 44],
    ],
  }),
  'assets/search/subscribe/subscribe_fail_icon.png': scene({ things: [[sweat, 120, 92, 100]] }),

  'assets/search/feedback/search_feedback_wx_bg_avatar.png': scene({
    things: [
      [engineer, 116, 92, 104],
      [sparkles, 184, 50, 44],
    ],
  }),
} satisfies ArtTable
