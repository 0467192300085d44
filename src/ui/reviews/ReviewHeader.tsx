import type { ReactNode } from 'react'
import { Avatar } from '~/ui/picture/Avatar'
import { Stars } from '~/ui/text/tags/Stars'

interface ReviewHeaderProps {
  avatar: string
  name: string
  /** The buyer's score, up to 5. 0: none. */
  score: number
  time: string
  children?: ReactNode
}

export const ReviewHeader = ({ avatar, name, score, time, children }: ReviewHeaderProps) => (
  <header className="flex items-center gap-9">
    <Avatar imageUrl={avatar} className="size-42" />
    <div className="min-w-0 flex-1">
      <p className="flex flex-wrap items-center gap-x-6 gap-y-2 font-medium text-14">
        <span className="line-clamp-2">{name}</span>
        {children}
      </p>
      {score > 0 && (
        <p className="mt-4 flex items-center gap-6 font-digit text-12 text-slate leading-none">
          <Stars score={score} total={null} size={12} gap={3} />
          {score.toFixed(1)}
        </p>
      )}
    </div>
    <time className="self-start text-12 text-slate leading-20">{time}</time>
  </header>
)
