import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { WhenReconnected } from '~/ui/state/moments/useReconnected'

/** A picture as data: its own size, and what is on it, in SVG. */
export interface Drawing {
  width: number
  height: number
  content: ReactNode
  /** How it meets a box of another shape: shown whole (the default), cut to fill it, or stretched. */
  fit?: 'whole' | 'cut' | 'stretch'
}

/** Pictures under their asset names. */
export type ArtTable = Record<string, Drawing>

export const drawing = (width: number, height: number, content: ReactNode, fit?: Drawing['fit']): Drawing => ({
  width,
  height,
  content,
  fit,
})

interface IconLook {
  size?: number
  /** `currentColor` (the text's colour around it) when left out. */
  color?: string
  fill?: string
  strokeWidth?: number
}

export const icon = (Icon: LucideIcon, { size = 24, color, fill = 'none', strokeWidth = 1.75 }: IconLook = {}) =>
  drawing(size, size, <Icon size={size} color={color} fill={fill} strokeWidth={strokeWidth} />)

interface EmojiProps {
  /** The address of the imported `.webp`. */
  src: string
  /** Where its middle lies. */
  x: number
  y: number
  size: number
  /** Degrees, clockwise. */
  turn?: number
  opacity?: number
}

/** One that does not arrive leaves its place empty, and is asked for again once the network is back. */
export function Emoji({ src, x, y, size, turn = 0, opacity }: EmojiProps) {
  const [missing, setMissing] = useState('')
  if (missing === src) return <WhenReconnected act={() => setMissing('')} />
  return (
    <image
      href={src}
      x={x - size / 2}
      y={y - size / 2}
      width={size}
      height={size}
      opacity={opacity}
      transform={turn ? `rotate(${turn} ${x} ${y})` : undefined}
      onError={() => setMissing(src)}
    />
  )
}

interface FadeProps {
  /** From the first to the last, evenly spread. */
  colors: string[]
  /** Where it runs: downwards when left out. */
  to?: 'bottom' | 'right' | 'corner'
  children: (paint: string) => ReactNode
}

/** A gradient to fill shapes with. It has an id of its own, as one on a covered page would not paint. */
export function Fade({ colors, to = 'bottom', children }: FadeProps) {
  const id = useId()
  return (
    <>
      <linearGradient id={id} x2={to === 'bottom' ? 0 : 1} y2={to === 'right' ? 0 : 1}>
        {colors.map((color, index) => {
          const offset = index / (colors.length - 1)
          return <stop key={offset} offset={offset} stopColor={color} />
        })}
      </linearGradient>
      {children(`url(#${id})`)}
    </>
  )
}
