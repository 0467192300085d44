import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { WhenReconnected } from '~/ui/state/hooks/useReconnected'

/** A picture as data: its own size, and what is on it, in SVG. */
export interface Drawing {
  width: number
  height: number
  content: ReactNode
  /** How the picture fills a box of another shape: shown whole (the default), cut to fill it, or stretched. */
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
  /** The icon's colour; when left out, that of the text around it (`currentColor`). */
  color?: string
  fill?: string
  strokeWidth?: number
}

export const icon = (Icon: LucideIcon, { size = 24, color, fill = 'none', strokeWidth = 1.75 }: IconLook = {}) =>
  drawing(size, size, <Icon size={size} color={color} fill={fill} strokeWidth={strokeWidth} />)

interface EmojiProps {
  /** The address of the emoji's imported `.webp`. */
  src: string
  /** Where the middle of the emoji lies. */
  x: number
  y: number
  size: number
  /** How far the emoji is turned clockwise, in degrees. */
  turn?: number
  opacity?: number
}

/** Draws an emoji. If its picture doesn't arrive, its place stays empty, and the picture is asked for again once the network is back. */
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

interface GradientProps {
  /** The colours of the gradient, evenly spread. */
  colors: string[]
  /** The direction of the gradient: downwards when left out. */
  to?: 'bottom' | 'right' | 'corner'
  children: (paint: string) => ReactNode
}

/** A gradient to fill shapes with. Each has an id of its own, since browsers don't paint a gradient that is defined on a covered page. */
export function Gradient({ colors, to = 'bottom', children }: GradientProps) {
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
