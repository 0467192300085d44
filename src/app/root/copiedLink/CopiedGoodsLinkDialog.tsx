import { observer } from 'mobx-react-lite'
import type { LinkedGoods } from '~/features/search/linkedGoods'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { BubbleHeader } from '~/ui/feedback/popups/BubbleHeader'
import { groupDigits } from '~/ui/text/price/amounts'
import { isPrice } from '~/ui/text/price/PriceText'

export default observer(function CopiedGoodsLinkDialog({ link, lookup, parsed, close }: LayerProps<LinkedGoods, boolean>) {
  const goods = lookup?.data ?? parsed?.goods_detail
  const site = parsed?.site_info
  const question = lookup ? '是否查看该商品？' : '是否前往悦拾购？'
  return (
    <>
      <BubbleHeader picture={goods?.pimg || site?.img_url} siteKey={site?.site_id} title={goods ? goods.pname : site?.site_name}>
        {goods ? (
          <>
            <Site name={lookup?.data?.site_name ?? site?.site_name} />
            <Price yen={goods.price_jp} />
          </>
        ) : (
          <p className="mt-6 line-clamp-2 break-all text-12">{link}</p>
        )}
      </BubbleHeader>
      <p className="px-24 pt-24 pb-24 text-14 leading-21">
        {goods && parsed?.is_from_pic ? '该商品为悦拾购商品，需提交申请购买' : '检查到您复制了一个商品链接，'}
        <br />
        {question}
      </p>
      <DialogButtons confirmText={lookup ? '查看商品' : '前往悦拾购'} onAnswer={close} />
    </>
  )
})

const Site = ({ name }: { name?: string }) =>
  name ? <span className="mt-5 inline-block rounded-3 bg-white px-4 py-2 text-12 text-ink leading-12">{name}</span> : null

const Price = ({ yen }: { yen: string }) => (
  <p className="mt-4 text-yellow text-13">
    <b className="font-digit text-15">{isPrice(yen) ? groupDigits(yen) : '-'}</b>
    {isPrice(yen) && '日元'}
  </p>
)
