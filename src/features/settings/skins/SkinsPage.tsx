import fuji from '@lobehub/fluent-emoji-3d/assets/1f5fb.webp'
import { Check } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { dateText, parseTime } from '~/api/client/chinaTime'
import { type Skin, skinListFromJson, skinStatus } from '~/api/content/skins'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { tabNames } from '~/navigation/tabs'
import { skinStore } from '~/stores/appearance/skins'
import { IconPicture } from '~/ui/art/IconPicture'
import { Button } from '~/ui/input/Button'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { RetryLine } from '~/ui/state/RetryLine'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { SkinList } from './SkinList'

export default observer(function SkinsPage({ close }: LayerProps) {
  const list = usePageState(() => new SkinList(close))
  const { outcome, refresh, applySkin } = list
  useEffect(() => void refresh(), [refresh])
  return (
    <Page background="bg-ground">
      <TitleBar title="主题皮肤" />
      {skinStore.skins.map((skin) => (
        <SkinCard key={skin.id} skin={skin} isCurrent={skinStore.isCurrent(skin)} onUse={() => applySkin(skin)} />
      ))}
      {skinStore.skins.length === 1 && !outcome && (
        <Skeleton count={3}>
          <SkinCard skin={sample} isCurrent={false} onUse={() => {}} />
        </Skeleton>
      )}
      {outcome === 'failed' && <RetryLine className="mx-auto mt-15 min-h-60 px-15" onRetry={refresh} />}
    </Page>
  )
})

const [sample] = skinListFromJson([
  { name: '一种皮肤', status: skinStatus.open, on_shelf_time: '2025-12-28 08:12:00', config: { img: blankPicture } },
]) as [Skin]

interface SkinCardProps {
  skin: Skin
  isCurrent: boolean
  onUse: () => unknown
}

const buttons = { [skinStatus.owned]: '使用皮肤', [skinStatus.coming]: '未开始', [skinStatus.open]: '领取皮肤' }

const SkinCard = ({ skin, isCurrent, onUse }: SkinCardProps) => (
  <Section className="overflow-clip">
    <div className="relative isolate flex aspect-[750/190] items-center overflow-clip bg-linear-to-r from-grape to-[#b78bf5] px-15">
      {skin.config.img ? (
        <RetryNetworkImage imageUrl={skin.config.img} className="absolute inset-0 -z-1 size-full" />
      ) : (
        <img src={fuji} alt="" className="-z-1 absolute -bottom-[8%] left-[54%] h-full" />
      )}
      <p className="flex gap-6 rounded-full bg-white px-10 py-6 shadow-soft">
        {tabNames.map((tab, index) => (
          <IconPicture
            key={tab}
            icon={skin.config.tabBarConf.items[index]?.selectedIconPath}
            fallback={`${tab}_selected`}
            className="size-22"
          />
        ))}
      </p>
    </div>
    <div className="flex min-h-62 items-center gap-12 px-15 py-10">
      <div className="min-w-0 flex-1">
        <h2 className="font-semibold text-16 leading-22">{skin.name}</h2>
        <p className="text-12 text-slate tabular-nums leading-18 empty:hidden">{periodOf(skin)}</p>
      </div>
      {isCurrent ? (
        <span className="flex shrink-0 items-center gap-6 text-14">
          <i className="grid size-20 place-items-center rounded-full bg-ink text-white">
            <Check size={12} strokeWidth={3} />
          </i>
          正在使用
        </span>
      ) : (
        (skin.status || skin.action) && (
          <Button
            variant="secondary"
            size="small"
            className={skin.status === skinStatus.coming ? 'text-slate' : ''}
            onClick={onUse}
          >
            {skin.status ? buttons[skin.status] : '查看'}
          </Button>
        )
      )}
    </div>
  </Section>
)

/** Such as "2025 12.28". */
const dateOf = (time: string) => dateText(parseTime(time) ?? 0).replace(/-(..)-/, ' $1.')

function periodOf({ status, start_time, expire_time, on_shelf_time }: Skin) {
  if (status === skinStatus.owned) return start_time && expire_time && `有效期：${dateOf(start_time)}至${dateOf(expire_time)}`
  return status && on_shelf_time && `上线时间：${dateOf(on_shelf_time)}`
}
