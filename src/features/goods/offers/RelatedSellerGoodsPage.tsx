import { Languages } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { RelShopGoods } from '~/api/goods/offers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { GoodsPictureCarousel } from '~/ui/carousel/GoodsPictureCarousel'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { openImageViewer } from '~/ui/photo/openers'
import { QueryView } from '~/ui/state/QueryView'
import { ExpandableText } from '~/ui/text/ExpandableText'
import { PriceText } from '~/ui/text/price/PriceText'
import { TagChip } from '~/ui/text/tags/TagChip'
import { GoodsHeaderSkeleton } from '../GoodsPageSkeleton'
import { pictureLook } from '../GoodsPicturesView'
import { GoodsUnavailableView } from '../unavailable/GoodsUnavailableView'
import { RelatedSellerGoods, type RelatedSellerGoodsArgs } from './RelatedSellerGoods'
import { ShopOffer } from './ShopOffer'

export default observer(function RelatedSellerGoodsPage({ args, close }: LayerProps<RelatedSellerGoodsArgs>) {
  const page = usePageState(() => new RelatedSellerGoods(args))
  const { goods: found, isTranslated } = page
  return (
    <Page background="bg-ground">
      <TitleBar
        hiddenTitle={found.value ? undefined : '商品'}
        transparent
        onPicture
        actions={
          <TitleBarButton ariaLabel={isTranslated ? '显示原文' : '翻译'} onClick={page.toggleTranslation}>
            <Languages className={isTranslated ? 'text-grape' : undefined} />
          </TitleBarButton>
        }
      />
      <QueryView query={found} skeleton={<GoodsHeaderSkeleton site_id={args.site_id} />}>
        {(goods) =>
          goods ? (
            <OfferedItem page={page} goods={goods} />
          ) : (
            <GoodsUnavailableView onAct={found.refresh} onBack={() => close()} />
          )
        }
      </QueryView>
    </Page>
  )
})

interface OfferedItemProps {
  page: RelatedSellerGoods
  goods: RelShopGoods
}

const OfferedItem = observer(function OfferedItem({ page, goods }: OfferedItemProps) {
  const { image_list: images, tags, price_info, seller_list: sellers } = goods
  const { site_id, scene } = page.args
  return (
    <>
      <GoodsPictureCarousel
        pictures={images}
        siteId={site_id}
        pictureIndex={page.pictureIndex}
        onPictureIndex={page.setPictureIndex}
        onPictureTap={(index) => openImageViewer({ images, index, onView: page.setPictureIndex })}
        className={pictureLook}
      />
      <Section className="mt-0! p-15">
        <PageHeading>
          <ExpandableText
            text={page.name}
            onClick={() => copyTextToClipboard(page.name)}
            className="font-semibold text-16 leading-23"
          />
        </PageHeading>
        <div className="mt-9 flex flex-wrap gap-6 empty:hidden">
          {tags.map((tag) => (
            <TagChip key={tag} tag={tag} />
          ))}
        </div>
        {price_info && (
          <p className="mt-12 flex flex-wrap items-baseline gap-x-6">
            <span className="text-13 text-slate">分店价格</span>
            <PriceText amount={price_info.min} size={20} />
            {price_info.max !== price_info.min && (
              <>
                {' - '}
                <PriceText amount={price_info.max} size={20} />
              </>
            )}
          </p>
        )}
      </Section>
      {sellers.length > 0 && (
        <Section className="px-15 pt-15 pb-3">
          <SectionHeader title={`可选择的商品 ${sellers.length}件`} className="mb-12" />
          {sellers.map((offer, index) => (
            <ShopOffer key={index} offer={offer} translations={page.shownTranslation} siteId={site_id} scene={scene} />
          ))}
        </Section>
      )}
    </>
  )
})
