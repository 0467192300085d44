import { useState } from 'react'
import type { PostImage } from '~/api/posts/posts'
import { PageCarousel } from '~/ui/carousel/PageCarousel'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { addOssWatermark } from '~/ui/text/url'

/** The first picture decides how high all of them are, within limits. The section below covers their lower edge. */
export const PostPictures = ({ images }: { images: PostImage[] }) => {
  const [page, setPage] = useState(0)
  const urls = images.map(({ image }) => addOssWatermark(image))
  return (
    <PageCarousel
      pageCount={images.length}
      page={page}
      onPage={setPage}
      className={`w-full shrink-0 bg-white ${shapeOf(images[0])}`}
      overlay={(index) => (
        <span className="pointer-events-none absolute right-15 bottom-28 min-w-46 rounded-full bg-black/50 px-9 text-center text-12 text-white leading-21 tabular-nums">
          {index + 1} / {images.length}
        </span>
      )}
    >
      {(index) => (
        <button
          className="block size-full"
          aria-label={`第${index + 1}张图片`}
          onClick={() => openImageViewer({ images: urls, index, onView: setPage })}
        >
          <RetryNetworkImage imageUrl={urls[index]} className="size-full object-contain" />
        </button>
      )}
    </PageCarousel>
  )
}

function shapeOf({ width = 0, height = 0 }: Partial<PostImage> = {}) {
  const ratio = width > 0 && height > 0 ? width / height : 1
  return ratio <= 3 / 4 ? 'aspect-3/4' : ratio >= 4 / 3 ? 'aspect-4/3' : 'aspect-square'
}
