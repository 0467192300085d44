import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { GoodsSpuInfo, GoodsSpuItem } from '~/api/goods/spu'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { VariantOptions } from '../../purchase/VariantOptions'
import { VariantSuggestion } from './VariantSuggestion'

type Props = LayerProps<{ spu: GoodsSpuInfo; suggestedPid: string }, GoodsSpuItem>

export default observer(function VariantSuggestionPopup({ spu, suggestedPid, close }: Props) {
  const [suggestion] = useState(() => new VariantSuggestion(spu, suggestedPid))
  return (
    <div className="mx-15 my-30 flex min-h-0 w-[min(345px,calc(100vw-30px))] flex-col overflow-hidden rounded-16 bg-white">
      <header className="relative h-102 shrink-0 text-white">
        <Art name="no_goods_suggest_bcg" className="absolute inset-0 size-full" />
        <h2 className="relative whitespace-pre-line p-15 text-15 leading-24">{'当前商品暂不支持购买\n可查看同组其他商品'}</h2>
        <button className="absolute top-0 right-0 grid size-44 place-items-center" aria-label="关闭" onClick={() => close()}>
          <X size={18} />
        </button>
      </header>
      <div className="min-h-0 overflow-y-auto px-15 pt-15">
        {suggestion.groups.map(({ key, ...group }) => (
          <VariantOptions key={key} {...group} onChoose={(index) => suggestion.choose(key, index)} />
        ))}
      </div>
      <Button className="mx-15 mt-6 mb-15" disabled={!suggestion.match} onClick={() => close(suggestion.match)}>
        前往可购买商品
      </Button>
    </div>
  )
})
