import type { postGetCategories, postSearch } from '../../../src/api/content/posts.ts'
import type { postGetThirdGoodsAskList } from '../../../src/api/goods/remarks.ts'
import { commentsOn, remarkRecord } from '../../catalogue/detail/comments.ts'
import { departments } from '../../catalogue/kinds/index.ts'
import { findPost } from '../../catalogue/posts/posts.ts'
import { postPage, postRecord, suggestTags, vipRecord } from '../../catalogue/posts/records.ts'
import { pageOf } from '../../catalogue/search/search.ts'
import { type Family, Refusal, type Reply } from '../../family.ts'
import { questionPage } from '../../people/sellerMessages.ts'
import { goodsOrRefuse } from '../goods/goods.ts'

/** Which comments each value of the filter "fame" lets through. */
const fames: Record<string, (score: number) => boolean> = {
  1: (score) => score >= 4,
  2: (score) => score === 3,
  3: (score) => score <= 2,
}

export const post: Family = {
  '/Post/search': ({ search, filter, page, post_id, page_size }): Reply<typeof postSearch> => {
    const { topics, categories } = JSON.parse(filter || '{}') as { topics?: string | string[]; categories?: string[] }
    const withSigns = [topics ?? []].flat().map((topic) => `#${topic.replace('#', '')}`)
    const wanted = { words: search, topics: withSigns, categories: categories ?? [], except: post_id }
    return postPage(wanted, Number(page) || 1, Number(page_size) || 20)
  },
  '/Post/getCategories': (): Reply<typeof postGetCategories> => ({
    list: departments.map(({ nameZh }, index) => ({ id: String(index + 1), title: nameZh })),
  }),
  '/Post/getPostsDetail': ({ post_id }) => {
    const found = findPost(post_id)
    if (!found) throw new Refusal(404, '晒单不存在或已删除')
    const { nickname, avatar, shareCount } = found.author
    return {
      posts_info: postRecord(found),
      user_info: { nickname, avatar, share_cnt: shareCount, vip_info: vipRecord(found.author) },
    }
  },
  '/Post/getKeywordByWord': ({ word, type }) => suggestTags(type === '2' ? 'keywords' : 'topics', word),
  '/Post/getCommentList': ({ pid, page, page_size }) =>
    postPage({ about: pid ? goodsOrRefuse(pid) : undefined }, Number(page) || 1, Number(page_size) || 10),
  '/Post/getThirdCommentList': ({ pid, page, page_size, fame, image_flag }) => {
    const goods = goodsOrRefuse(pid)
    const all = commentsOn(goods)
    const fits = fames[fame ?? '']
    const found = all.filter(({ score, images }) => (!fits || fits(score)) && (image_flag !== '1' || images.length > 0))
    const { list, hasMore } = pageOf(found, page, Number(page_size) || 10)
    return {
      total: found.length,
      all_total: all.length,
      img_total: all.filter(({ images }) => images.length > 0).length,
      has_next: Number(hasMore),
      last_id: list.at(-1)?.id,
      list: list.map((comment) => remarkRecord(comment, goods)),
    }
  },
  '/Post/getThirdGoodsAskList': ({ pid, page }, { visitor }): Reply<typeof postGetThirdGoodsAskList> =>
    questionPage(goodsOrRefuse(pid), visitor, page),
}
