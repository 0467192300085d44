import { observer } from 'mobx-react-lite'
import { nameOf } from '~/api/goods/model'
import type { LayerProps } from '~/navigation/opener'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PriceText } from '~/ui/text/price/PriceText'
import { TagChip } from '~/ui/text/tags/TagChip'
import { LargeGoodsView } from '../LargeGoodsView'
import type { LargeGoodsFreightArgs } from '../openers'
import { goodsServiceTagItems } from '../rules/tags'

export default observer(function LargeGoodsFreightPage({ goods, close }: LayerProps<LargeGoodsFreightArgs, boolean>) {
  return (
    <Page background="bg-ground">
      <TitleBar title="大件商品详情" />
      <LargeGoodsView onAnswer={(isWanted) => close(isWanted || undefined)}>
        <GoodsRow goods={goods} name={nameOf(goods)} onClick={null}>
          <p className="flex flex-wrap gap-6 empty:hidden">
            {goodsServiceTagItems(goods).map((tag) => (
              <TagChip key={tag.text} tag={tag} />
            ))}
          </p>
          <PriceText amount={goods.final_price_jp} />
        </GoodsRow>
      </LargeGoodsView>
    </Page>
  )
})
