import { observer } from 'mobx-react-lite'
import { type RefObject, useCallback } from 'react'
import { pageGetIndexRecommendListV1, type RecommendGoodsItem } from '~/api/content/pages'
import { checkCardLogin } from '~/features/signin/checkCardLogin'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { GoodsTagLine } from '~/ui/goods/GoodsCard'
import { Paged } from '~/ui/list/paging/Paged'
import { PagedItems } from '~/ui/list/paging/PagedItems'

type Scene = Pick<UserActionScene, 'kind'>

/** What others buy on a site. */
export const recommendedGoods = (siteId: string, scene: Scene) =>
  new Paged<RecommendGoodsItem>(
    async (mark?: number) => {
      const { list, mtime } = await pageGetIndexRecommendListV1(siteId, { mtime: mark, pay_src: userActionSceneName(scene) })
      return { items: list, next: list.length ? mtime : undefined }
    },
    ({ pid }) => pid,
  )

interface RecommendedGoodsProps {
  list: Paged<RecommendGoodsItem>
  scroller: RefObject<HTMLElement | null>
  scene: Scene
  /** Reports opened goods as those of the home page. */
  reports?: boolean
}

/** Goods in two columns. Some ask for sign-in before they open. */
export const RecommendedGoods = observer(function RecommendedGoods({ list, scroller, scene, reports }: RecommendedGoodsProps) {
  const draw = useCallback(
    (goods: RecommendGoodsItem) => (
      <GoodsTagLine
        key={goods.pid}
        goods={goods}
        scene={scene}
        sendOpenEvent={reports}
        beforeOpen={() => !checkCardLogin(goods.login_rule ?? {})}
      />
    ),
    [scene, reports],
  )
  return (
    <PagedItems list={list} scroller={scroller} columns={2}>
      {draw}
    </PagedItems>
  )
})
