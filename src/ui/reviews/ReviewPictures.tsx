import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export const ReviewPictures = ({ urls }: { urls: string[] }) =>
  urls.length > 0 && (
    <div className="mt-10 grid grid-cols-3 gap-6">
      {urls.slice(0, 3).map((url, index) => {
        const total = index === 2 && urls.length > 3 && `共${urls.length}张`
        return (
          <button
            key={`${index} ${url}`}
            className="relative aspect-square overflow-hidden rounded-12"
            aria-label={`第${index + 1}张图片${total ? `，${total}` : ''}`}
            onClick={(event) => {
              event.stopPropagation()
              openImageViewer({ images: urls, index })
            }}
          >
            <RetryNetworkImage imageUrl={url} className="size-full" />
            {total && (
              <span className="absolute right-6 bottom-6 rounded-full bg-black/50 px-7 text-12 text-white leading-18">
                {total}
              </span>
            )}
          </button>
        )
      })}
    </div>
  )
