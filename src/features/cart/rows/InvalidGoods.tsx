import { observer } from 'mobx-react-lite'
import type { CartGoods } from '~/api/checkout/cart'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { CheckBox } from '~/ui/input/CheckBox'
import { TextButton } from '~/ui/input/TextButton'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
import type { FilteredCart } from '../FilteredCart'

export const InvalidGoods = observer(function InvalidGoods({ filteredCart }: { filteredCart: FilteredCart }) {
  const invalid = filteredCart.cart.list?.invalid_list ?? []
  if (!invalid.length) return null
  return (
    <Section>
      <SectionHeader title={`失效商品${invalid.length}件`} more="清空失效商品" onMore={filteredCart.removeInvalid} />
      <ItemGrid
        items={invalid}
        renderItem={(entry) => <InvalidRow key={entry.id} entry={entry} onRemove={() => filteredCart.removeOneInvalid(entry)} />}
        columns={1}
        gap={0}
        inset={0}
      />
    </Section>
  )
})

const InvalidRow = ({ entry: { goods, pname, invalid_reason }, onRemove }: { entry: CartGoods; onRemove: () => unknown }) => (
  <GoodsRow
    // The picture shows the same reason as the row: sold out, withdrawn or refused.
    goods={{ ...goods, stock_validate_msg: goods.stock_validate_msg || invalid_reason }}
    name={pname}
    scene={{ kind: 'cartGoods' }}
    className="pt-12 text-slate after:-inset-x-5"
    start={<CheckBox checked={false} disabled ariaLabel={pname} />}
  >
    <p className="flex items-center justify-between gap-12 text-13">
      <span className="font-medium text-ink">{invalid_reason || '代购审核不通过'}</span>
      <TextButton onClick={onRemove}>删除</TextButton>
    </p>
  </GoodsRow>
)
