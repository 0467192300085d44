import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import { ChevronRight } from 'lucide-react'
import { jsonToDouble } from '~/api/client/read'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { ShareOrderPost } from '~/api/posts/posts'
import { siteIds } from '~/api/sellers/siteIds'
import { openPictureSearchPage } from '~/features/search/openers'
import { openActionLink } from '~/navigation/links'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Chip } from '~/ui/input/strips/Chip'
import { Section } from '~/ui/layout/Section'
import { HighlightedTopicText } from '~/ui/text/HighlightedText'
import { Stars } from '~/ui/text/tags/Stars'
import { openAllShareOrdersPage } from '../openers'
import { openPostTag } from '../openPostTag'

export const PostStory = ({ post, className = '' }: { post: ShareOrderPost; className?: string }) => {
  const { title, content, goods_list, ext_data } = post
  return (
    <Section className={`grid gap-12 overflow-clip p-15 ${className}`}>
      {title && <h2 className="font-semibold text-16 leading-23">{title}</h2>}
      {content && <HighlightedTopicText className="text-14 leading-24" text={content} onTopicTap={(word) => openPostTag(word)} />}
      <Journey {...ext_data} />
      {goods_list.length > 0 && (
        <div className="-mx-15 flex snap-x scroll-px-15 gap-6 sideways px-15">
          {goods_list.map((goods, index) => (
            <button
              key={goods.pid || index}
              className={`flex shrink-0 snap-start items-center gap-10 rounded-12 bg-mist p-6 pr-12 text-left active:opacity-60 ${goods_list.length > 1 ? 'w-[calc(100%-15px)]' : 'w-full'}`}
              onClick={() => openBoughtGoods(goods)}
            >
              <span className="size-46 shrink-0 overflow-hidden rounded-9">
                <GoodsPhoto goods={goods} />
              </span>
              <span className="line-clamp-2 flex-1 text-14 leading-20">{goods.pname}</span>
              <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
            </button>
          ))}
        </div>
      )}
      {Boolean(ext_data.categories?.length) && (
        <div className="flex flex-wrap gap-8">
          {ext_data.categories?.map((category) => (
            <Chip key={category} onClick={() => openAllShareOrdersPage({ category })}>
              {category}
            </Chip>
          ))}
        </div>
      )}
    </Section>
  )
}

const Journey = ({ express_type, shipping_time, express_score }: ShareOrderPost['ext_data']) => {
  const score = jsonToDouble(express_score)
  return (
    <p className="flex flex-wrap items-center gap-x-8 gap-y-4 border-line border-t pt-12 text-14 first:border-0 first:pt-0">
      <img src={plane} alt="" className="size-20" />
      <span className="flex-1 whitespace-nowrap">
        {express_type}用时{shipping_time}
      </span>
      {score ? (
        <span className="flex items-center gap-6 font-digit text-12 text-slate">
          <Stars score={score} size={12} gap={3} />
          {score.toFixed(1)}
        </span>
      ) : (
        <span className="text-slate">默认好评</span>
      )}
    </p>
  )
}

const sitesOfSinglePieces = [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions, siteIds.magi]

/** The buyer has the only piece of some items, so similar ones are searched for. Statistics name no source for that search. */
async function openBoughtGoods(goods: GoodsListItem) {
  const { site_id, action, pname, pimg } = goods
  const mayBeThere = !sitesOfSinglePieces.includes(site_id)
  if (mayBeThere && (await openActionLink(action, { scene: { kind: 'showGoods' }, goods }))) return
  openPictureSearchPage({
    site_id,
    pictureUrl: pimg,
    title: `已为您查找相似商品\n原商品：${pname}`,
    waitingText: '相似商品分析中...',
    scene: {},
  })
}
