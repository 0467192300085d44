import { observer } from 'mobx-react-lite'
import { siteIds } from '~/api/sellers/siteIds'
import { Art } from '~/ui/art/Art'
import { Panel, Section } from '~/ui/layout/Section'
import { SellerFigures } from '~/ui/seller/SellerFigures'
import { SellerPicture } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { SellerScore } from '~/ui/seller/SellerScore'
import { profileMarks, sellerFigures } from '~/ui/seller/sellerFacts'
import { ExpandableText } from '~/ui/text/ExpandableText'
import type { Seller } from './Seller'
import { SellerActions } from './SellerActions'
import type { SellerRelation } from './SellerRelation'

interface SellerProfileProps {
  seller: Seller
  relation: SellerRelation
}

export const SellerProfile = observer(function SellerProfile({ seller, relation }: SellerProfileProps) {
  const { info } = relation
  const { site_id } = info
  const score = site_id === siteIds.rakuma ? Number(info.star_rating_score) || 0 : 0
  return (
    <Section className="mt-0! rounded-t-none px-15 pt-6 pb-15">
      <header className="flex items-center gap-12">
        <SellerPicture seller={info} />
        <div className="min-w-0 flex-1">
          <h2 className="wrap-anywhere line-clamp-2 font-semibold text-16">{seller.name}</h2>
          {score > 0 && <SellerScore score={score} />}
        </div>
      </header>
      {!score && <SellerMarks marks={profileMarks(info, site_id)} />}
      <SellerFigures figures={sellerFigures(info, site_id, info.comment_cnt)} />
      <SellerActions relation={relation} />
      {info.introduction && <Introduction seller={seller} text={seller.introduction || info.introduction} />}
    </Section>
  )
})

const Introduction = observer(({ seller: { isTranslated, toggleTranslation }, text }: { seller: Seller; text: string }) => (
  <div className="mt-15">
    <Panel className="flex items-end gap-6 py-10 pr-4 pl-12">
      <ExpandableText
        text={text}
        lines={2}
        words={{ expand: '查看全部', collapse: '收起' }}
        className="min-w-0 flex-1 text-14 leading-21"
      />
      <button
        className="-my-9 grid size-40 shrink-0 place-items-center active:opacity-60"
        aria-label={isTranslated ? '显示原文' : '翻译成中文'}
        onClick={toggleTranslation}
      >
        <Art name={`trans_${isTranslated ? 'cn2jp' : 'jp2cn'}`} className="size-36" />
      </button>
    </Panel>
  </div>
))
