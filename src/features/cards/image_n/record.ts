import { jsonToDoubleOrNone, jsonToString, type Reader, type RecordOf } from '~/api/road/read'
import { itemRecord, strictColor } from '../parts/read'

const alignments = ['center', 'space-between', 'space-around', 'flex-start', 'flex-end'] as const
const alignment: Reader<(typeof alignments)[number]> = (json) => alignments.find((name) => name === json) ?? 'flex-start'

/** Lengths are those of the design, which is 750 wide. */
export const imageNConf = itemRecord({
  version: jsonToString,
  /** "nowrap" puts the pictures of "v3" into one row. */
  wrap: jsonToString,
  /** "v1" shows the titles. */
  need_title: jsonToString,
  /** "double" gives them a second line. */
  name_mode: jsonToString,
  border_color: strictColor,
  bg_color: strictColor,
  bg_img: jsonToString,
  bg_img_scale: jsonToDoubleOrNone,
  content_align: alignment,
  row_gap: jsonToString,
  column_gap: jsonToString,
  padding_left: jsonToDoubleOrNone,
  padding_right: jsonToDoubleOrNone,
  padding_top: jsonToDoubleOrNone,
  padding_bottom: jsonToDoubleOrNone,
})
export type ImageNConf = RecordOf<typeof imageNConf>

export const imageNItem = itemRecord({
  img: jsonToString,
  name: jsonToString,
  color: strictColor,
  action: jsonToString,
  height: jsonToDoubleOrNone,
  item_radius: jsonToString,
  item_scale: jsonToDoubleOrNone,
})
export type ImageNItem = RecordOf<typeof imageNItem>

export interface LayoutProps {
  conf: ImageNConf
  list: ImageNItem[]
  onClick: (item: ImageNItem, index: number) => void
}
