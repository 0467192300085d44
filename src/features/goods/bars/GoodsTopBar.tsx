import { Languages, Share } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { shareGoods } from '~/features/outside/share/share'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'

/** Lies clear over the pictures, and turns white once they are gone. */
export const GoodsTopBar = observer(function GoodsTopBar({ page }: { page: GoodsDetailPageState }) {
  const { goods, places, translation } = page
  return (
    <TitleBar
      transparent
      onPicture
      actions={
        goods && (
          <>
            <div ref={places.translate}>
              <TitleBarButton name={translation.isShown ? '显示原文' : '翻译'} onClick={translation.toggle}>
                <Languages className={translation.isShown ? 'text-grape' : undefined} />
              </TitleBarButton>
            </div>
            <div ref={places.share}>
              <TitleBarButton name="分享" onClick={() => shareGoods(goods)}>
                <Share />
              </TitleBarButton>
            </div>
          </>
        )
      }
    />
  )
})
