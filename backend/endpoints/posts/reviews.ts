import * as api from '../../../src/api/posts/reviews.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { suggestTags } from '../../catalogue/posts/records.ts'
import { yenDigits, yuanDigits } from '../../catalogue/prices/money.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Market } from '../../market.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { type Order, refusePost } from '../../people/orders/order.ts'
import { allPostsOf, type OwnPost, ownPostsAmong } from '../../people/posts/index.ts'
import { journeyOf } from '../../people/posts/journey.ts'
import { ownPostRecord } from '../../people/posts/record.ts'
import { reward, startReview, writePost } from '../../people/posts/reviews.ts'
import { sizeOf } from '../../pictures/size.ts'

const canEdit = (post?: OwnPost) => post?.state === 'published' || post?.state === 'refused'

const isOtherPost = (post: OwnPost | undefined, id?: string) => post !== undefined && post.id !== id

function assertCanPost(order: Order) {
  const post = allPostsOf(order).onsite
  if (post?.state === 'inReview') throw new Refusal(4836, '晒单正在审核，暂时不能修改')
  if (order.stage !== 'received' && !canEdit(post)) refusePost()
}

/** Only pictures uploaded to this market count, and those that the post already has. */
async function picturesIn(json: string | undefined, market: Market, oldPictures: OwnPost['pictures'] = []) {
  const images = parseList(json).map((entry) => String((entry as { image?: unknown } | null)?.image ?? ''))
  return Promise.all(
    images.map(async (image) => {
      const photo = market.uploads.get(`/${image}`)
      const picture = photo
        ? { url: `/${image}`, ...(await sizeOf(photo.bytes)) }
        : (oldPictures.find(({ url }) => url === image) ?? refuse(4834, '图片上传失败，请重新选择'))
      return picture
    }),
  )
}

const parseScore = (text = '') => Math.min(5, Math.max(0, Number(text) || 0))

export const comment: Endpoints = {
  '/Comment/getOrderCommentConfig': (
    { order_sn }: FieldsOf<typeof api.commentGetOrderCommentConfig>,
    { user },
  ): ResponseOf<typeof api.commentGetOrderCommentConfig> => {
    const order = ordersOf(user).findOrRefuse(order_sn)
    assertCanPost(order)
    const { expressType, shippingDays } = journeyOf(order)
    return {
      express_type: expressType,
      shipping_time: `${shippingDays}天`,
      order_goods_list: order.items.map(({ id, goods, price }) => ({
        ...goodsRecord(goods, { inChinese: true }),
        id,
        price_jp: yenDigits(price),
        price_rmb: yuanDigits(price),
      })),
      topic_list: suggestTags('topics'),
      keywords_list: suggestTags('keywords'),
      reward_score: order.stage === 'received' ? reward : 0,
    }
  },
  '/Comment/commentOrder': async (fields: FieldsOf<typeof api.commentCommentOrder>, { user, market }) => {
    const orders = ordersOf(user)
    const order = orders.findOrRefuse(fields.order_sn)
    const { order_score, express_score, title = '', content = '', pids, topics, keywords, images, post_id } = fields
    const oldPost = allPostsOf(order).onsite
    assertCanPost(order)
    if (isOtherPost(oldPost, post_id)) throw new Refusal(4840, '该订单已有晒单，请在“我的晒单”中修改')
    if (!parseScore(order_score)) throw new Refusal(4831, '请先为订单评分')
    if (!content.trim()) throw new Refusal(4832, '请填写晒单内容')
    if (!parseList(images).length) throw new Refusal(4833, '请至少上传1张图片')
    const pictures = await picturesIn(images, market, oldPost?.pictures)
    const chosenPids = parseList(pids)
    const goods = order.items.map((item) => item.goods).filter(({ pid }) => chosenPids.includes(pid))
    if (!goods.length) throw new Refusal(4835, '请至少选择一个商品')
    // While the pictures were being read, another window may have sent a post.
    assertCanPost(order)
    const post = writePost({ shopper: user, orders }, order, {
      title,
      content,
      topics: parseList(topics).map((topic) => `#${topic}`),
      keywords: parseList(keywords).map(String),
      pictures,
      goods,
      score: parseScore(order_score),
      expressScore: parseScore(express_score),
    })
    startReview({ shopper: user, orders }, order, post)
  },
  '/Comment/getCommentList': (
    { page, count }: FieldsOf<typeof api.getCommentList>,
    { user },
  ): ResponseOf<typeof api.commentGetCommentList> => {
    const latestFirst = ownPostsAmong(ordersOf(user)).sort((a, b) => b.createdAt - a.createdAt)
    return pageOf(latestFirst, page, Number(count) || 20).list.map(
      (post): JsonOf<api.MyReview> => ({
        score: post.score.toFixed(1),
        status: post.state === 'rewarded' ? api.reviewStatus.published : api.reviewStatus[post.state],
        reason_desc: post.reason,
        posts: ownPostRecord(post),
      }),
    )
  },
}
