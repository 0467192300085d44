import { Emoji } from '~/ui/art/drawing'
import { Peaks } from '~/ui/art/landscape'

const backgrounds = {
  lilac: 'from-[#d9bdff] to-[#eddfff]',
  yellow: 'from-[#ffea00] to-[#fff6a8]',
  pink: 'from-[#ff94bd] to-[#ffd3e3]',
}

/** An emoji in a picture that is 190 wide and 150 high. */
interface PlacedEmoji {
  src: string
  x: number
  y: number
  size: number
  rotation?: number
}

interface WelcomeProps {
  background: keyof typeof backgrounds
  title: string
  text: string
  emojis: PlacedEmoji[]
  /** Whether the emojis are below the words instead of at their right. */
  isTall?: boolean
  /** The classes for the padding, and for the height without it. */
  className: string
}

export const Welcome = ({ background, title, text, emojis, isTall, className }: WelcomeProps) => (
  <header
    className={`relative box-content flex shrink-0 overflow-hidden bg-linear-to-b transition-[height] duration-200 low:h-auto low:min-h-68 motion-reduce:transition-none ${isTall ? 'flex-col low:flex-row low:items-center' : 'items-center'} ${backgrounds[background]} ${className}`}
  >
    <svg className="absolute inset-0 size-full" viewBox="0 0 390 172" preserveAspectRatio="none" aria-hidden>
      <Peaks width={390} height={172} color="#fff" />
    </svg>
    <div className="relative shrink-0">
      <h2 className="font-semibold text-24 leading-32 low:text-18 low:leading-24">{title}</h2>
      <p className="mt-2 text-14">{text}</p>
    </div>
    <svg
      className="relative h-full min-h-0 min-w-0 flex-1 low:h-68"
      viewBox="0 0 190 150"
      preserveAspectRatio="xMaxYMid"
      aria-hidden
    >
      {emojis.map(({ src, x, y, size, rotation }) => (
        <g key={src}>
          <ellipse className="blur-[2px]" cx={x} cy={y + size * 0.45} rx={size * 0.4} ry={size * 0.04} opacity=".2" />
          <Emoji src={src} x={x} y={y} size={size} rotation={rotation} />
        </g>
      ))}
    </svg>
  </header>
)
