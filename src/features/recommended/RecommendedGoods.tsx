import { observer } from 'mobx-react-lite'
import { type RefObject, useCallback } from 'react'
import { pageGetIndexRecommendListV1, type RecommendGoodsItem } from '~/api/goods/recommended'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { PagedItems } from '~/ui/list/paging/PagedItems'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { RecommendedCard } from './RecommendedCard'

type Scene = Pick<UserActionScene, 'kind'>

/** Only an empty page ends the list: a back end that sends no `mtime` returns other items each time. */
export const recommendationsOf = (siteId: string, scene: Scene) =>
  new PagedQuery<RecommendGoodsItem>(
    async (cursor?: { mtime: number }) => {
      const { list, mtime } = await pageGetIndexRecommendListV1(siteId, { ...cursor, pay_src: userActionSceneName(scene) })
      return { items: list, next: list.length ? { mtime } : undefined }
    },
    ({ pid }) => pid,
  )

interface RecommendedGoodsProps {
  list: PagedQuery<RecommendGoodsItem>
  scroller: RefObject<HTMLElement | null>
  scene: Scene
  onOpen?: () => unknown
}

export const RecommendedGoods = observer(function RecommendedGoods({ list, scroller, scene, onOpen }: RecommendedGoodsProps) {
  const renderItem = useCallback(
    (goods: RecommendGoodsItem) => <RecommendedCard goods={goods} scene={scene} onOpen={onOpen} />,
    [scene, onOpen],
  )
  return (
    <PagedItems list={list} scroller={scroller} columns={2}>
      {renderItem}
    </PagedItems>
  )
})
