import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

/** The first three pictures, and how many there are. A tap shows them all. */
export const VoicePictures = ({ addresses }: { addresses: string[] }) =>
  addresses.length > 0 && (
    <div className="mt-12 grid grid-cols-[repeat(3,minmax(0,109px))] gap-9">
      {addresses.slice(0, 3).map((address, index) => (
        <button
          key={`${index} ${address}`}
          className="relative aspect-square overflow-hidden rounded-6"
          aria-label={`第${index + 1}张图片`}
          onClick={(event) => {
            event.stopPropagation()
            openImageViewer({ images: addresses, index })
          }}
        >
          <RetryNetworkImage imageUrl={address} className="size-full" />
          {index === 2 && addresses.length > 3 && (
            <span className="absolute right-4 bottom-4 rounded-full bg-black/50 px-6 text-11 text-white leading-18">
              共{addresses.length}张
            </span>
          )}
        </button>
      ))}
    </div>
  )
