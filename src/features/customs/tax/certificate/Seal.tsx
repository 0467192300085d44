import { useId } from 'react'

/** The length of the text around the seal. In any font, the text fills the whole ring. */
const around = 2 * Math.PI * 45 - 3

export const Seal = ({ children, className = '' }: { children: string; className?: string }) => {
  const ring = useId()
  return (
    <svg
      viewBox="0 0 120 120"
      className={`size-112 fill-none stroke-green text-green mix-blend-multiply ${className}`}
      role="img"
      aria-label={children}
    >
      <g transform="rotate(-14 60 60)">
        <circle cx="60" cy="60" r="57" strokeWidth="2.5" />
        <circle cx="60" cy="60" r="37" strokeWidth="1" />
        <path id={ring} d="M60 105a45 45 0 1 1 .1 0" stroke="none" />
        <g className="fill-green" stroke="none">
          <text fontSize="10" fontWeight="600">
            <textPath href={`#${ring}`} textLength={around} lengthAdjust="spacingAndGlyphs">
              CUSTOMS CLEARED ★ 澄岫市集 ★ 阳光通关 ★
            </textPath>
          </text>
          <rect x="2" y="43" width="116" height="34" rx="5" fill="white" stroke="currentColor" strokeWidth="2.5" />
          <text
            x="60"
            y="61"
            fontSize={children.length > 3 ? 19 : 24}
            fontWeight="700"
            letterSpacing="2"
            textAnchor="middle"
            dominantBaseline="central"
          >
            {children}
          </text>
        </g>
      </g>
    </svg>
  )
}
