import { observer } from 'mobx-react-lite'
import { type CSSProperties, memo, useEffect, useRef } from 'react'
import type { DiceField } from '~/api/activities/diceBoard'
import type { DiceTheme } from '~/api/activities/diceTheme'
import { parseHexColor } from '~/api/client/color'
import { scrollerOf } from '~/ui/list/Scroller'
import { smoothScrollToMiddle } from '~/ui/list/smoothScroll'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { DiceBoard } from '../DiceBoard'
import './board.css'
import { at, boardHeight, middleOf, onBoard } from './boardLayout'
import { Piece } from './Piece'
import { Scenery } from './Scenery'

interface BoardProps {
  fields: ReadonlyMap<string, DiceField>
  theme?: DiceTheme
  game: DiceBoard
}

export const Board = ({ fields, theme, game }: BoardProps) => (
  <div className="@container shrink-0">
    <div className="relative" style={{ height: onBoard(boardHeight(fields.size)) }}>
      {!theme?.decoration?.list.length && <Scenery height={boardHeight(fields.size)} />}
      <Fields fields={fields} theme={theme} game={game} />
      <ScrollTarget count={fields.size} game={game} />
      <Piece count={fields.size} game={game} />
      <Decoration theme={theme} />
    </div>
  </div>
)

const Fields = observer(function Fields({ fields, theme, game }: BoardProps) {
  return Array.from({ length: fields.size }, (_, number) => (
    <Field
      key={number}
      number={number}
      count={fields.size}
      field={fields.get(String(number))}
      theme={theme}
      isPassed={number <= game.position}
    />
  ))
})

interface FieldProps {
  number: number
  count: number
  field?: DiceField
  theme?: DiceTheme
  isPassed: boolean
}

const Field = memo(function Field({ number, count, field, theme, isPassed }: FieldProps) {
  const { info, reward } = field?.detail ?? {}
  const isNormal = field?.key_id === 'normal'
  const kind = number === count - 1 ? 'goal' : isNormal || !info ? undefined : 'prize'
  return (
    <div
      className="dice-field"
      style={{ ...at(middleOf(number, count)), ...lookOf(number, theme) }}
      data-passed={isPassed || undefined}
      data-kind={kind}
    >
      <div>
        <span>
          {info?.image && <img src={info.image} alt={info.name} />}
          {isNormal && reward?.pop_image ? (
            <img src={reward.pop_image} alt="" className="dice-mark" />
          ) : (
            Number(reward?.score) > 0 && <b>+{reward?.score}</b>
          )}
        </span>
      </div>
    </div>
  )
})

function lookOf(number: number, theme?: DiceTheme) {
  const { bg, bgColor, options = [], specials = [] } = theme?.cell ?? {}
  const special = specials.find(({ index }) => index === number)?.bg ?? ''
  const picture = options.find(({ uid }) => uid === special)?.url || bg
  const colour = parseHexColor(bgColor)
  return {
    ...(picture && {
      '--face': `url(${JSON.stringify(picture)})`,
      '--side': colour ?? '#faafa3',
      '--word': 'var(--color-amber)',
    }),
    ...(colour && { '--pressed': colour }),
  } as CSSProperties
}

const ScrollTarget = observer(function ScrollTarget({ count, game }: { count: number; game: DiceBoard }) {
  const marker = useRef<HTMLElement>(null)
  const { looksAt } = game
  useEffect(() => {
    const scroller = scrollerOf(marker.current)
    if (scroller && marker.current) smoothScrollToMiddle(scroller, marker.current)
  }, [looksAt])
  return <i ref={marker} className="absolute" style={at(middleOf(looksAt, count))} />
})

const Decoration = ({ theme }: { theme?: DiceTheme }) => {
  const { options = [], list = [] } = theme?.decoration ?? {}
  return list.map(({ img, left, top, ratio }, index) => {
    const { url, width = 0, height = 0 } = options.findLast(({ uid }) => uid === img) ?? {}
    // If a picture's size isn't sent, it is drawn in its own size.
    const size =
      width && height
        ? { width: onBoard(width * ratio), height: onBoard(height * ratio) }
        : { width: 'max-content', scale: ratio }
    return (
      <span
        key={index}
        className="pointer-events-none absolute origin-top-left"
        style={{ ...at({ x: left, y: top + 20 }), ...size }}
      >
        <RetryNetworkImage imageUrl={url} className="size-full bg-transparent! object-contain" />
      </span>
    )
  })
}
