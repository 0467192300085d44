import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { skinStore } from '~/stores/appearance/skins'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface SkinHeaderProps {
  /** The picture of the home tab, the sites tab, the cart or the user's own tab; `top` is for lists of goods and searches. */
  part: 'index' | 'site' | 'cart' | 'my' | 'top'
  /** Stands in where the skin has no picture. */
  children?: ReactNode
}

const place = 'pointer-events-none absolute inset-x-0 top-0 -z-1 w-full'

/** The picture of the app's skin at the top of a page. It lies behind the page's content, and shows where that has no ground. */
export const SkinHeader = observer(function SkinHeader({ part, children = null }: SkinHeaderProps) {
  const { current, default: usual } = remoteConfig.config?.home_header_skin_info ?? {}
  const band = part === 'index' && (current?.img || usual?.img)
  const picture = <RetryNetworkImage imageUrl={skinStore.current.config[part]} className={place} fallback={children} />
  if (!band) return picture
  return (
    <RetryNetworkImage
      imageUrl={band}
      className={`${place} h-[calc(env(safe-area-inset-top)+54px)] object-cover object-bottom`}
      fallback={picture}
    />
  )
})
