import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { DialogButtons } from '~/ui/feedback/DialogButtons'

export default observer(function SubscribeResult({ failure, close }: LayerProps<{ failure?: string }>) {
  const isDone = failure === undefined
  return (
    <>
      <div className="min-h-0 overflow-y-auto px-20 pt-12 pb-20 text-center">
        <Art name={`subscribe_${isDone ? 'success' : 'fail'}_icon`} className="mx-auto h-140 w-210" />
        <h2 className="mt-6 font-semibold text-16">{isDone ? '新品订阅成功' : '新品订阅失败'}</h2>
        <p className="wrap-anywhere mt-8 text-balance text-14 text-slate leading-21">
          {isDone ? '您可以到“我的”-“新品订阅”中查看最新检查结果。' : failure}
        </p>
      </div>
      <DialogButtons cancelText={null} confirmText={isDone ? '确认' : '我知道了'} onAnswer={() => close()} />
    </>
  )
})
