import { jsonToIntOrNone, jsonToString, type Reader, type RecordOf, withDefault, within } from '~/api/client/read'
import { cardFlag } from '~/api/content/pages'
import type { Card } from '../card'
import { color, itemRecord, ratio, spacing } from '../parts/readers'
import { designUnits } from '../parts/units'

const length = (fallback: number): Reader<string> => {
  const read = withDefault(spacing, fallback)
  return (json) => designUnits(read(json))
}
const colorOr = (fallback: string) => withDefault(color, fallback)

export const signConf = itemRecord({
  sign_activity_id: jsonToString,
  outer_bg_img: jsonToString,
  outer_bg_img_ratio: ratio,
  container_bg_img: jsonToString,
  container_bg_img_ratio: ratio,
  title_img: jsonToString,
  title_img_height: length(50),
  title_img_ratio: ratio,
  period_text: jsonToString,
  period_color: colorOr('#6E6E6E'),
  period_size: length(24),
  rule_text: jsonToString,
  rule_action: jsonToString,
  btn_before_text: jsonToString,
  btn_before_bg: colorOr('#FD163D'),
  btn_before_color: colorOr('#FFFFFF'),
  btn_after_text: jsonToString,
  btn_after_bg: colorOr('#F9CFA3'),
  btn_after_color: colorOr('#FFFFFF'),
  day_align: jsonToString,
  day_count: within(1, 31, jsonToIntOrNone),
  day_placeholder_img: jsonToString,
  day_img_width: length(116),
  day_img_ratio: ratio,
  day_label_size: length(26),
  day_label_color_before: colorOr('#7C1111'),
  day_label_color_after: colorOr('#D08D69'),
})
export type SignConf = RecordOf<typeof signConf>

export const signItem = itemRecord({ signed: cardFlag, title: jsonToString, value: jsonToString })
export type SignCard = Card<SignConf, RecordOf<typeof signItem>>
