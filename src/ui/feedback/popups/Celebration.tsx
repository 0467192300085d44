import type { CSSProperties, ReactNode } from 'react'
import { Button } from '~/ui/input/Button'
import { ClosePopupButton } from './ClosePopupButton'
import './celebration.css'

interface CelebrationProps {
  title: string
  prize?: ReactNode
  /** Delay in milliseconds before the prize is revealed, while another animation plays. */
  delay?: number
  confirmText: string
  onConfirm: () => unknown
  onClose?: () => void
  children: ReactNode
}

export const Celebration = ({ title, prize, delay = 0, confirmText, onConfirm, onClose, children }: CelebrationProps) => (
  <div
    className="relative flex min-h-0 w-[min(100vw-30px,314px)] flex-col items-center py-15"
    style={{ '--after': `${delay}ms` } as CSSProperties}
  >
    <CelebrationRays />
    <h2 className="celebration-words relative font-bold text-30 text-[#ffe9a8] leading-40 tracking-wider">{title}</h2>
    <section
      className={`celebration-card relative flex min-h-0 w-full flex-col items-center rounded-16 bg-white px-20 pb-20 text-center ${prize ? 'mt-66' : 'mt-15 pt-24'}`}
    >
      {prize && <div className="celebration-prize relative -mt-56 shrink-0">{prize}</div>}
      <div className="celebration-words whole-words min-h-0 w-full overflow-y-auto">{children}</div>
      <Button size="large" className="celebration-words mt-20 w-full" onClick={onConfirm}>
        {confirmText}
      </Button>
    </section>
    {onClose && (
      <div className="celebration-words relative mt-20">
        <ClosePopupButton onClick={onClose} />
      </div>
    )}
  </div>
)

export const CelebrationRays = () => (
  <div className="pointer-events-none absolute inset-0" aria-hidden>
    {/* The rays have their own box, since browsers rotate a box without repainting it, but not an SVG. */}
    <i className="celebration-rays">
      <svg viewBox="-1 -1 2 2" role="presentation">
        <defs>
          <radialGradient id="celebration-light" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1">
            <stop offset=".3" stopColor="#ffdd78" stopOpacity=".5" />
            <stop offset="1" stopColor="#ffdd78" stopOpacity="0" />
          </radialGradient>
        </defs>
        <path d={rays} fill="url(#celebration-light)" />
      </svg>
    </i>
    {confetti.map((style, index) => (
      <i key={index} className="celebration-confetti" style={style} />
    ))}
  </div>
)

const point = (degrees: number) => [Math.cos, Math.sin].map((of) => of((degrees / 180) * Math.PI).toFixed(3)).join(' ')
const rays = Array.from({ length: 15 }, (_, index) => `M0 0L${point(index * 24)}L${point(index * 24 + 9)}Z`).join('')

const colours = ['#ffd23f', '#ff6b5e', '#3fc7b8', '#7a7cf0', '#ff9ec2', '#fff']
const confetti = Array.from({ length: 18 }, (_, index) => {
  const angle = index * 2.4
  const distance = 120 + ((index * 47) % 90)
  return {
    '--x': `${Math.round(Math.cos(angle) * distance)}px`,
    '--y': `${Math.round(Math.sin(angle) * distance - 90)}px`,
    '--turn': `${((index * 97) % 720) - 360}deg`,
    background: colours[index % colours.length],
  } as CSSProperties
})
