import { jsonToString, withDefault } from '~/api/client/read'
import { parseFontWeight } from '~/ui/text/format'
import { cardKind, noList } from '../card'
import { fontSize, itemRecord, spacing, strictColor, strictConf, strictText } from '../parts/readers'
import { textSize } from '../parts/units'

const alignments = ['left', 'start', 'right', 'end', 'center'] as const
const inset = withDefault(spacing, 30)

export default cardKind(
  strictConf(
    itemRecord({
      text: strictText,
      align: (json) => alignments.find((alignment) => alignment === jsonToString(json).toLowerCase()),
      color: strictColor,
      bg_color: strictColor,
      font_size: withDefault(fontSize, 26),
      font_weight: parseFontWeight,
      padding_left: inset,
      padding_right: inset,
    }),
  ),
  noList,
  ({ card: { conf } }) => (
    <p
      className="whitespace-pre-line wrap-anywhere leading-[1.6]"
      style={{
        textAlign: conf.align,
        color: conf.color,
        backgroundColor: conf.bg_color,
        fontSize: textSize(conf.font_size / 2),
        fontWeight: conf.font_weight,
        paddingLeft: conf.padding_left / 2,
        paddingRight: conf.padding_right / 2,
      }}
    >
      {conf.text}
    </p>
  ),
)
