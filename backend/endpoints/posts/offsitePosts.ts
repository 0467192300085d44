import { isWebUrl } from '../../../src/api/client/isWebUrl.ts'
import * as api from '../../../src/api/posts/offsitePosts.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import type { Market } from '../../market.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { refusePost } from '../../people/orders/order.ts'
import { allPostsOf } from '../../people/posts/index.ts'
import { addOffsitePost, type PostFields, platformCodes, platforms, startOffsiteReview } from '../../people/posts/offsitePosts.ts'
import { photoUrl } from '../../pictures/urls.ts'

const pictures: Record<string, { desc_img?: string; example_img?: string }> = {
  [platformCodes.weibo]: { desc_img: photoUrl('1f4f1-sky-wide'), example_img: photoUrl('bag_hand-scarf-oak-wide') },
  [platformCodes.xiaohongshu]: { example_img: photoUrl('teabowl-dango-tatami-wide') },
  [platformCodes.bilibili]: { desc_img: photoUrl('1f3ac-sand-wide'), example_img: photoUrl('joypad-oak-wide') },
  [platformCodes.forum]: { example_img: photoUrl('cam_silver-whitewood-wide') },
}

const attention = `<ol>
  <li>发布后请保持公开，审核通过前不要删除或设为仅自己可见。</li>
  <li>同一订单在同一平台只计一次，合单中的子订单不重复计算。</li>
  <li>审核通过后，积分会发放到账户，可在“我的晒单”里查看结果。</li>
</ol>`

const statusTexts = { inReview: '审核中', approved: '已通过', refused: '已拒绝' }

const isSamePost = (one: PostFields, other: PostFields) =>
  one.link === other.link && one.picture === other.picture && one.title === other.title

function assertComplete({ platform, title, link, picture }: PostFields, { uploads }: Market) {
  if (!platforms.some(({ code }) => code === platform)) throw new Refusal(1, '请选择晒单平台')
  if (!uploads.has(picture)) throw new Refusal(4834, '图片上传失败，请重新选择')
  if (!isWebUrl(link)) throw new Refusal(4837, '请复制晒单页面的完整链接')
  if (platform === platformCodes.forum && !title) throw new Refusal(4839, '请输入贴吧名称')
  if (platform === platformCodes.other && !title) throw new Refusal(4839, '请输入平台名称')
}

export const shareOrder: Endpoints = {
  '/ShareOrder/getShareConfig': ({
    src,
  }: FieldsOf<typeof api.shareOrderGetShareConfig>): ResponseOf<typeof api.shareOrderGetShareConfig> => ({
    attention: src ? attention : '',
    platform_list: platforms.map(({ code, name, explain }) => ({ platform: code, name, explain, ...pictures[code] })),
  }),
  '/ShareOrder/commitShareOrder': (
    { order_sn, platform = '', img, link = '', title = '' }: FieldsOf<typeof api.shareOrderCommitShareOrder>,
    { user, market },
  ) => {
    const orders = ordersOf(user)
    const order = orders.findOrRefuse(order_sn?.trim())
    const post: PostFields = { platform, title: title.trim(), link: link.trim(), picture: `/${img}` }
    const earlierPost = allPostsOf(order).offsite.find((other) => other.platform === platform)
    if (earlierPost && earlierPost.state !== 'refused' && isSamePost(earlierPost, post)) return
    const canPost = earlierPost ? earlierPost.state !== 'approved' : order.stage === 'received'
    if (!canPost) refusePost()
    assertComplete(post, market)
    const otherPosts = orders.all.flatMap((other) => (other === order ? [] : allPostsOf(other).offsite))
    if (otherPosts.some((other) => other.link === post.link)) throw new Refusal(4838, '该链接已提交过')
    startOffsiteReview({ shopper: user, orders }, order, addOffsitePost(order, post))
  },
  '/ShareOrder/getList': ({ page, count }: FieldsOf<typeof api.getList>, { user }): ResponseOf<typeof api.shareOrderGetList> => {
    const postData = ordersOf(user).all.flatMap((order) => allPostsOf(order).offsite.map((post) => ({ post, order })))
    const latestFirst = postData.sort((a, b) => b.post.createdAt - a.post.createdAt)
    return pageOf(latestFirst, page, Number(count) || 20).list.map(
      ({ post, order }): JsonOf<api.ShareOrderApplication> => ({
        id: post.id,
        order_sn: order.sn,
        img: post.picture,
        status: api.offsiteStatus[post.state],
        status_desc: statusTexts[post.state],
        created_at: timeText(post.createdAt),
        is_featured: post.state === 'approved' && post.platform === platformCodes.bilibili,
        refuse_reason_desc: post.reason,
        remark: post.remark,
        order_goods: order.items[0] && goodsRecord(order.items[0].goods, { inChinese: true }),
      }),
    )
  },
}
