import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { WhenReconnected } from '~/ui/state/hooks/useReconnected'

export interface Drawing {
  width: number
  height: number
  content: ReactNode
  /** How the picture fills a box of another shape: `whole` (the default), `cut` at the edges, or distorted by `stretch`. */
  fit?: 'whole' | 'cut' | 'stretch'
}

export type ArtTable = Record<string, Drawing>

export const drawing = (width: number, height: number, content: ReactNode, fit?: Drawing['fit']): Drawing => ({
  width,
  height,
  content,
  fit,
})

interface IconLook {
  size?: number
  /** By default, `currentColor`. */
  color?: string
  fill?: string
  strokeWidth?: number
}

export const icon = (Icon: LucideIcon, { size = 24, color, fill = 'none', strokeWidth = 1.75 }: IconLook = {}) =>
  drawing(size, size, <Icon size={size} color={color} fill={fill} strokeWidth={strokeWidth} />)

interface EmojiProps {
  src: string
  /** The middle of the emoji. */
  x: number
  y: number
  size: number
  /** Rotation in degrees, clockwise. */
  rotation?: number
  opacity?: number
}

/** If the picture fails to load, its place stays empty until the phone is online again. */
export function Emoji({ src, x, y, size, rotation = 0, opacity }: EmojiProps) {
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
      transform={rotation ? `rotate(${rotation} ${x} ${y})` : undefined}
      onError={() => setMissing(src)}
    />
  )
}

interface GradientProps {
  colors: readonly string[]
  to?: 'bottom' | 'right' | 'corner'
  children: (paint: string) => ReactNode
}

/** Each has its own id, since browsers don't paint gradients of a covered page. */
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
