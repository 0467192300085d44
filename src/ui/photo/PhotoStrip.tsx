import { X } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import { Art } from '~/ui/art/Art'
import { showToastMessage } from '~/ui/feedback/feedback'
import { glideTo } from '~/ui/list/glide'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { openImageViewer, pickPhotosFromCameraOrAlbum } from './openers'
import { sendPhotos } from './sendPhoto'

interface PhotoStripProps {
  photos: readonly UploadedFile[]
  onChange: (photos: UploadedFile[]) => void
  max?: number
  /** Says what belongs here while there is nothing. */
  hint?: string
  /** Takes the place of adding photos from the camera and the album. */
  onAdd?: () => unknown
}

/** The photos that a form sends along: to look at, to take out, and to add to. */
export function PhotoStrip({ photos, onChange, max = 9, hint = '添加图片', onAdd }: PhotoStripProps) {
  const strip = useRef<HTMLDivElement>(null)
  const known = useRef(photos.length)
  useEffect(() => {
    if (photos.length > known.current && strip.current) glideTo(strip.current, { left: strip.current.scrollWidth })
    known.current = photos.length
  }, [photos.length])
  const add = async () => {
    const chosen = await pickPhotosFromCameraOrAlbum()
    if (photos.length + chosen.length > max) showToastMessage(`最多上传${max}张图片`)
    const all = [...photos]
    await sendPhotos(chosen.slice(0, max - photos.length), async (photo) => {
      all.push(await uploadUploadImage(photo))
      onChange([...all])
    })
  }
  return (
    <div ref={strip} className="flex gap-9 sideways *:shrink-0">
      {photos.map((photo, index) => (
        <figure key={photo.key} className="relative">
          <button
            className="block"
            aria-label={`第 ${index + 1} 张图片`}
            onClick={() => openImageViewer({ images: photos.map(({ url }) => url), index })}
          >
            <RetryNetworkImage imageUrl={photo.url} className="size-90 rounded-6" />
          </button>
          <button
            className="absolute top-0 right-0 grid size-40 place-items-start justify-end p-4"
            aria-label={`删除第 ${index + 1} 张图片`}
            onClick={() => onChange(photos.filter((other) => other !== photo))}
          >
            <X className="rounded-full bg-black/60 p-3 text-white" size={19} strokeWidth={2.5} />
          </button>
        </figure>
      ))}
      {photos.length < max && (
        <button
          className={`grid h-90 place-content-center justify-items-center gap-6 rounded-6 bg-mist text-13 text-slate active:bg-line ${photos.length ? 'w-90' : 'w-full'}`}
          aria-label={hint}
          onClick={() => (onAdd ?? add)()}
        >
          <Art name="assets/mine/share_order/image_upload_icon.png" />
          {!photos.length && hint}
        </button>
      )}
    </div>
  )
}
