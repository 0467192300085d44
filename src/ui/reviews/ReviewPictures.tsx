import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export const ReviewPictures = ({ addresses }: { addresses: string[] }) =>
  addresses.length > 0 && (
    <div className="mt-10 grid grid-cols-3 gap-6">
      {addresses.slice(0, 3).map((address, index) => {
        const total = index === 2 && addresses.length > 3 && `共${addresses.length}张`
        return (
          <button
            key={`${index} ${address}`}
            className="relative aspect-square overflow-hidden rounded-12"
            aria-label={`第${index + 1}张图片${total ? `，${total}` : ''}`}
            onClick={(event) => {
              event.stopPropagation()
              openImageViewer({ images: addresses, index })
            }}
          >
            <RetryNetworkImage imageUrl={address} className="size-full" />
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
