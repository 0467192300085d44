import { observer } from 'mobx-react-lite'
import type { CreditSecondInfo } from '~/api/checkout/checkout'
import type { LayerProps } from '~/navigation/opener'
import { Agreement } from './Agreement'

export default observer(function CreditSecondSheet({ info, close }: LayerProps<{ info: CreditSecondInfo }, boolean>) {
  return (
    <Agreement
      notice={info.notice}
      heading="开启秒切服务请确认以下事项"
      items={info.confirm_items.map(({ key, text, required }) => ({ key, text, isOptional: !required }))}
      no="取消"
      yes="使用秒切服务"
      onAnswer={close}
      onClose={close}
    />
  )
})
