import { jsonToStringList } from '../../../src/api/client/read.ts'
import * as api from '../../../src/api/posts/posts.ts'
import { departments } from '../../catalogue/kinds/index.ts'
import { findPost } from '../../catalogue/posts/posts.ts'
import { postPage, postRecord, suggestTags, vipRecord } from '../../catalogue/posts/records.ts'
import { type Endpoints, type FieldsOf, parseObject, type ResponseOf, refuse } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { ownPostsAmong } from '../../people/posts/index.ts'
import { ownPostRecord } from '../../people/posts/record.ts'
import { goodsOrRefuse } from '../goods/goods.ts'

export const post: Endpoints = {
  '/Post/search': ({
    search,
    filter,
    page,
    post_id,
    page_size,
  }: FieldsOf<typeof api.sendPostSearch>): ResponseOf<typeof api.postSearch> => {
    const { topics, keywords, categories } = parseObject(filter)
    const withSigns = jsonToStringList(topics).flatMap((topic) => (topic ? `#${topic.replace('#', '')}` : []))
    const criteria = {
      words: search,
      topics: withSigns,
      keywords: jsonToStringList(keywords),
      categories: jsonToStringList(categories),
      // A search sends its topic as text, which posts must have. A post's page sends a list, of which one topic is enough.
      inAll: typeof topics === 'string',
      except: post_id,
    }
    return postPage(criteria, Number(page) || 1, Number(page_size) || 20)
  },
  '/Post/getCategories': (): ResponseOf<typeof api.postGetCategories> => ({
    list: departments.map(({ nameZh }, index) => ({ id: String(index + 1), title: nameZh })),
  }),
  '/Post/getPostsDetail': (
    { post_id }: FieldsOf<typeof api.postGetPostsDetail>,
    { visitor },
  ): ResponseOf<typeof api.postGetPostsDetail> => {
    const ownPost = visitor && ownPostsAmong(ordersOf(visitor)).find(({ id }) => id === post_id)
    const found = ownPost ?? findPost(post_id) ?? refuse(api.postGone, '晒单不存在或已删除')
    const { nickname, avatar, shareCount } = found.author
    return {
      posts_info: ownPost ? ownPostRecord(ownPost) : postRecord(found),
      user_info: { nickname, avatar, share_cnt: shareCount, vip_info: vipRecord(found.author) },
    }
  },
  '/Post/getKeywordByWord': ({ word, type }: FieldsOf<typeof api.postGetKeywordByWord>) =>
    suggestTags(type === api.tagTypes.keyword ? 'keywords' : 'topics', word),
  '/Post/getCommentList': ({ pid, page, page_size }: FieldsOf<typeof api.getPostsAbout>) =>
    postPage({ about: pid ? goodsOrRefuse(pid) : undefined }, Number(page) || 1, Number(page_size) || 10),
}
