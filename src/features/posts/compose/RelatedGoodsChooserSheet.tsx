import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { LayerProps } from '~/navigation/opener'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { priceOf } from '~/ui/goods/goodsMarks'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { PriceText } from '~/ui/text/price/PriceText'

export default observer(function RelatedGoodsChooserSheet({
  goods,
  chosen: first,
  close,
}: LayerProps<{ goods: GoodsListItem[]; chosen: string[] }, string[]>) {
  const [chosen, setChosen] = useState(first)
  const toggle = (id: string) => setChosen(toggled(chosen, id))
  return (
    <>
      <SheetTitleBar title="选择关联的商品" onClose={close} />
      <div className="min-h-260" data-section="goods">
        {goods.map((each) => (
          <GoodsRow
            key={each.id}
            goods={each}
            className="px-15 py-9"
            start={<CheckBox checked={chosen.includes(each.id)} onChange={() => toggle(each.id)} ariaLabel={each.pname} />}
            onClick={() => toggle(each.id)}
          >
            <PriceText amount={priceOf(each).jpy} />
          </GoodsRow>
        ))}
      </div>
      <FilterSheetButtonBar
        leftText="取消"
        rightText="确定"
        issue={!chosen.length && ['goods', '请至少选择一个商品']}
        onAnswer={(isSure) => close(isSure ? chosen : undefined)}
      />
    </>
  )
})
