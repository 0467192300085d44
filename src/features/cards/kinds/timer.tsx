import { parseTime } from '~/api/client/chinaTime'
import { jsonToDouble, jsonToString, type RecordOf, withDefault } from '~/api/client/read'
import { openActionLink } from '~/navigation/links'
import { cardKind, noList } from '../card'
import { CardBackground } from '../parts/CardBackground'
import { color, fontSize, itemRecord, paddings, ratio, spacing, tolerantConf } from '../parts/readers'
import { cardTapGuard } from '../parts/tap'
import { designTextSize, designUnits, paddingStyle, screenWidth } from '../parts/units'
import { timeBlocks } from '../timer/timeBlocks'

const wordSize = withDefault(fontSize, 24)

function fontWeight(json: unknown) {
  const hundreds = Math.trunc(jsonToDouble(json) / 100)
  return hundreds >= 1 && hundreds <= 9 ? hundreds * 100 : 500
}

const conf = itemRecord({
  action: jsonToString,
  bg_color: color,
  bg_img: jsonToString,
  scale: ratio,
  ...paddings,
  text_align: jsonToString,
  font_weight: fontWeight,
  text_first: jsonToString,
  text_first_color: color,
  text_first_font_size: wordSize,
  text_second: jsonToString,
  text_second_color: color,
  text_second_font_size: wordSize,
  time_block_color: color,
  time_block_bg_color: color,
  time_block_font_font_weight: fontWeight,
  time_block_font_size: wordSize,
  time_block_padding: withDefault(spacing, 0),
  time_block_radius: withDefault(spacing, 0),
  time_unit_color: color,
  time_unit_font_size: wordSize,
  time_end_at: jsonToString,
  /** "v1": days are counted apart from hours. */
  hide_day: jsonToString,
  /** "show": the card stays when the time is over. */
  auto_hidden: jsonToString,
})
type Conf = RecordOf<typeof conf>

const alignments: Record<string, string> = {
  left: 'content-start items-baseline justify-start',
  right: 'content-start items-baseline justify-end',
}

export default cardKind(tolerantConf(conf), noList, function TimerCard({ card }) {
  const { conf } = card
  const time = timeBlocks(parseTime(conf.time_end_at), {
    hasDays: conf.hide_day === 'v1',
    staysAtEnd: conf.auto_hidden === 'show',
  })
  return (
    time && (
      <button
        className="relative block w-full text-grape leading-[1.5] tabular-nums"
        style={{ backgroundColor: conf.bg_color, fontWeight: conf.font_weight }}
        onClick={() => cardTapGuard(card) && openActionLink(conf.action)}
      >
        <CardBackground imageUrl={conf.bg_img} />
        <div
          // The snapshot of the last visit would begin with an outdated time.
          className={`relative flex flex-wrap snapshot:invisible ${alignments[conf.text_align] ?? 'items-center justify-center'}`}
          style={{
            minHeight: conf.scale ? `calc(${screenWidth} / ${conf.scale})` : 30,
            ...paddingStyle(conf),
          }}
        >
          <Words text={conf.text_first} color={conf.text_first_color} size={conf.text_first_font_size} />
          {time.days && <Digits conf={conf} digits={time.days} unit="天" />}
          {time.clock.map((digits, index) => (
            <Digits key={index} conf={conf} digits={digits} unit={index < 2 ? ':' : ''} />
          ))}
          <Words text={conf.text_second} color={conf.text_second_color} size={conf.text_second_font_size} />
        </div>
      </button>
    )
  )
})

const Words = ({ text, color, size }: { text: string; color?: string; size: number }) => (
  <span className="whitespace-pre-wrap" style={{ color, fontSize: designTextSize(size) }}>
    {text}
  </span>
)

const Digits = ({ conf, digits, unit }: { conf: Conf; digits: string; unit: string }) => (
  <>
    <span
      className={`mx-3 ${conf.time_block_bg_color || conf.bg_color || conf.bg_img ? 'text-white' : ''}`}
      style={{
        color: conf.time_block_color,
        backgroundColor: conf.time_block_bg_color,
        borderRadius: designUnits(conf.time_block_radius),
        paddingInline: designUnits(conf.time_block_padding),
        fontSize: designTextSize(conf.time_block_font_size),
        fontWeight: conf.time_block_font_font_weight,
      }}
    >
      {digits}
    </span>
    <Words text={unit} color={conf.time_unit_color} size={conf.time_unit_font_size} />
  </>
)
