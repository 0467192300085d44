import { useId } from 'react'
import type { Box } from './holes'

interface SpotlightProps {
  holes: Box[]
  isRound?: boolean
}

export function Spotlight({ holes, isRound }: SpotlightProps) {
  const id = useId()
  return (
    <svg className="absolute size-full" aria-hidden="true">
      <mask id={id}>
        <rect width="100%" height="100%" fill="#fff" />
        {holes.map(({ left, top, right, bottom }, index) => (
          <rect key={index} x={left} y={top} width={right - left} height={bottom - top} rx={isRound ? (bottom - top) / 2 : 12} />
        ))}
      </mask>
      <rect width="100%" height="100%" opacity=".8" mask={`url(#${id})`} />
    </svg>
  )
}
