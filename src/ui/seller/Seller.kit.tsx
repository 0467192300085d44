import { sellerTypes } from '~/api/sellers/codes'
import { sellerInfo } from '~/api/sellers/sellerInfo'
import { Section } from '~/ui/layout/Section'
import { SellerFigures } from './SellerFigures'
import { SellerHeader } from './SellerHeader'
import { SellerMarks } from './SellerMarks'
import { SellerScore } from './SellerScore'
import { ShopScore } from './ShopScore'
import { sellerFigures, sellerMarks } from './sellerFacts'

const seller = sellerInfo({
  site_id: '3',
  name: '光之相机',
  name_jp: 'カメラのひかり',
  photo_url: '/picture/cam_silver-dark-face.webp?w=160',
  seller_type: sellerTypes.shop,
  badge_desc: '已实名认证',
  is_trusted: 1,
  vo_sale_cnt: 128,
  num_sell_items: '1286',
  ratings: { good: 3482, bad: 7 },
  review: { score: '4.8' },
  goods_cnt: '1286',
})

export default {
  'SellerHeader, SellerMarks, SellerFigures': (
    <Section>
      <SellerHeader seller={seller} onClick={() => {}} />
      <SellerMarks marks={sellerMarks(seller, '3')} />
      <SellerFigures figures={sellerFigures(seller, '3', 12)} />
    </Section>
  ),
  'SellerHeader with SellerScore, with ShopScore': (
    <>
      <Section>
        <SellerHeader seller={seller} onlyName onClick={() => {}}>
          <SellerScore score={4.4} />
        </SellerHeader>
      </Section>
      <Section>
        <SellerHeader seller={sellerInfo({})} onClick={() => {}}>
          <ShopScore shop={seller} />
        </SellerHeader>
      </Section>
    </>
  ),
}
