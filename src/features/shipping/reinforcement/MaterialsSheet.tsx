import { observer } from 'mobx-react-lite'
import type { BufferMaterial } from '~/api/orders/parcel'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { Stepper } from '~/ui/input/Stepper'
import { TextButton } from '~/ui/input/TextButton'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import { PaySum } from '~/ui/layout/PaySum'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { PriceText } from '~/ui/text/price/PriceText'
import { openFullScreenVideoPage } from '~/ui/video/openers'
import { chosenCountOf, type Filling, minCountOf } from './Filling'

export default observer(function MaterialsSheet({ filling, close }: LayerProps<{ filling: Filling }>) {
  const { offer, chosen, pricing } = filling
  return (
    <>
      <SheetTitleBar title="选择加固换箱服务" onClose={close} />
      <div className="px-15">
        {offer?.tip_text && <Notice tone="warning">{offer.tip_text}</Notice>}
        <ul>
          {offer?.materials.map((material) => {
            const chosenMaterial = chosen.find(({ code }) => code === material.code)
            return (
              <Material
                key={material.code}
                material={chosenMaterial ?? material}
                isChosen={Boolean(chosenMaterial)}
                filling={filling}
              />
            )
          })}
        </ul>
      </div>
      <BottomBar>
        <div className={`min-w-min flex-1 transition-opacity ${pricing.isLoading ? 'opacity-50' : ''}`}>
          <PaySum yen={String(offer?.total_fee_jp ?? '-')} size={20} />
        </div>
        <Button variant="secondary" size="large" onClick={filling.clear}>
          清空
        </Button>
        <Button size="large" className="px-36!" onClick={close}>
          确定
        </Button>
      </BottomBar>
    </>
  )
})

interface MaterialProps {
  material: BufferMaterial
  isChosen: boolean
  filling: Filling
}

const Material = ({ material, isChosen, filling }: MaterialProps) => {
  const { name, icon, desc, desc_gray, example, unit_price_jp, price_text, pricing, readonly } = material
  return (
    <li className="relative flex items-start gap-12 border-line py-12 not-first:border-t">
      <button
        className="flex shrink-0 items-center gap-12 static tap-margin-15/0 active:opacity-60"
        aria-label={name}
        aria-pressed={isChosen}
        onClick={() => filling.toggle(material)}
      >
        <ChoiceMark isChosen={isChosen} isFixed={readonly} />
        <RetryNetworkImage imageUrl={icon} className="size-84 rounded-12 bg-mist object-contain p-12 max-[350px]:size-66" />
      </button>
      <div className="flex min-h-84 min-w-0 flex-1 flex-col">
        <div className="flex items-baseline justify-between gap-8">
          <h3 className="min-w-0 font-medium text-15 leading-20">{name}</h3>
          {example && (
            <TextButton className="text-12 text-blue" onClick={() => showExample(example)}>
              查看示例
            </TextButton>
          )}
        </div>
        <p className="mt-2 text-12 leading-17">
          {desc}
          <span className="block text-slate">{desc_gray}</span>
        </p>
        <div className="mt-auto flex min-h-30 flex-wrap items-end justify-between gap-6 pt-4">
          {unit_price_jp >= 1 ? (
            <PriceText amount={String(unit_price_jp)} size={16} tone="ink" />
          ) : (
            <b className="font-medium text-14 text-green">{price_text}</b>
          )}
          {pricing === 'qty' && (
            <span className="relative ml-auto">
              <Stepper
                value={chosenCountOf(material)}
                min={minCountOf(material)}
                onChange={(count) => filling.setCount(material, count)}
              />
            </span>
          )}
        </div>
      </div>
    </li>
  )
}

function showExample({ image, video, action }: NonNullable<BufferMaterial['example']>) {
  if (image) return openImageViewer({ images: [image] })
  if (video) return openFullScreenVideoPage({ url: video })
  if (action) return openActionLink(action)
}
