import { observer } from 'mobx-react-lite'
import type { RemoteAppConfig } from '~/api/content/config'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export type NewGoodsPopConfig = NonNullable<RemoteAppConfig['new_goods_pop']>

/** Resolves with whether the user wants to see the new items. */
export default observer(function NewGoodsReminder({ pop, close }: LayerProps<{ pop: NewGoodsPopConfig }, boolean>) {
  return (
    <>
      <div className="px-24 pt-24 pb-20 text-center">
        {pop.pimg && <RetryNetworkImage imageUrl={pop.pimg} className="mx-auto size-84 rounded-12" />}
        <h2 className="mt-12 font-semibold text-16">
          您有<span className="mx-3 font-digit text-20 text-grape tabular-nums">{pop.unread_total || ''}</span>个订阅新品未查看
        </h2>
        <p className="mt-4 text-14 text-slate">快去看看有哪些好物吧~</p>
      </div>
      <DialogButtons confirmText="前往查看" onAnswer={close} />
    </>
  )
})
