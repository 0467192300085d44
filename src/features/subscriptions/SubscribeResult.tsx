import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { DialogButtons } from '~/ui/feedback/DialogButtons'

export default observer(function SubscribeResult({ failure, close }: LayerProps<{ failure?: string }>) {
  const [picture, title, text, button] =
    failure === undefined
      ? ['success', '新品订阅成功', '您可以到“我的”-“新品订阅”中查看最新检查结果。', '确认']
      : ['fail', '新品订阅失败', failure, '我知道了']
  return (
    <>
      <div className="min-h-0 overflow-y-auto px-20 pt-12 pb-20 text-center">
        <Art name={`assets/search/subscribe/subscribe_${picture}_icon.png`} className="mx-auto h-140 w-210" />
        <h2 className="mt-6 font-semibold text-16">{title}</h2>
        <p className="wrap-anywhere mt-8 text-balance text-14 text-slate leading-21">{text}</p>
      </div>
      <DialogButtons cancelText={null} confirmText={button} onAnswer={() => close()} />
    </>
  )
})
