import type { ImageAd } from '~/api/content/imageAds'
import { openActionLink } from '~/navigation/links'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { PageCarousel } from './PageCarousel'

interface AutoRotatingBannerProps {
  items: readonly Partial<ImageAd>[]
  /** Classes for the space around the banner. Without adverts, there is no space either. */
  className?: string
}

export function AutoRotatingBanner({ items, className = '' }: AutoRotatingBannerProps) {
  const adverts = items.filter(({ img }) => img)
  if (!adverts.length) return null
  return (
    <div className={className}>
      <PageCarousel pageCount={adverts.length} autoPlayInterval={4000} className="aspect-[5.390625] rounded-6">
        {(index) => (
          <button
            className="block size-full"
            aria-label={pictureLabel(adverts[index])}
            onClick={() => openActionLink(adverts[index]?.action ?? '')}
          >
            <RetryNetworkImage imageUrl={adverts[index]?.img} className="size-full" />
          </button>
        )}
      </PageCarousel>
    </div>
  )
}
