import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { skinStore } from '~/stores/appearance/skins'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface SkinHeaderProps {
  /** Which page: the home, sites, cart or user's own tab. `top` is for lists of items and searches. */
  part: 'index' | 'site' | 'cart' | 'my' | 'top'
  /** Shown if the skin has no picture. */
  children?: ReactNode
}

const position = 'pointer-events-none absolute inset-x-0 top-0 -z-1 w-full'

/** Visible only where the page's content has no background. */
export const SkinHeader = observer(function SkinHeader({ part, children = null }: SkinHeaderProps) {
  const { current, default: usual } = remoteConfig.config?.home_header_skin_info ?? {}
  const band = part === 'index' && (current?.img || usual?.img)
  const picture = <RetryNetworkImage imageUrl={skinStore.current.config[part]} className={position} fallback={children} />
  if (!band) return picture
  return (
    <RetryNetworkImage
      imageUrl={band}
      className={`${position} h-[calc(env(safe-area-inset-top)+54px)] object-cover object-bottom`}
      fallback={picture}
    />
  )
})
