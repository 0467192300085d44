import dayjs from 'dayjs'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { Skin } from '~/api/skins'
import { openActionLink } from '~/navigation/links'
import type { Opened } from '~/navigation/opener'
import { isSkinOutOfPeriod, skinStore } from '~/stores/look/skins'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export default observer(function SkinsPage({ close }: Opened) {
  useEffect(() => {
    skinStore.refresh().catch((error) => showToastMessage(messageOf(error)))
  }, [])
  const use = (skin: Skin) => {
    if (skin.status !== 10) return openActionLink(skin.action)
    if (isSkinOutOfPeriod(skin)) return showToastMessage('已过期')
    skinStore.apply(skin)
    close()
  }
  return (
    <Page>
      <TitleBar title="主题皮肤" />
      <div className="grid gap-12 px-15 pt-6 pb-15">
        {skinStore.skins.map((skin) => (
          <SkinCard key={skin.id} skin={skin} isCurrent={skinStore.isCurrent(skin)} onUse={() => use(skin)} />
        ))}
      </div>
    </Page>
  )
})

interface SkinCardProps {
  skin: Skin
  isCurrent: boolean
  onUse: () => unknown
}

const buttons = {
  10: { text: '使用皮肤', look: 'bg-yellow text-ink' },
  20: { text: '未开始', look: 'bg-grape text-white' },
  30: { text: '领取皮肤', look: 'bg-yellow text-ink' },
}

const SkinCard = ({ skin, isCurrent, onUse }: SkinCardProps) => {
  const button = skin.status && buttons[skin.status]
  const place = 'h-33 shrink-0 rounded-full px-15 font-medium text-15'
  return (
    <section className="relative isolate flex min-h-90 items-center gap-12 overflow-hidden rounded-9 bg-linear-to-r from-ink to-slate px-15 py-9 text-white">
      <RetryNetworkImage imageUrl={skin.config.img} className="absolute inset-0 -z-1 size-full" />
      <div className="min-w-0 flex-1">
        <h2 className="truncate font-medium text-18">{skin.name}</h2>
        <p className="mt-4 text-13 empty:hidden">{periodOf(skin)}</p>
      </div>
      {isCurrent ? (
        <span className={`${place} grid place-items-center border border-white bg-ink`}>正在使用</span>
      ) : (
        button && (
          <button
            className={`${place} relative before:absolute before:inset-x-0 before:-inset-y-5 active:opacity-70 ${button.look}`}
            onClick={onUse}
          >
            {button.text}
          </button>
        )
      )}
    </section>
  )
}

const dateOf = (time: string) => dayjs(time).format('YYYY MM.DD')

/** When an owned skin can be used; when any other one comes. */
function periodOf({ status, start_time, expire_time, on_shelf_time }: Skin) {
  if (status === 10) return start_time && expire_time && `有效期：${dateOf(start_time)}至${dateOf(expire_time)}`
  return status && on_shelf_time && `上线时间：${dateOf(on_shelf_time)}`
}
