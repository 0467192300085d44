import { siteIds } from '~/api/sellers/siteIds'
import { Section } from '~/ui/layout/Section'
import { SellerPicture } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { ShopScore } from '~/ui/seller/ShopScore'
import { sellerMarks } from '~/ui/seller/sellerFacts'
import { SellerActions } from '../SellerActions'
import type { SellerRelation } from '../SellerRelation'

export const ShopProfile = ({ relation }: { relation: SellerRelation }) => {
  const { info } = relation
  return (
    <Section className="mt-0! rounded-t-none px-15 pt-6 pb-15">
      <header className="flex items-center gap-12">
        <SellerPicture seller={info} />
        <div className="min-w-0 flex-1">
          <h2 className="truncate font-semibold text-16">{info.name_manual || info.name_jp || info.name}</h2>
          <ShopScore shop={info} />
        </div>
      </header>
      <SellerMarks marks={sellerMarks(info, siteIds.rakuten)} />
      <SellerActions relation={relation} />
    </Section>
  )
}
