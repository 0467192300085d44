import { observer } from 'mobx-react-lite'
import { Art } from '~/ui/art/Art'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import type { Query } from '~/ui/state/Query'
import { type SellerRelation, toggleBlocked } from './SellerRelation'

export const BlockButton = observer(function BlockButton({ details }: { details: Query<{ relation?: SellerRelation }> }) {
  const { relation } = details.value ?? {}
  if (!relation?.canBeBlocked) return null
  return (
    <TitleBarButton ariaLabel={relation.isBlocked ? '解除屏蔽' : '屏蔽卖家'} onClick={() => toggleBlocked(details)}>
      <Art name="seller_block_icon" className={`size-22 ${relation.isBlocked ? 'opacity-30' : ''}`} />
    </TitleBarButton>
  )
})
