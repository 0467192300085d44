import { History } from 'lucide-react'
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { UploadedFile } from '~/api/content/upload'
import { UserFacingError } from '~/device/UserFacingError'
import { pickGalleryImages } from './choose'
import { PhotoChooser } from './form/PhotoChooser'
import { PhotoRow } from './form/PhotoRow'
import { PhotoSlot } from './form/PhotoSlot'
import { markPicture } from './markPicture'
import { cropImage, drawOnPhoto, openImageViewer } from './openers'
import { downloadPicture } from './savePicture'
import { addPhotos, sendPhoto } from './sendPhoto'

const goods = ['1f4f7', '231a', '1f45f', '1f3ae'].map((code) => `/picture/${code}.svg`)

const Try = ({ name, act }: { name: string; act: () => unknown }) => (
  <button className="mr-9 mb-9 h-40 rounded-full bg-mist px-15" onClick={act}>
    {name}
  </button>
)

const sent = observable.array<{ name: string; size: number; url: string }>()
const upload = async (photo: Blob) => {
  const name = photo instanceof File ? photo.name : ''
  sent.unshift({ name, size: photo.size, url: URL.createObjectURL(photo) })
}

const Sent = observer(function Sent() {
  return sent.map(({ name, size, url }) => (
    <figure key={url} className="mb-9 text-12">
      <img className="max-h-160" src={url} alt="" />
      {name} {size}
    </figure>
  ))
})

const uploaded = goods.map((url) => ({ key: url, url }))

function Row({ first = [], isFixed }: { first?: UploadedFile[]; isFixed?: boolean }) {
  const [photos, setPhotos] = useState(first)
  const upload = async (photo: File) => ({ key: photo.name, url: URL.createObjectURL(photo) })
  const add = async () => setPhotos([...photos, ...(await addPhotos({ currentCount: photos.length, max: 9, upload }))])
  return <PhotoRow photos={photos} onChange={setPhotos} onAdd={isFixed ? undefined : add} max={9} />
}

function Chooser() {
  const [index, setIndex] = useState(0)
  return (
    <>
      <PhotoChooser photos={goods} index={index} onIndex={setIndex} />
      <Try
        name="markPicture"
        act={async () => {
          const marked = await markPicture(goods[index] as string)
          if (marked) await openImageViewer({ images: [marked.url] })
        }}
      />
    </>
  )
}

export default {
  'PhotoRow: empty': <Row />,
  'PhotoRow: to add to, and to put in order': <Row first={uploaded} />,
  'PhotoRow: only to take out': <Row first={uploaded} isFixed />,
  PhotoSlot: (
    <div className="flex gap-8">
      <PhotoSlot name="截图" onAdd={() => {}} onRemove={() => {}} />
      <PhotoSlot name="截图" url={goods[0]} onAdd={() => {}} onRemove={() => {}} />
    </div>
  ),
  'PhotoChooser, markPicture: what is meant, drawn on a picture': <Chooser />,
  openImageViewerPage: (
    <>
      <Try name="four pictures" act={() => openImageViewer({ images: goods, index: 1 })} />
      <Try name="one that is not there" act={() => openImageViewer({ images: ['/picture/none.svg'] })} />
      <Try name="in memory" act={async () => openImageViewer({ images: [await downloadPicture(goods[0] as string)] })} />
    </>
  ),
  'sendPhoto: to the back end': (
    <>
      <Try name="as it is" act={() => sendPhoto({ upload })} />
      <Try name="cropped and marked" act={() => sendPhoto({ crop: true, watermark: true, upload })} />
      <Try name="drawn on" act={() => sendPhoto({ draw: true, upload })} />
      <Try
        name="with another source"
        act={() =>
          sendPhoto({
            extraItems: [{ label: '搜索图片历史', icon: History, act: () => openImageViewer({ images: goods }) }],
            upload,
          })
        }
      />
      <Try name="refused" act={() => sendPhoto({ upload: () => Promise.reject(new UserFacingError('上传失败')) })} />
      <Try name="several" act={async () => (await pickGalleryImages()).map(upload)} />
    </>
  ),
  'sendPhoto, drawOnPhoto, cropImage: a picture of the network': (
    <>
      <Try name="cropped" act={async () => sendPhoto({ photo: await downloadPicture(goods[0] as string), crop: true, upload })} />
      <Try name="drawn on" act={async () => drawOnPhoto({ photo: await downloadPicture(goods[0] as string) })} />
      <Try name="crop page" act={async () => cropImage({ photo: await downloadPicture(goods[0] as string) })} />
    </>
  ),
  sent: <Sent />,
}
