import { ChevronRight } from 'lucide-react'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { PageCarousel } from './PageCarousel'

interface GoodsPictureCarouselProps {
  pictures: readonly string[]
  siteId?: string | number
  tagText?: string
  onOfficialPurchaseTap?: () => void
  pictureIndex?: number
  onPictureIndex?: (index: number) => void
  onPictureTap?: (index: number) => void
  /** The picture from the list that the user came from. It shows until the first picture has loaded. */
  previewUrl?: string
  className?: string
}

export const GoodsPictureCarousel = ({
  pictures,
  siteId,
  tagText,
  onOfficialPurchaseTap,
  pictureIndex,
  onPictureIndex,
  onPictureTap,
  previewUrl,
  className = 'aspect-square w-full',
}: GoodsPictureCarouselProps) => (
  <PageCarousel
    pageCount={pictures.length}
    page={pictureIndex}
    onPage={onPictureIndex}
    className={className}
    overlay={(index) => (
      <div className="pointer-events-none absolute inset-0">
        <div className="absolute inset-x-15 bottom-15 flex flex-col items-end gap-10">
          {onOfficialPurchaseTap && (
            <button
              className="pointer-events-auto tap-margin-0/6 flex h-28 max-w-full items-center rounded-full bg-ink/80 px-12 text-13 text-white"
              onClick={onOfficialPurchaseTap}
            >
              <span className="truncate">该商品支持官方代购</span>
              <span className="ml-3 flex shrink-0 items-center text-yellow">
                查看详情
                <ChevronRight className="-mr-4 size-16" strokeWidth={1.5} />
              </span>
            </button>
          )}
          <span className="min-w-46 rounded-full bg-black/40 px-6 text-center text-12 text-white leading-16">
            {index + 1}/{pictures.length}
          </span>
        </div>
        {tagText && (
          <div className="-left-1 absolute bottom-9 flex h-32 max-w-3/4 items-center rounded-r-full border border-white bg-red pr-15 pl-12 text-14 text-white">
            <span className="truncate">{tagText}</span>
          </div>
        )}
      </div>
    )}
  >
    {(index) => {
      const picture = <RetryNetworkImage imageUrl={pictures[index]} siteKey={siteId} className="size-full object-contain" />
      const previewStyle =
        index === 0 && previewUrl ? { background: `url(${JSON.stringify(previewUrl)}) center / contain no-repeat` } : undefined
      if (!onPictureTap) return picture
      return (
        <button
          // Hides the picture from the list once the photo has loaded, since their shapes may differ.
          className="block size-full has-[[data-shown]]:bg-none!"
          style={previewStyle}
          onClick={() => onPictureTap(index)}
          aria-label={`第${index + 1}张图片`}
        >
          {picture}
        </button>
      )
    }}
  </PageCarousel>
)
