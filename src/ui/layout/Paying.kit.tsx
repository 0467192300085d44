import { TriangleAlert } from 'lucide-react'
import { shippingAddress } from '~/api/account/address'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { AddressChoice } from './AddressChoice'
import { AddressLine } from './AddressLine'
import { BottomBar } from './BottomBar'
import { Notice } from './Notice'
import { PaySum } from './PaySum'

const showTap = () => showToastMessage('点击')
const pay = <Button size="large">去支付</Button>
const address = shippingAddress({
  consignee: '林晓雨',
  mobile: '138****5621',
  province_name: '上海市',
  city_name: '上海市',
  district_name: '徐汇区',
  address: '漕溪北路88号 圣爱广场 1206室',
})

export default {
  'PaySum: in a bar': (
    <BottomBar>
      <PaySum yen="128960" yuan="6216" rate="0.0482" />
      {pay}
    </BottomBar>
  ),
  'PaySum: explained, with a note': (
    <BottomBar>
      <PaySum yen="300" yuan="14" rate="0.0482" help={showTap} note="已抵扣200日元" />
      {pay}
    </BottomBar>
  ),
  'PaySum: nothing left to pay, an unknown price, nothing chosen yet': (
    <>
      <PaySum yen="0" />
      <PaySum yen="-" yuan="-" rate="-" />
      <PaySum label="预估费用" />
    </>
  ),
  'Notice: above a sum': (
    <BottomBar>
      <Notice tone="warning" inBar onClose={showTap}>
        下单后不接受取消，介意勿拍。
      </Notice>
      <PaySum yen="20160" yuan="972" />
      {pay}
    </BottomBar>
  ),
  'Notice: in a sheet': (
    <div className="grid gap-8">
      <Notice>加固后包裹重量会增加</Notice>
      <Notice tone="warning" icon={TriangleAlert}>
        材料按实际用量计费，未使用的部分随运费一并退还。
      </Notice>
      <Notice tone="task">请在存储期内选择邮寄方式</Notice>
    </div>
  ),
  AddressLine: (
    <div className="-mx-15">
      <AddressLine address={address} onChange={showTap} />
      <AddressLine address={address} changeText="更新地址" onChange={showTap} />
      <AddressLine address={address} />
    </div>
  ),
  'AddressChoice: none yet': (
    <div className="-mx-15">
      <AddressChoice onChange={showTap} />
    </div>
  ),
}
