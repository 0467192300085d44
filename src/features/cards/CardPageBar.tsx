import type { ReactNode } from 'react'
import type { CardPageInfo } from '~/api/content/pages'
import { TitleBar } from '~/ui/layout/TitleBar'
import { CardBackground } from './parts/CardBackground'

interface CardPageBarProps {
  /** The bar is white and empty until this is known. */
  info?: CardPageInfo
  actions?: ReactNode
}

export function CardPageBar({ info, actions }: CardPageBarProps) {
  const { bar_bg, bar_color, icon_mode, page_mode, fixed_bg_img } = info?.conf ?? {}
  const isCustom = page_mode === 'custom'
  return (
    <div
      className={`relative overflow-hidden bg-white transition-colors ${icon_mode === 'white' ? 'text-white' : ''}`}
      style={{ backgroundColor: bar_bg }}
    >
      <meta name="theme-color" content={bar_bg ?? '#ffffff'} />
      {/* The picture may contain the title, so it ends with the row of buttons: below that, the title bar may say that the
          app is offline. */}
      {isCustom && (
        <CardBackground
          className="top-[calc(env(safe-area-inset-top)+44px)] bottom-auto w-full -translate-y-full"
          imageUrl={fixed_bg_img}
        />
      )}
      <TitleBar
        background=""
        title={
          info?.title && (
            <span className={isCustom ? 'sr-only' : ''} style={{ color: bar_color }}>
              {info.title}
            </span>
          )
        }
        actions={actions}
      />
    </div>
  )
}
