import type { RecommendGoodsItem } from '~/api/content/pages'
import { checkCardLogin } from '~/features/signin/checkCardLogin'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsCard } from '~/ui/goods/GoodsCard'

interface RecommendedCardProps {
  goods: RecommendGoodsItem
  scene: UserActionScene
  /** The goods around it are of other sites. */
  showsSite?: boolean
  /** Hears when the goods opens. */
  onOpen?: () => unknown
}

/** One of the goods that others buy. Some ask for sign-in before they open. */
export function RecommendedCard({ goods, scene, showsSite, onOpen }: RecommendedCardProps) {
  const open = () => {
    if (checkCardLogin(goods.login_rule ?? {})) return
    void openActionLink(goods.action, { scene, goods })
    onOpen?.()
  }
  return <GoodsCard goods={goods} showsSite={showsSite} onClick={open} />
}
