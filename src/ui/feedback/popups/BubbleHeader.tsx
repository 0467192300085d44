import type { ReactNode } from 'react'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface BubbleHeaderProps {
  picture?: string
  siteKey?: string
  title?: string
  children?: ReactNode
}

export const BubbleHeader = ({ picture, siteKey, title, children }: BubbleHeaderProps) => (
  <header className="relative flex shrink-0 items-center gap-12 rounded-t-12 bg-grape p-18 text-white">
    <span className="size-66 shrink-0 overflow-hidden rounded-6 bg-white">
      {picture ? (
        <RetryNetworkImage imageUrl={picture} siteKey={siteKey} className="size-66 object-contain" />
      ) : (
        <Art name="logo-default" className="size-66 p-6" />
      )}
    </span>
    <div className="min-w-0">
      <h2 className="line-clamp-2 font-medium text-15">{title}</h2>
      {children}
    </div>
    <i className="absolute top-full left-18 border-8 border-transparent border-t-grape" />
  </header>
)
