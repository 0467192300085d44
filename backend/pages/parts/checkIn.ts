import { drawingUrl } from '../../pictures/urls.ts'
import { webPageLink } from './cards.ts'
import type { CardData } from './page.ts'

const picture = (part: string) => drawingUrl(`day-${part}`)

/** The app loads its days separately. */
export const dailyCheckIn: CardData = {
  type: 'sign',
  conf: {
    sign_activity_id: '1',
    container_bg_img: picture('ground'),
    container_bg_img_ratio: 1.95,
    title_img: picture('title'),
    title_img_height: 40,
    title_img_ratio: 4.16,
    period_text: '连签7天领礼券',
    rule_text: '活动规则',
    rule_action: webPageLink('/Help/checkIn'),
    btn_before_text: '签到领积分',
    btn_before_bg: '#191919',
    btn_after_text: '今日已签到',
    btn_after_bg: '#ffffff',
    btn_after_color: '#6e6e6e',
    day_count: 7,
    day_placeholder_img: picture('any'),
    day_img_width: 80,
    day_img_ratio: 0.8125,
    day_label_size: 24,
    day_label_color_before: '#191919',
    day_label_color_after: '#6e6e6e',
  },
}
