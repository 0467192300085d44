import { type ActionLink, openActionLink } from '~/navigation/links'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { whereTo } from '~/ui/text/whereTo'
import { PageCarousel } from './PageCarousel'

interface AutoRotatingBannerProps {
  items: readonly { img?: string; action?: ActionLink }[]
  /** The space around; none without items. */
  className?: string
}

/** A flat strip of adverts that turns every four seconds. */
export const AutoRotatingBanner = ({ items, className = '' }: AutoRotatingBannerProps) =>
  items.length > 0 && (
    <div className={className}>
      <PageCarousel pageCount={items.length} autoPlayInterval={4000} className="aspect-[5.390625] rounded-6">
        {(place) => (
          <button
            className="block size-full"
            aria-label={`广告 ${place + 1}，${whereTo(items[place]?.action)}`}
            onClick={() => openActionLink(items[place]?.action ?? '')}
          >
            <RetryNetworkImage imageUrl={items[place]?.img} className="size-full" />
          </button>
        )}
      </PageCarousel>
    </div>
  )
