import { PageCarousel } from '~/ui/carousel/PageCarousel'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface PhotoChooserProps {
  photos: readonly string[]
  siteId?: string
  index: number
  onIndex: (index: number) => void
}

export function PhotoChooser({ photos, siteId, index, onIndex }: PhotoChooserProps) {
  const strip = useScrollToChosen<HTMLDivElement>(index, photos.length)
  return (
    <>
      <PageCarousel
        pageCount={photos.length}
        page={index}
        onPage={onIndex}
        className="aspect-square w-full rounded-12 bg-mist"
        overlay={(page) => (
          <span className="absolute right-12 bottom-12 min-w-46 rounded-full bg-black/40 px-6 text-center text-12 text-white leading-16 tabular-nums">
            {page + 1}/{photos.length}
          </span>
        )}
      >
        {(index) => <RetryNetworkImage imageUrl={photos[index]} siteKey={siteId} className="size-full object-contain" />}
      </PageCarousel>
      <div ref={strip} className="-mx-15 mt-9 flex gap-8 sideways px-15">
        {photos.map((photo, position) => (
          <button
            key={position}
            className="relative shrink-0 overflow-hidden rounded-9 after:absolute after:inset-0 after:rounded-9 after:ring-ink after:ring-inset active:opacity-80 aria-pressed:after:ring-2"
            aria-label={`第${position + 1}张图片`}
            aria-pressed={position === index}
            onClick={() => onIndex(position)}
          >
            <RetryNetworkImage imageUrl={photo} siteKey={siteId} className="size-54" />
          </button>
        ))}
      </div>
    </>
  )
}
