import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CreditSecondInfo } from '~/api/checkout/checkout'
import type { LayerProps } from '~/navigation/opener'
import { Switch } from '~/ui/input/Switch'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { robotByDefault } from '../options/CreditSecondSwitch'
import { Agreement } from './Agreement'

const offerOf = (info?: CreditSecondInfo) =>
  info?.can_use
    ? {
        notice: info.notice,
        heading: '开启秒切服务请确认以下事项',
        items: info.confirm_items.map(({ text }) => ({ text })),
        no: '取消',
        yes: '开启秒切服务',
      }
    : {
        notice: info?.auto_purchase_info?.notice,
        heading: info?.auto_purchase_info?.confirm?.title,
        items: info?.auto_purchase_info?.confirm?.msg.map((text) => ({ text })) ?? [],
        no: '关闭自动代购',
        yes: '开启自动代购',
      }

export default observer(function CreditSecondSwitchSheet({
  info,
  isOn,
  close,
}: LayerProps<{ info?: CreditSecondInfo; isOn: boolean }, boolean>) {
  const isCoupon = info?.can_use ?? false
  const [byDefault, setByDefault] = useState(!isCoupon && robotByDefault.value)
  const answer = (isWanted: boolean) => {
    robotByDefault.set(isWanted && byDefault)
    close(isWanted)
  }
  return (
    <Agreement {...offerOf(info)} startsTicked={isOn && !isCoupon} onAnswer={answer} onClose={close}>
      {!isCoupon && (
        <Rows>
          <Row label="是否默认开启自动代购" control={<Switch checked={byDefault} onChange={setByDefault} />} />
        </Rows>
      )}
    </Agreement>
  )
})
