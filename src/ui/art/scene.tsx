import type { ReactNode } from 'react'
import { drawing, Emoji, Gradient } from './drawing'

/** An emoji of a scene, by its middle. */
type PlacedEmoji = [src: string, x: number, y: number, size: number]
/** A blank item card, by its middle and its rotation in degrees. */
type Card = [x: number, y: number, turn?: number]

interface SceneProps {
  emojis: PlacedEmoji[]
  cards?: Card[]
  /** Drawn behind the emoji. */
  children?: ReactNode
}

/** The picture of an empty list, a failure or a notice: 240 by 160, with a round light at the back and a low stand in front. */
export const scene = ({ emojis, cards = [], children }: SceneProps) =>
  drawing(
    240,
    160,
    <>
      <Gradient colors={['#FFFFFF', '#FFFFFF4D']}>{(light) => <circle cx="120" cy="68" r="68" fill={light} />}</Gradient>
      <Gradient colors={['#FFFFFF', '#E3E6ED']}>
        {(stand) => (
          <ellipse cx="120" cy="138" rx="90" ry="21.5" fill={stand} className="drop-shadow-[0_4px_6px_rgb(25_25_25/0.05)]" />
        )}
      </Gradient>
      {cards.map((card) => (
        <BlankCard key={card.join()} position={card} />
      ))}
      {children}
      <g className="drop-shadow-[0_5px_4px_rgb(25_25_25/0.14)]">
        {emojis.map(([src, x, y, size]) => (
          <Emoji key={src + x} src={src} x={x} y={y} size={size} />
        ))}
      </g>
    </>,
  )

const BlankCard = ({ position: [x, y, turn = 0] }: { position: Card }) => (
  <g transform={`translate(${x} ${y}) rotate(${turn})`} className="drop-shadow-[0_4px_7px_rgb(25_25_25/0.1)]" fill="#F1F2F5">
    <rect x="-32" y="-42" width="64" height="84" rx="12" fill="white" />
    <rect x="-26" y="-36" width="52" height="52" rx="6" />
    <rect x="-26" y="21" width="52" height="5" rx="2.5" />
    <rect x="-26" y="31" width="31" height="5" rx="2.5" />
  </g>
)
