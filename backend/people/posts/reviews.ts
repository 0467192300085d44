import { rewardNeeds, shareOrderTabs } from '../../../src/api/posts/codes.ts'
import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { currentMarket } from '../../catalogue/currentMarket.ts'
import type { Buyer } from '../../catalogue/posts/people.ts'
import { allPosts } from '../../catalogue/posts/posts.ts'
import { now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { profileOf } from '../account/profile.ts'
import { sendMessage } from '../messages/index.ts'
import type { Orders } from '../orders/Orders.ts'
import type { Order } from '../orders/order.ts'
import { levelOf } from '../rewards/membership.ts'
import { pointsOf } from '../rewards/points.ts'
import { schedule } from '../schedule.ts'
import { allPostsOf, type OwnPost, ownPostsAmong } from './index.ts'
import { journeyOf } from './journey.ts'

export const reviewMinutes = 2
export const reward = pointsFor.post
export const alreadyRewarded = '该订单已领取过晒单奖励'

export interface ReviewContext {
  shopper: Shopper
  orders: Orders
}

type Story = Pick<OwnPost, 'title' | 'content' | 'topics' | 'keywords' | 'pictures' | 'goods' | 'score' | 'expressScore'>

const isPublic = ({ state }: OwnPost) => state === 'published' || state === 'rewarded'

function authorOf({ shopper, orders }: ReviewContext): Buyer {
  const { nickname, avatar } = profileOf(shopper)
  const shareCount = ownPostsAmong(orders).filter(isPublic).length
  return { uid: shopper.uid, nickname: nickname || '澄岫研究员', avatar, level: levelOf(shopper), shareCount }
}

export function writePost(context: ReviewContext, order: Order, story: Story): OwnPost {
  const posts = allPostsOf(order)
  if (posts.onsite) currentMarket().posts.delete(posts.onsite)
  const post: OwnPost = {
    ...story,
    ...journeyOf(order),
    get author() {
      return authorOf(context)
    },
    id: order.id,
    orderSn: order.sn,
    category: story.goods[0]?.kind.department.nameZh ?? '',
    createdAt: now(),
    state: 'inReview',
    reason: '审核中',
  }
  posts.onsite = post
  return post
}

export function decideReview(post: OwnPost, state: OwnPost['state'], reason: string) {
  post.state = state
  post.reason = reason
  if (isPublic(post)) currentMarket().posts.add(post)
}

export function startReview(context: ReviewContext, order: Order, post: OwnPost, minutes = reviewMinutes) {
  schedule(context.shopper, minutes, () => {
    const result = endReview(context, order, post)
    sendMessage(context.shopper, {
      img: post.pictures[0]?.url,
      action: `vo://mall/share/mine?type=${shareOrderTabs.inner}`,
      ...result,
    })
  })
}

function endReview(context: ReviewContext, order: Order, post: OwnPost) {
  const objection = objectionTo(post, context)
  if (objection) {
    decideReview(post, 'refused', objection)
    return { title: '晒单未通过', content: `${objection}，修改后可以重新提交。` }
  }
  const missing = missingForReward(post)
  if (order.stage !== 'received') {
    decideReview(post, 'rewarded', alreadyRewarded)
    return { title: '晒单已发布', content: `${alreadyRewarded}。` }
  }
  if (missing.length) {
    decideReview(post, 'published', `达标后可得${reward}积分`)
    return { title: '晒单已发布', content: `还差${missing.join('、')}，修改后可得${reward}积分。` }
  }
  context.orders.markPosted(order)
  const bonus = post.content.length >= 150 && post.pictures.length >= 6 ? 100 : 0
  if (bonus) pointsOf(context.shopper).add(bonus, '小柚娘pick', order.sn)
  decideReview(post, 'rewarded', `已获得${reward + bonus}积分`)
  return { title: '晒单已通过', content: `${bonus ? '被选为小柚娘pick，' : ''}获得${reward + bonus}积分。` }
}

function objectionTo({ id, title, content }: OwnPost, { orders }: ReviewContext) {
  if (/\d{11}|微信|QQ|http/i.test(title + content)) return '请勿留下联系方式'
  const others = [...allPosts(), ...ownPostsAmong(orders)]
  return others.some((other) => other.id !== id && other.content.trim() === content.trim()) ? '文案与已有晒单重复' : ''
}

function missingForReward({ content, pictures, topics, keywords }: OwnPost) {
  const { letters } = rewardNeeds
  return [
    content.length < letters && `${letters - content.length}字`,
    pictures.length < rewardNeeds.pictures && `${rewardNeeds.pictures - pictures.length}张图片`,
    !topics.length && !keywords.length && '1个话题或关键词',
  ].filter((one) => one !== false)
}
