import { OthersBought } from '~/features/recommended/OthersBought'
import type { SectionProps } from '../SectionProps'

export default function Recommended({ page }: SectionProps) {
  const { recommended } = page.moreGoods
  return (
    recommended && (
      <OthersBought
        ref={page.sectionRefs.recommended}
        list={recommended}
        page="goods_detail"
        scene={{ kind: 'goodsDetailRecommendGoodsV2' }}
      />
    )
  )
}
