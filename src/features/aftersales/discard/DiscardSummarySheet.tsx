import { observer } from 'mobx-react-lite'
import { type Discard, discardTypes, type OrderGoods } from '~/api/orders/orderGoods'
import type { LayerProps } from '~/navigation/opener'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { discardPartsHint } from './DiscardForm'

export default observer(function DiscardSummarySheet({
  discard,
  line,
  close,
}: LayerProps<{ discard: Discard; line: OrderGoods }>) {
  const isWhole = discard.type === discardTypes.whole
  return (
    <>
      <SheetTitleBar title="弃件描述" onClose={() => close()} />
      <div className="px-15 pb-20">
        <h3 className="font-semibold text-16">{isWhole ? '整体弃件' : '丢弃配件'}</h3>
        <p className="mt-4 text-13 text-slate leading-20">
          {isWhole
            ? '选择整体丢弃后，仓库会打开您的包裹将所选商品拿出并丢弃处理，同种商品有多件时可选丢弃件数。'
            : discardPartsHint}
        </p>
        <section className="mt-12 rounded-12 bg-mist p-12">
          <h4 className="truncate font-medium text-14">{line.pname}</h4>
          <p className="mt-6 flex justify-between gap-12 text-13 leading-20">
            <span className="min-w-0 text-slate">{isWhole ? `该商品共${line.buy_count}件` : wordsOf(discard)}</span>
            <span className="shrink-0 font-medium">需要丢弃{countOf(discard)}件</span>
          </p>
          <MarkedPictures images={discard.description_list.flatMap(({ mark_images }) => mark_images)} siteId={line.site_id} />
        </section>
      </div>
    </>
  )
})

const MarkedPictures = ({ images, siteId }: { images: string[]; siteId: string }) =>
  images.length > 0 && (
    <div className="-mx-12 mt-12 flex gap-9 sideways px-12">
      {images.map((image, index) => (
        <button
          key={index}
          className="shrink-0 active:opacity-80"
          aria-label={`第${index + 1}张图片`}
          onClick={() => openImageViewer({ images, index })}
        >
          <RetryNetworkImage imageUrl={image} siteKey={siteId} className="size-90 rounded-9" />
        </button>
      ))}
    </div>
  )

const countOf = ({ discard_count, description_list }: Discard) =>
  discard_count > 0 ? discard_count : description_list.reduce((sum, { count }) => sum + count, 0)

const wordsOf = ({ content, description_list }: Discard) =>
  content || description_list.map(({ desc, count }) => `${desc} x${count}件`).join('；')
