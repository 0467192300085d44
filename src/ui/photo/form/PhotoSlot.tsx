import { ImagePlus, X } from 'lucide-react'
import { announce } from '~/ui/feedback/feedback'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { openImageViewer } from '../openers'

interface PhotoSlotProps {
  /** The kind of photo, such as 截图. */
  name: string
  url?: string
  onAdd: () => unknown
  onRemove: () => unknown
}

export const PhotoSlot = ({ name, url, onAdd, onRemove }: PhotoSlotProps) =>
  url ? (
    <SentPhoto url={url} name={name} onOpen={() => openImageViewer({ images: [url] })} onRemove={onRemove} />
  ) : (
    <AddPhoto name={`上传${name}`} onAdd={onAdd} />
  )

interface SentPhotoProps {
  url: string
  name: string
  onOpen: () => unknown
  onRemove: () => unknown
}

export const SentPhoto = ({ url, name, onOpen, onRemove }: SentPhotoProps) => (
  <figure className="relative size-84 shrink-0">
    <button className="block overflow-hidden rounded-12" aria-label={`查看${name}`} onClick={() => onOpen()}>
      <RetryNetworkImage imageUrl={url} className="size-84 [-webkit-touch-callout:none]" />
    </button>
    <button
      className="absolute top-0 right-0 grid size-40 place-items-start justify-end p-5"
      aria-label={`删除${name}`}
      onClick={() => {
        onRemove()
        announce('已删除')
      }}
    >
      <X className="rounded-full bg-black/60 p-3 text-white" size={19} strokeWidth={2.5} />
    </button>
  </figure>
)

interface AddPhotoProps {
  name: string
  /** For a row without photos: the button fills it and shows its name. */
  wide?: boolean
  onAdd: () => unknown
}

export const AddPhoto = ({ name, wide, onAdd }: AddPhotoProps) => (
  <button
    className={`flex h-84 shrink-0 items-center justify-center gap-8 rounded-12 bg-mist text-14 text-slate active:bg-line ${wide ? 'w-full' : 'w-84'}`}
    aria-label={name}
    onClick={() => onAdd()}
  >
    <ImagePlus size={24} strokeWidth={1.5} aria-hidden />
    {wide && name}
  </button>
)
