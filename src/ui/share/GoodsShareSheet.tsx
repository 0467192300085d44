import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import type { ArtName } from '~/ui/art/library'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import type { ShareOptions, ShareTarget } from './openers'

const targets: [ShareTarget, icon: ArtName, label: string][] = [
  ['wechat', 'share_icon_wechat_friend', '微信好友'],
  ['qq', 'share_icon_qq', 'QQ'],
  ['copy', 'share_icon_copy', '复制链接'],
]

export default observer(function GoodsShareSheet({ onChoose, close }: LayerProps<ShareOptions>) {
  return (
    <>
      <SheetTitleBar title="分享好物" onClose={close} />
      <div className="flex gap-30 px-15 pt-9 pb-30">
        {targets.map(([target, icon, label]) => (
          <button
            key={target}
            className="flex min-w-48 flex-col items-center gap-9 text-12 active:opacity-60"
            onClick={() => onChoose(target)}
          >
            <Art name={icon} className="size-48" />
            {label}
          </button>
        ))}
      </div>
    </>
  )
})
