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

export const search = {
  seach_translate_tip_btn_jp: language('日'),
  seach_translate_tip_btn_cn: language('中'),

  foot_print_icon: floatingIcon(Footprints),
  search_feedback_icon: floatingIcon(MessageSquareWarning),
  search_subscribe_icon: floatingIcon(BellPlus),

  site_yahoo_auction_icon: floatingIcon(Gavel),

  subscribe_success_icon: scene({
    emojis: [
      [bell, 116, 92, 100],
      [sparkles, 184, 50, 44],
    ],
  }),
  subscribe_fail_icon: scene({ emojis: [[sweat, 120, 92, 100]] }),

  search_feedback_wx_bg_avatar: scene({
    emojis: [
      [engineer, 116, 92, 104],
      [sparkles, 184, 50, 44],
    ],
  }),
} satisfies ArtTable
