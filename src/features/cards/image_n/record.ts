import { jsonToString, type Reader, type RecordOf } from '~/api/client/read'
import { height, itemRecord, paddings, ratio, strictColor } from '../parts/readers'

const alignments = ['center', 'space-between', 'space-around', 'flex-start', 'flex-end'] as const
const alignment: Reader<(typeof alignments)[number]> = (json) => alignments.find((name) => name === json) ?? 'flex-start'

/** The lengths are those of a design that is 750 wide. */
export const imageNConf = itemRecord({
  version: jsonToString,
  /** "nowrap": version "v3" shows its pictures in one row. */
  wrap: jsonToString,
  /** "v1": titles show below the pictures. */
  need_title: jsonToString,
  /** "double": titles have two lines. */
  name_mode: jsonToString,
  border_color: strictColor,
  bg_color: strictColor,
  bg_img: jsonToString,
  bg_img_scale: ratio,
  content_align: alignment,
  row_gap: jsonToString,
  column_gap: jsonToString,
  ...paddings,
})
export type ImageNConf = RecordOf<typeof imageNConf>

export const imageNItem = itemRecord({
  img: jsonToString,
  name: jsonToString,
  color: strictColor,
  action: jsonToString,
  height,
  item_radius: jsonToString,
  item_scale: ratio,
})
export type ImageNItem = RecordOf<typeof imageNItem>

export interface LayoutProps {
  conf: ImageNConf
  list: ImageNItem[]
  onClick: (item: ImageNItem, index: number) => void
}
