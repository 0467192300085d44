import { observer } from 'mobx-react-lite'
import { siteIds } from '~/api/sellers/siteIds'
import { openSubscribeSellerPage } from '~/features/subscriptions/openers'
import { Button } from '~/ui/input/Button'
import type { SellerRelation } from './SellerRelation'

const sitesWithoutSubscription = [siteIds.rakuten, siteIds.booth, siteIds.yahooAuctions]

export const SellerActions = observer(function SellerActions({ relation }: { relation: SellerRelation }) {
  const { id, site_id } = relation.info
  return (
    <div className="mt-15 flex gap-8 *:flex-1">
      {!sitesWithoutSubscription.includes(site_id) && (
        <Button variant="secondary" onClick={() => openSubscribeSellerPage({ seller_id: id, site_id })}>
          新品订阅
        </Button>
      )}
      <Button variant={relation.isFollowed ? 'outline' : 'primary'} onClick={relation.toggleFollowed}>
        {relation.isFollowed ? '已收藏' : '收藏店家'}
      </Button>
    </div>
  )
})
