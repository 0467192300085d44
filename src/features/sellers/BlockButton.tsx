import { observer } from 'mobx-react-lite'
import { Art } from '~/ui/art/Art'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import type { Query } from '~/ui/state/Query'
import { type SellerRelation, toggleBlocked } from './SellerRelation'

export const BlockButton = observer(function BlockButton({ known }: { known: Query<{ ties?: SellerRelation }> }) {
  const { ties } = known.value ?? {}
  if (!ties?.canBeBlocked) return null
  return (
    <TitleBarButton ariaLabel={ties.isBlocked ? '解除屏蔽' : '屏蔽卖家'} onClick={() => toggleBlocked(known)}>
      <Art name="seller_block_icon" className={`size-22 ${ties.isBlocked ? 'opacity-30' : ''}`} />
    </TitleBarButton>
  )
})
