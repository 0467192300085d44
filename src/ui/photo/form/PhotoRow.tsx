import { useEffect, useRef } from 'react'
import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import { showToastMessage } from '~/ui/feedback/feedback'
import { glideTo } from '~/ui/list/glide'
import { useReorder } from '~/ui/list/useReorder'
import { openImageViewer, pickPhotosFromCameraOrAlbum } from '../openers'
import { sendPhotos } from '../sendPhoto'
import { AddPhoto, SentPhoto } from './PhotoSlot'

interface PhotoRowProps<Photo> {
  photos: readonly Photo[]
  onChange: (photos: Photo[]) => void
  /** 0: none can be added here. */
  max?: number
  /** Says what belongs here while there is nothing. */
  hint?: string
  /** Takes the place of adding photos from the camera and the album. */
  onAdd?: () => unknown
}

/** The photos that a form sends along: to look at, to take out, to add to and, held for a moment, to put in order. */
export function PhotoRow<Photo extends UploadedFile>({
  photos,
  onChange,
  max = 9,
  hint = '添加图片',
  onAdd,
}: PhotoRowProps<Photo>) {
  const { row, lifted, holding, moving } = useReorder(photos, onChange)
  const known = useRef(photos.length)
  useEffect(() => {
    if (photos.length > known.current && row.current) glideTo(row.current, { left: row.current.scrollWidth })
    known.current = photos.length
  }, [photos.length, row])
  const add = async () => {
    const chosen = await pickPhotosFromCameraOrAlbum()
    if (photos.length + chosen.length > max) return showToastMessage(`最多上传${max}张图片`)
    const all = [...photos]
    await sendPhotos(chosen, async (photo) => {
      all.push((await uploadUploadImage(photo)) as Photo)
      onChange([...all])
    })
  }
  return (
    <div {...holding}>
      <div ref={row} className="-mx-15 -my-6 flex select-none gap-8 sideways px-15 py-6" {...moving}>
        {photos.map((photo, index) => (
          <div
            key={photo.key}
            className={`relative shrink-0 rounded-12 transition-transform ${photo === lifted ? 'z-1 scale-110 shadow-float' : ''}`}
          >
            <SentPhoto
              url={photo.url}
              name={`第 ${index + 1} 张图片`}
              onOpen={() => openImageViewer({ images: photos.map(({ url }) => url), index })}
              onRemove={() => onChange(photos.filter((other) => other !== photo))}
            />
          </div>
        ))}
        {photos.length < max && <AddPhoto name={hint} wide={!photos.length} onAdd={onAdd ?? add} />}
      </div>
    </div>
  )
}
