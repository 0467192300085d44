import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import type { RemoteAppConfig } from '~/api/config'
import type { Opened } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export type NewGoodsPopConfig = NonNullable<RemoteAppConfig['new_goods_pop']>

/** Says that goods wait that the user subscribed to. Answers whether to go and see them. */
export default function NewGoodsReminder({ pop, close }: Opened<{ pop: NewGoodsPopConfig }, boolean>) {
  return (
    <>
      <header className="relative flex h-72 items-center rounded-t-12 bg-linear-to-r from-[#f3e9ff] to-[#fff6c9] px-18">
        <h2 className="font-semibold text-16 text-grape">订阅上新啦</h2>
        <img className="absolute right-15 -bottom-9 size-84" src={bell} alt="" />
      </header>
      <div className="flex items-center gap-12 px-18 pt-27 pb-24">
        <RetryNetworkImage imageUrl={pop.pimg} className="size-57 shrink-0 rounded-6" />
        <p className="text-14 leading-23">
          您有<b className="font-digit text-red"> {pop.unread_total || ''} </b>个订阅新品未查看
          <br />
          快去看看有哪些好物吧~
        </p>
      </div>
      <DialogButtons confirmText="前往查看" onAnswer={close} />
    </>
  )
}
