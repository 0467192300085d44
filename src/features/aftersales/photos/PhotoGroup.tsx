import type { ReactNode } from 'react'
import { ofNoPiece, type PhotoGroup, unboxingRecord } from '~/api/aftersales/photos'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { blankPicture, sampleLine } from '~/ui/state/samples'
import { Tag } from '~/ui/text/tags/Tag'

export const sampleRecord = unboxingRecord({
  order_goods_info: sampleLine,
  pic_list: [
    {
      title: '开箱照片',
      type: '1',
      piece: '1',
      pic_list: [1, 2].map((id) => ({ id, text: '商品正面', img: blankPicture, update_at: '12-28 08:12' })),
    },
  ],
})

interface GroupOfPhotosProps {
  group: PhotoGroup
  children: (photo: PhotoGroup['pic_list'][number]) => ReactNode
}

export const GroupOfPhotos = ({ group: { title, type, piece, pic_list }, children }: GroupOfPhotosProps) => (
  <>
    <h2 className="flex min-h-24 items-center gap-8 font-semibold text-16 empty:hidden">
      {type !== ofNoPiece && <Tag className="shrink-0 font-medium">商品{piece}</Tag>}
      {title}
    </h2>
    <ul className="mt-12 grid grid-cols-2 gap-x-12 gap-y-15">{pic_list.map(children)}</ul>
  </>
)

interface WarehousePhotoProps {
  img: string
  name: string
  isChosen?: boolean
}

export const WarehousePhoto = ({ img, name, isChosen }: WarehousePhotoProps) =>
  img ? (
    <button
      className="relative block aspect-[166/221] w-full overflow-hidden rounded-12 after:rounded-12 after:ring-ink after:ring-inset active:opacity-80 data-checked:after:absolute data-checked:after:inset-0 data-checked:after:ring-2"
      data-checked={isChosen || undefined}
      aria-label={`查看${name}`}
      onClick={() => openImageViewer({ images: [img] })}
    >
      <RetryNetworkImage imageUrl={img} className="size-full" />
    </button>
  ) : (
    <p className="grid aspect-[166/221] place-items-center rounded-12 bg-mist text-13 text-slate">尚未拍摄</p>
  )
