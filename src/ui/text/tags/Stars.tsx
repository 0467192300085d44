import type { CSSProperties } from 'react'

interface StarsProps {
  score: number
  /** The number of stars. `null`: only as many as the score fills. */
  total?: number | null
  size?: number
  gap?: number
  /** Fills the last star exactly to the score. By default, any fraction counts as half a star. */
  exact?: boolean
  /** Called with the index of the tapped star, counted from 0. */
  onChange?: (index: number) => void
}

const shape =
  'url(\'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" preserveAspectRatio="xMinYMid"><path d="M12 1.8l3.1 6.4 7 1-5.1 4.9 1.2 7-6.2-3.3-6.2 3.3 1.2-7L1.9 9.2l7-1z" stroke="black" stroke-width="1.4" stroke-linejoin="round"/></svg>\')'

export function Stars({ score, total = 5, size = 14, gap = 2, exact, onChange }: StarsProps) {
  const count = total ?? Math.ceil(score)
  const width = count * (size + gap) - gap
  if (!(count > 0)) return null
  const step = size + gap
  const style: CSSProperties = {
    width,
    height: size,
    mask: `${shape} 0 0 / ${step}px ${size}px repeat-x`,
    background: `linear-gradient(to right, #ffb800 ${filledWidth(Math.min(score, count), size, step, exact)}px, var(--color-line) 0)`,
  }
  const stars = <span className="block shrink-0" role="img" aria-label={`${score}分`} style={style} />
  if (!onChange) return stars
  return (
    <span className="relative">
      {stars}
      <span className="absolute -inset-y-10 flex" style={{ left: -gap / 2, right: -gap / 2 }}>
        {Array.from({ length: count }, (_, index) => (
          <button key={index} className="flex-1" aria-label={`${index + 1}分`} onClick={() => onChange(index)} />
        ))}
      </span>
    </span>
  )
}

/** The coloured width of a row of stars, in pixels. The stars begin `step` pixels apart. */
export function filledWidth(score: number, size: number, step: number, exact?: boolean) {
  const whole = Math.max(0, Math.floor(score))
  const rest = Math.max(0, score - whole)
  return whole * step + (exact ? rest : rest && 0.5) * size
}
