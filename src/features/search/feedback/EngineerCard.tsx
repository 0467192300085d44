import { observer } from 'mobx-react-lite'
import { renderSVG } from 'uqr'
import { buildMobileWebHostUrl } from '~/api/client/hosts'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { PopupCard } from '~/ui/feedback/popups/PopupCard'

/** Leads to the page where users report searches that go wrong. */
const code = `data:image/svg+xml,${encodeURIComponent(renderSVG(`${buildMobileWebHostUrl()}/Customer/index`))}`

export default observer(function EngineerCard({ close }: LayerProps) {
  return (
    <PopupCard label="联系工程师" onClose={close}>
      <Art name="search_feedback_wx_bg_avatar" className="mx-auto mt-10 h-150" />
      <div className="flex items-center justify-between gap-12 px-17 pb-20">
        <p className="min-w-0 text-14 text-slate">
          <b className="mb-4 block font-medium text-24 text-ink">小柚娘</b>
          澄岫市集高级工程师
        </p>
        <img className="size-90 shrink-0" src={code} alt="添加好友的二维码" />
      </div>
      <p className="bg-mist px-17 py-12 text-center text-12 text-slate">扫描二维码添加好友，直接反馈您遇到的问题。</p>
    </PopupCard>
  )
})
