import type { CSSProperties, ReactNode } from 'react'

const tones = {
  plain: 'bg-mist text-ink',
  good: 'bg-mint text-green',
  warning: 'bg-cream text-amber',
}

interface TagProps {
  /** `good`: free, saved or guaranteed. `warning`: rare or urgent. */
  tone?: keyof typeof tones
  className?: string
  style?: CSSProperties
  children: ReactNode
}

export const Tag = ({ tone = 'plain', className = '', style, children }: TagProps) => (
  <span
    className={`inline-flex min-h-22 max-w-full items-center gap-3 rounded-6 px-7 py-2 text-12 leading-16 ${tones[tone]} ${className}`}
    style={style}
  >
    {children}
  </span>
)
