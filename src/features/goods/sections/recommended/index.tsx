import { OthersBought } from '~/features/recommended/OthersBought'
import type { SectionProps } from '../SectionProps'

export default function Recommended({ page }: SectionProps) {
  const { recommended } = page.more
  return (
    recommended && (
      <OthersBought
        ref={page.places.recommended}
        list={recommended}
        page="goods_detail"
        scene={{ kind: 'goodsDetailRecommendGoodsV2' }}
      />
    )
  )
}
