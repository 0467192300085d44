import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { UserCoupon } from '~/api/rewards/userCoupon'
import type { LayerProps } from '~/navigation/opener'
import { CheckBox } from '~/ui/input/CheckBox'
import { Tabs } from '~/ui/input/strips/Tabs'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { TabPages } from '~/ui/layout/TabPages'
import { Coupons } from './Coupons'
import type { CouponChoice } from './openers'
import { Ticket } from './Ticket'

const tabs = { available: '可用优惠券', unavailable: '不可用优惠券' }
type Tab = keyof typeof tabs
const names = Object.keys(tabs) as Tab[]

export default observer(function CouponPickerSheet({ readOffer, onChoose, close }: LayerProps<CouponChoice>) {
  const [tab, setTab] = useState<Tab>('available')
  // The tapped coupon shows as chosen at once. The next price says whether it can be used.
  const [lastTap, setLastTap] = useState<{ coupon?: UserCoupon }>()
  const { coupon_info, available_coupon_list = [], unavailable_coupon_list = [] } = readOffer() ?? {}
  const chosen = lastTap ? lastTap.coupon : coupon_info
  const choose = async (coupon?: UserCoupon) => {
    const tap = { coupon }
    setLastTap(tap)
    await onChoose(coupon)
    setLastTap((last) => (last === tap ? undefined : last))
  }
  const lists = { available: available_coupon_list, unavailable: unavailable_coupon_list }
  return (
    <>
      <SheetTitleBar title="选择优惠券" onClose={close} />
      <Tabs options={names.map((value) => ({ value, label: tabs[value] }))} value={tab} onChange={setTab} ariaLabel="优惠券" />
      <TabPages tabs={names} value={tab} onChange={setTab} className="h-420 shrink bg-ground">
        {(name) => (
          <Coupons list={lists[name]} inPayment>
            {(coupon) =>
              name === 'unavailable' ? (
                <Ticket key={coupon.id} coupon={coupon} grey />
              ) : (
                // biome-ignore lint/a11y/noLabelWithoutControl: it holds the box
                <label key={coupon.id} className="block cursor-pointer">
                  <Ticket coupon={coupon}>
                    <CheckBox
                      ariaLabel={coupon.title}
                      checked={coupon.id === chosen?.id}
                      onChange={(isChosen) => choose(isChosen ? coupon : undefined)}
                    />
                  </Ticket>
                </label>
              )
            }
          </Coupons>
        )}
      </TabPages>
    </>
  )
})
