import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { MyCouponLists } from '~/api/rewards/coupons'
import { couponTypes, type UserCoupon, userCoupon } from '~/api/rewards/userCoupon'
import { openCouponBundleOrderListPage } from '~/features/orders/openers'
import { useLink, usePageState } from '~/navigation/LayersView'
import { Button } from '~/ui/input/Button'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TabPages } from '~/ui/layout/TabPages'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { Skeleton } from '~/ui/state/skeletons'
import { Coupons } from './Coupons'
import { MyCoupons } from './MyCoupons'
import { Ticket } from './Ticket'

const tabs = { not_use_list: '未使用', used_list: '已使用', expired_list: '已过期' }
type Tab = keyof MyCouponLists
const names = Object.keys(tabs) as Tab[]

export default observer(function MyCouponsPage() {
  const coupons = usePageState(() => new MyCoupons())
  const [tab, setTab] = useState<Tab>('not_use_list')
  useLink('vo://mall/coupon_list')
  return (
    <Page background="bg-ground">
      <TitleBar title="我的优惠券">
        <div className="flex flex-wrap items-center">
          <Tabs
            options={names.map((value) => ({ value, label: tabs[value] }))}
            value={tab}
            onChange={setTab}
            ariaLabel="优惠券"
          />
          <button
            className="ml-auto flex h-44 shrink-0 items-center pr-11 pl-8 text-14 text-slate active:opacity-50"
            onClick={() => openCouponBundleOrderListPage()}
          >
            券包订单
            <ChevronRight size={16} strokeWidth={1.5} aria-hidden />
          </button>
        </div>
      </TitleBar>
      <QueryView query={coupons.lists} skeleton={<PageSkeleton />}>
        {(lists) => (
          <TabPages tabs={names} value={tab} onChange={setTab}>
            {(name) => (
              <Coupons list={lists[name]}>
                {(coupon) => (
                  <Ticket key={coupon.id} coupon={coupon} grey={name !== 'not_use_list'}>
                    {name === 'not_use_list' ? <Use coupon={coupon} onUse={coupons.redeem} /> : <Stamp>{tabs[name]}</Stamp>}
                  </Ticket>
                )}
              </Coupons>
            )}
          </TabPages>
        )}
      </QueryView>
    </Page>
  )
})

const Use = ({ coupon, onUse }: { coupon: UserCoupon; onUse: (coupon: UserCoupon) => unknown }) => (
  <Button variant="secondary" size="small" disabled={!coupon.can_use} onClick={() => onUse(coupon)}>
    {!coupon.can_use ? '未生效' : coupon.coupon_type === couponTypes.score ? '兑换积分' : '去下单'}
  </Button>
)

const Stamp = ({ children }: { children: string }) => (
  <b className="-rotate-8 inline-block shrink-0 rounded-6 border-[1.5px] border-ash px-7 py-2 font-semibold text-12 text-slate">
    {children}
  </b>
)

const sample = userCoupon({
  val_desc: '500',
  coupon_type_desc: '满减券',
  title: '优惠券名称',
  content: '一行文字那么长的使用条件',
  use_time: '2025-12-28 至 2026-01-27',
  can_use: true,
})

const PageSkeleton = () => (
  <Skeleton count={8}>
    <Ticket coupon={sample}>
      <Use coupon={sample} onUse={() => {}} />
    </Ticket>
  </Skeleton>
)
