import { ChevronLeft } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { observeVisibility } from '~/device/observeVisibility'
import { layers } from '~/navigation/layers'
import { PageHeading } from '~/navigation/PageHeading'
import { OfflineBackground, OfflineBanner, OfflineSpacer } from '~/ui/state/OfflineBanner'

interface TitleBarProps {
  title?: ReactNode
  /** Names the page for screen readers if it has no `title`, or none yet. */
  hiddenTitle?: string
  /** By default, the back button closes the page. `null`: no such button. */
  onBack?: (() => void) | null
  actions?: ReactNode
  leading?: ReactNode
  background?: string
  /** The bar covers the start of the page, and gets its colour when the page is scrolled (`data-scrolled`). */
  transparent?: boolean
  /** For a transparent bar over a picture: its icons have a light background until the picture has scrolled away. */
  onPicture?: boolean
  className?: string
  children?: ReactNode
}

export function TitleBar({
  title,
  hiddenTitle,
  onBack = layers.back,
  actions,
  leading,
  background = 'bg-white',
  transparent,
  onPicture,
  className = '',
  children,
}: TitleBarProps) {
  const start = useRef<HTMLElement>(null)
  const [scrolled, setScrolled] = useState(false)
  useEffect(() => {
    if (!start.current) return
    return observeVisibility(start.current, ({ isIntersecting }) => setScrolled(!isIntersecting))
  }, [])
  const isClear = transparent && !scrolled
  return (
    <>
      {transparent && <i ref={start} className={`pointer-events-none ${onPicture ? '-mb-250 h-250' : '-mb-60 h-60'}`} />}
      <header
        className={`title-bar group/bar sticky top-0 z-10 shrink-0 transition-colors duration-200 ${transparent ? 'h-0' : ''} ${onPicture ? iconsOnPicture : ''} ${className}`}
        data-scrolled={scrolled || undefined}
      >
        <div className={`relative isolate transition-colors duration-200 ${isClear ? '' : background}`}>
          {isClear && onBack && <OfflineBackground background={background} />}
          <div className="grid grid-cols-[minmax(max-content,1fr)_minmax(0,auto)_minmax(max-content,1fr)] items-center pt-[env(safe-area-inset-top)]">
            <div className="flex h-44 min-w-44">
              {onBack && <BackButton onBack={onBack} />}
              {leading}
            </div>
            {(title || hiddenTitle) && (
              <PageHeading className={title ? 'truncate text-center font-semibold text-16' : 'sr-only'}>
                {title || hiddenTitle}
              </PageHeading>
            )}
            <div className="col-start-3 flex min-w-44 justify-end pr-3">{actions}</div>
          </div>
          {children && <div className={isClear ? 'invisible' : ''}>{children}</div>}
          {/* Pages without a back button are the app's tabs, where the banner is above the tab bar. */}
          {onBack && <OfflineBanner />}
        </div>
      </header>
      {transparent && onBack && <OfflineSpacer />}
    </>
  )
}

const iconsOnPicture =
  '[&_button_svg]:size-36 [&_button_svg]:rounded-full [&_button_svg]:p-8 not-data-scrolled:[&_button_svg]:bg-white/85'

export const BackButton = ({ onBack = layers.back }: { onBack?: () => void }) => (
  <TitleBarButton ariaLabel="返回" onClick={() => onBack()}>
    <ChevronLeft size={24} />
  </TitleBarButton>
)

export const TitleBarButton = ({
  ariaLabel,
  onClick,
  children,
}: {
  ariaLabel?: string
  onClick: () => void
  children: ReactNode
}) => (
  <button
    className="flex h-44 min-w-44 items-center justify-center px-12 text-14 transition-opacity active:opacity-50"
    aria-label={ariaLabel}
    onClick={() => onClick()}
  >
    {children}
  </button>
)
