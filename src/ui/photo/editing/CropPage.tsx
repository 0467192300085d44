import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import Cropper from 'react-easy-crop'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { withLoading } from '~/ui/feedback/feedback'
import { closeWithError } from '../choose'
import { useObjectUrls } from '../useObjectUrls'
import { type Area, redrawPhoto } from './redraw'

const shapes = { 原图: undefined, '1:1': 1, '3:2': 3 / 2, '4:3': 4 / 3, '16:9': 16 / 9 }

export default observer(function CropPage({ photo, close }: LayerProps<{ photo: File }, File>) {
  const [url] = useObjectUrls([photo])
  const [ownShape, setOwnShape] = useState(1)
  const [shape, setShape] = useState<number>()
  const [position, setPosition] = useState({ x: 0, y: 0 })
  const [zoom, setZoom] = useState(1)
  const [area, setArea] = useState<Area>()
  const isWhole = shape === undefined && zoom === 1
  const finish = async () => {
    const cropped = isWhole ? photo : await withLoading(() => redrawPhoto(photo, { area }))
    if (cropped) close(cropped)
  }
  return (
    <div className="flex min-h-0 flex-1 flex-col bg-black pt-[env(safe-area-inset-top)] pb-[env(safe-area-inset-bottom)] text-white">
      <PageHeading className="shrink-0 py-12 text-center font-semibold text-16 leading-20">裁剪图片</PageHeading>
      <div className="relative min-h-0 flex-1">
        <Cropper
          image={url}
          aspect={shape ?? ownShape}
          crop={position}
          zoom={zoom}
          maxZoom={5}
          onCropChange={setPosition}
          onZoomChange={setZoom}
          onCropAreaChange={(_, pixels) => setArea(pixels)}
          mediaProps={{ onError: () => closeWithError(close) }}
          onMediaLoaded={({ naturalWidth, naturalHeight }) => setOwnShape(naturalWidth / naturalHeight)}
        />
      </div>
      <div className="flex shrink-0 justify-center gap-6 pt-12 text-13">
        {Object.entries(shapes).map(([name, ratio]) => (
          <button
            key={name}
            className={`h-40 px-12 ${ratio === shape ? 'font-semibold text-white' : 'text-white/55'}`}
            aria-pressed={ratio === shape}
            onClick={() => setShape(ratio)}
          >
            {name}
          </button>
        ))}
      </div>
      <footer className="flex shrink-0 justify-between px-5 text-16">
        <button className="h-50 px-15" onClick={() => close()}>
          取消
        </button>
        <button className="h-50 px-15 font-semibold" onClick={finish}>
          确定
        </button>
      </footer>
    </div>
  )
})
