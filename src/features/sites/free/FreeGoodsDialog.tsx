import { CircleHelp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { openOutside } from '~/api/client/openOutside'
import { cardPages } from '~/api/content/cardPages'
import type { SearchResultItem } from '~/api/search/goods'
import { openCardPage } from '~/features/cards/openers'
import { sourceUrl } from '~/features/web/sourceUrl'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { BubbleHeader } from '~/ui/feedback/popups/BubbleHeader'
import { TextButton } from '~/ui/input/TextButton'

export default observer(function FreeGoodsDialog({ goods, close }: LayerProps<{ goods: SearchResultItem }, boolean>) {
  const url = sourceUrl(goods.action)
  const answer = (goesOn: boolean) => {
    close(goesOn)
    if (goesOn && url) openOutside(url)
  }
  return (
    <>
      <BubbleHeader picture={goods.pimg} siteKey={goods.site_id} title={goods.pname}>
        <p className="mt-6 truncate text-13">
          站点: <span className="rounded-3 bg-white px-4 py-2 text-12 text-ink">{url && new URL(url).host}</span>
        </p>
      </BubbleHeader>
      <p className="px-24 py-24 text-14 leading-21">
        为您在该站点找到了需要的商品，可以复制商品链接后通过悦拾购购买~
        <TextButton className="ml-5 gap-5 text-blue" onClick={() => openCardPage({ page_id: cardPages.freePurchaseGuide })}>
          <CircleHelp size={15} className="text-ash" aria-hidden />
          悦拾购是什么
        </TextButton>
      </p>
      <DialogButtons confirmText="去复制链接" onAnswer={answer} />
    </>
  )
})
