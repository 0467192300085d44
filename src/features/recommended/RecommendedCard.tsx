import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { checkCardLogin } from '~/features/signin/checkCardLogin'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsCard } from '~/ui/goods/GoodsCard'

interface RecommendedCardProps {
  goods: RecommendGoodsItem
  scene: UserActionScene
  showsSite?: boolean
  onOpen?: () => unknown
}

export function RecommendedCard({ goods, scene, showsSite, onOpen }: RecommendedCardProps) {
  const open = () => {
    if (checkCardLogin(goods.login_rule ?? {})) return
    void openActionLink(goods.action, { scene, goods })
    onOpen?.()
  }
  return <GoodsCard goods={goods} showsSite={showsSite} onClick={open} />
}
