import type { ReactNode } from 'react'
import { drawing } from './drawing'

interface SvgTextProps {
  children: string
  x: number
  /** The vertical middle of the text. */
  y: number
  size: number
  color?: string
  weight?: number
}

export const SvgText = ({ children, x, y, size, color = '#191919', weight = 700 }: SvgTextProps) => (
  <text x={x} y={y} dy=".36em" textAnchor="middle" fontSize={size} fontWeight={weight} fill={color}>
    {children}
  </text>
)

export const floating = (face: ReactNode) =>
  drawing(
    45,
    45,
    <>
      <circle cx="22.5" cy="22.5" r="22" fill="#fff" stroke="#E6E6E6" strokeWidth=".75" />
      {face}
    </>,
  )

export const stamp = (text: string) =>
  drawing(
    66,
    66,
    <>
      <circle cx="33" cy="33" r="33" fill="#191919" opacity=".6" />
      <circle cx="33" cy="33" r="29" fill="none" stroke="#fff" strokeWidth=".75" opacity=".7" />
      <SvgText x={33} y={33} size={14} color="#fff" weight={600}>
        {text}
      </SvgText>
    </>,
  )

export const postmark = (text: string) =>
  drawing(
    48,
    48,
    <g transform="rotate(-18 24 24)" fill="none" stroke="#C6C6C6">
      <circle cx="24" cy="24" r="22" strokeWidth="1.5" />
      <circle cx="24" cy="24" r="18.5" strokeWidth=".75" strokeDasharray="2 2" />
      <path d="M3 16h42M3 32h42" stroke="#fff" strokeWidth="3" />
      <rect x="1" y="16" width="46" height="16" rx="3" fill="#fff" strokeWidth="1.5" />
      <g stroke="none">
        <SvgText x={24} y={24} size={11} color="#B0B0B0">
          {text}
        </SvgText>
      </g>
    </g>,
  )
