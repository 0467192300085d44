import type { ReactNode } from 'react'

interface TipBubbleProps {
  text: ReactNode | ReactNode[]
  className?: string
}

export const UserGuideTipBubble = ({ text, className = '' }: TipBubbleProps) => (
  <div
    className={`grid gap-10 whitespace-pre-line text-pretty rounded-12 border-6 border-white bg-linear-to-r from-[#d4ff94] to-[#fff673] px-15 py-12 font-medium text-[length:min(var(--text-14),5vw)] leading-[1.5] ${className}`}
  >
    {Array.isArray(text) ? text.map((paragraph, index) => <p key={index}>{paragraph}</p>) : <p>{text}</p>}
  </div>
)

/** Has no `onClick`, since a tap anywhere closes the guide. */
export const UserGuideGotItButton = ({ className = '' }: { className?: string }) => (
  <button className={`mx-auto h-45 w-148 rounded-full bg-yellow font-semibold text-15 ${className}`}>我知道了</button>
)
