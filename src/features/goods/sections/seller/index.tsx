import { openSellerSubscribePage } from '~/features/sites/openers'
import { Button } from '~/ui/input/Button'
import { Sheet } from '~/ui/layout/Sheet'
import { SellerHead } from '~/ui/seller/SellerHead'
import { ShopScore } from '~/ui/seller/ShopScore'
import { grouped } from '~/ui/text/price/amounts'
import { Stars } from '~/ui/text/tags/Stars'
import { Tag } from '~/ui/text/tags/Tag'
import { openShop } from '../../bars/GoodsBottomBar'
import { openGoodsReviewPage } from '../../openers'
import { hasSellerNews, type SellerFigure, sellerFigures, sellerMarks } from '../../rules/seller'
import type { SectionProps } from '../sections'

/** Who sells the goods. A tap between the buttons leads to the seller, too. */
export default function Seller({ goods, page }: SectionProps) {
  const { seller } = page.parts
  if (!seller) return null
  const { pid, site_id, comment } = goods
  const score = site_id === '9' ? Number(seller.star_rating_score) || 0 : 0
  const marks = score > 0 ? [] : sellerMarks(seller, site_id)
  const readReviews = (reviews?: SellerFigure['reviews']) =>
    openGoodsReviewPage({ pid, site_id: seller.site_id || site_id, ...reviews })
  return (
    <Sheet>
      <SellerHead seller={seller} onlyName={site_id === '13'} onClick={() => openShop(page)}>
        {site_id === '4' && <ShopScore shop={seller} />}
        {score > 0 && (
          <span className="mt-4 flex items-center gap-9 text-13 text-slate">
            <Stars score={score} size={15} exact />
            {score.toFixed(2)}
          </span>
        )}
      </SellerHead>
      {marks.length > 0 && (
        <p className="mt-12 flex flex-wrap gap-6">
          {marks.map(({ text, isGood }) => (
            <Tag key={text} tone={isGood ? 'good' : 'plain'}>
              {text}
            </Tag>
          ))}
        </p>
      )}
      <Figures figures={sellerFigures(seller, site_id, comment?.comment_self?.total ?? 0)} onTap={readReviews} />
      <div className="mt-15 flex flex-wrap gap-8 *:flex-1 *:px-4!">
        <Button look="secondary" size="small" onClick={page.favourite.toggleShop}>
          {page.favourite.isShopKept ? '已收藏' : '收藏店家'}
        </Button>
        {hasSellerNews(seller) && (
          <Button
            look="secondary"
            size="small"
            onClick={() => openSellerSubscribePage({ seller_id: seller.id, site_id: seller.site_id })}
          >
            新品订阅
          </Button>
        )}
        <Button look="secondary" size="small" onClick={() => openShop(page)}>
          进入店铺
        </Button>
        {site_id !== '13' && (
          <Button look="secondary" size="small" onClick={() => readReviews()}>
            查看评论
          </Button>
        )}
      </div>
    </Sheet>
  )
}

interface FiguresProps {
  figures: SellerFigure[]
  onTap: (reviews: SellerFigure['reviews']) => unknown
}

const Figures = ({ figures, onTap }: FiguresProps) =>
  figures.length > 0 && (
    <div className="relative mt-15 flex text-center *:flex-1">
      {figures.map(({ label, value, reviews }) => {
        const figure = (
          <>
            <b className="block h-24 font-digit font-semibold text-18 tabular-nums leading-24">{grouped(value)}</b>
            <span className="text-12 text-slate">{label}</span>
          </>
        )
        return reviews ? (
          <button key={label} className="active:opacity-60" onClick={() => onTap(reviews)}>
            {figure}
          </button>
        ) : (
          <p key={label}>{figure}</p>
        )
      })}
    </div>
  )
