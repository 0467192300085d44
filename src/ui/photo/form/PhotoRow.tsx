import { useEffect, useRef } from 'react'
import type { UploadedFile } from '~/api/content/upload'
import { smoothScrollTo } from '~/ui/list/smoothScroll'
import { useReorder } from '~/ui/list/useReorder'
import { imageUrlWithoutProcessQuery } from '~/ui/text/url'
import { openImageViewer } from '../openers'
import { AddPhoto, SentPhoto } from './PhotoSlot'

interface PhotoRowProps<Photo> {
  photos: readonly Photo[]
  onChange: (photos: Photo[]) => void
  onAdd?: () => unknown
  max?: number
  hint?: string
}

export function PhotoRow<Photo extends UploadedFile>({
  photos,
  onChange,
  onAdd,
  max = Number.POSITIVE_INFINITY,
  hint = '添加图片',
}: PhotoRowProps<Photo>) {
  const { row, lifted, containerHandlers, rowHandlers } = useReorder(photos, onChange)
  // A photo without a URL can't be viewed, only removed.
  const viewablePhotos = photos.filter(({ url }) => url)
  const open = (photo: Photo) =>
    photo.url &&
    openImageViewer({
      images: viewablePhotos.map(({ url }) => imageUrlWithoutProcessQuery(url)),
      index: viewablePhotos.indexOf(photo),
    })
  const lastCount = useRef(photos.length)
  useEffect(() => {
    if (photos.length > lastCount.current && row.current) smoothScrollTo(row.current, { left: row.current.scrollWidth })
    lastCount.current = photos.length
  }, [photos.length, row])
  return (
    <div {...containerHandlers}>
      <div ref={row} className="-mx-15 -my-6 flex select-none gap-8 sideways px-15 py-6" {...rowHandlers}>
        {photos.map((photo, index) => (
          <div
            key={photo.key}
            className={`relative shrink-0 rounded-12 transition-transform ${photo === lifted ? 'z-1 scale-110 shadow-float' : ''}`}
          >
            <SentPhoto
              url={photo.url}
              name={`第${index + 1}张图片`}
              onOpen={() => open(photo)}
              onRemove={() => onChange(photos.filter((other) => other !== photo))}
            />
            {index > 0 && (
              <button
                className="not-focus-visible:sr-only absolute inset-x-0 bottom-0 rounded-b-12 bg-black/60 text-12 text-white leading-24"
                onClick={({ currentTarget }) => {
                  onChange(photos.toSpliced(index, 1).toSpliced(index - 1, 0, photo))
                  // A button that moves in the page loses its focus, so this gives it back.
                  setTimeout(() => currentTarget.focus())
                }}
              >
                第{index + 1}张图片前移
              </button>
            )}
          </div>
        ))}
        {onAdd && photos.length < max && <AddPhoto name={hint} wide={!photos.length} onAdd={onAdd} />}
      </div>
    </div>
  )
}
