import { shareOrderTabs } from '../../../src/api/posts/codes.ts'
import { titledPlatforms } from '../../../src/api/posts/offsitePosts.ts'
import { now } from '../../catalogue/time.ts'
import { sendMessage } from '../messages/index.ts'
import { newId } from '../newId.ts'
import type { Order } from '../orders/order.ts'
import { schedule } from '../schedule.ts'
import { allPostsOf, type OffsitePost } from './index.ts'
import { alreadyRewarded, decideReview, type ReviewContext, reviewMinutes, reward } from './reviews.ts'

export const platformCodes = { weibo: '1', xiaohongshu: '2', bilibili: '3', ...titledPlatforms } as const

interface Platform {
  code: string
  name: string
  /** The host of the platform's posts. Without one, any URL is accepted. */
  host?: string
  explain: string
}

export const platforms: Platform[] = [
  {
    code: platformCodes.weibo,
    name: '微博',
    host: 'weibo.com',
    explain: '发布时带上话题#澄岫晒单#并@官方账号，写下购物体验，附3张以上商品实拍图。',
  },
  {
    code: platformCodes.xiaohongshu,
    name: '小红书',
    host: 'xiaohongshu.com',
    explain: '笔记里写明通过澄岫市集购买，附3张以上商品实拍图，并设为公开。',
  },
  {
    code: platformCodes.bilibili,
    name: '哔哩哔哩',
    host: 'bilibili.com',
    explain: '投稿开箱视频，简介里写明通过澄岫市集购买。优秀视频会在官方账号发布。',
  },
  {
    code: platformCodes.forum,
    name: '百度贴吧',
    host: 'tieba.baidu.com',
    explain: '在与商品有关的贴吧发帖，写明通过澄岫市集购买，附3张以上商品实拍图。',
  },
  {
    code: platformCodes.other,
    name: '其他平台',
    explain: '论坛、社区或视频网站都可以，写明通过澄岫市集购买，附3张以上商品实拍图。',
  },
]

export type PostFields = Pick<OffsitePost, 'platform' | 'title' | 'link' | 'picture'>

export function addOffsitePost(order: Order, fields: PostFields): OffsitePost {
  const posts = allPostsOf(order)
  const post: OffsitePost = {
    ...fields,
    id: Number(newId()),
    orderSn: order.sn,
    state: 'inReview',
    reason: '',
    remark: '',
    createdAt: now(),
  }
  posts.offsite = [post, ...posts.offsite.filter(({ platform }) => platform !== fields.platform)]
  return post
}

export function startOffsiteReview({ shopper, orders }: ReviewContext, order: Order, post: OffsitePost) {
  const judge = () => {
    if (!isLinkOfPlatform(post)) {
      post.state = 'refused'
      post.reason = '链接与所选平台不符'
      post.remark = '请复制晒单页面的完整链接'
      return { title: '站外晒单未通过', content: `${post.reason}，${post.remark}。` }
    }
    post.state = 'approved'
    if (order.stage !== 'received') return { title: '站外晒单已通过', content: `${alreadyRewarded}。` }
    orders.markPosted(order)
    const { onsite } = allPostsOf(order)
    if (onsite?.state === 'published') decideReview(onsite, 'rewarded', alreadyRewarded)
    return { title: '站外晒单已通过', content: `获得${reward}积分。` }
  }
  schedule(shopper, reviewMinutes, () => {
    // A newer post has replaced this one meanwhile.
    if (!allPostsOf(order).offsite.includes(post)) return
    sendMessage(shopper, {
      img: post.picture,
      action: `vo://mall/share/mine?type=${shareOrderTabs.outer}`,
      ...judge(),
    })
  })
}

function isLinkOfPlatform({ platform, link }: PostFields) {
  const host = platforms.find(({ code }) => code === platform)?.host
  const { hostname } = new URL(link)
  return !host || hostname === host || hostname.endsWith(`.${host}`)
}
