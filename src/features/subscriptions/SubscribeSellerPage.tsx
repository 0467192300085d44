import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { goodsGetSeller } from '~/api/goods'
import { newGoodsSubscribeSubscribeSeller } from '~/api/lists/subscriptions'
import { sellerTypes } from '~/api/sellers/codes'
import { type SellerInfo, sellerInfo } from '~/api/sellers/sellerInfo'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Switch } from '~/ui/input/Switch'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { SellerPicture } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { identityMarks } from '~/ui/seller/sellerFacts'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { subscribe } from './subscribe'
import { SaveBar, SubscriptionNotice, useNoticePrice } from './subscriptionForm'

const fetchSeller = async (id: string) => (await goodsGetSeller(id)) ?? sellerInfo({})

const sample = sellerInfo({
  name: '卖家名称',
  photo_url: blankPicture,
  seller_type: sellerTypes.person,
  badge_desc: '已实名认证',
})

interface SubscribeSellerArgs {
  seller_id: string
  site_id: string
}

export default observer(function SubscribeSellerPage({ seller_id, site_id, close }: LayerProps<SubscribeSellerArgs>) {
  const seller = usePageState(() => new Query(() => fetchSeller(seller_id)))
  const price = useNoticePrice(site_id)
  const [withSoldOut, setWithSoldOut] = useState(false)
  const save = () =>
    subscribe({
      siteId: site_id,
      send: () => newGoodsSubscribeSubscribeSeller({ siteId: site_id, sellerId: seller_id, withSoldOut }),
      isIt: (subscription) => subscription.seller_id === seller_id,
      leave: close,
    })
  return (
    <Page background="bg-ground">
      <TitleBar title="新品订阅" />
      <SubscriptionNotice about="seller" price={price} />
      <Section>
        <SectionHeader title="订阅店铺" />
        {/* The user can subscribe to a seller before their name is loaded. */}
        <QueryView query={seller} sample={sample} isPart>
          {(seller) => <WatchedSeller seller={seller} />}
        </QueryView>
      </Section>
      <Section>
        <Rows>
          <Row label="包含缺货商品" control={<Switch checked={withSoldOut} onChange={setWithSoldOut} />} />
        </Rows>
      </Section>
      <SaveBar price={price} onSave={save} />
    </Page>
  )
})

const WatchedSeller = ({ seller }: { seller: SellerInfo }) => (
  <>
    <div className="mt-12 flex items-center gap-12">
      <SellerPicture seller={seller} />
      <b className="wrap-anywhere line-clamp-2 min-w-0 flex-1 font-semibold text-16">{seller.name || '匿名卖家'}</b>
    </div>
    <SellerMarks marks={identityMarks(seller)} />
  </>
)
