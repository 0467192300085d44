import { thingOf } from '../../catalogue/generators/photos.ts'
import { postPhotos } from '../../catalogue/posts/posts.ts'
import { day, minute, now, runAt } from '../../catalogue/time.ts'
import { type Order, randomFor } from '../orders/order.ts'
import type { OrderStage } from '../orders/stages.ts'
import type { OffsitePost, OwnPost } from './index.ts'
import { addOffsitePost, platformCodes } from './offsitePosts.ts'
import { decideReview, type ReviewContext, startReview, writePost } from './reviews.ts'

const texts = {
  lovely: [
    '比照片还耐看',
    (thing: string) =>
      `${thing}到家一个星期了，每天都要多看两眼。仓库拍的照片很清楚，收到和照片一模一样，外箱里垫了厚厚的气泡膜，边角一点磕碰都没有。 #好物开箱`,
  ],
  worthIt: [
    '等了半个月，值得',
    (thing: string) =>
      `第一次从日本买${thing}，下单到签收一直看得到进度。拆开的时候全家都围过来了，做工比想象中细，价格只有国内的六成，已经在看下一件了。 #第一次海淘`,
  ],
  careful: [
    '包得比我还仔细',
    (thing: string) =>
      `${thing}外面裹了三层气泡膜，里面还垫了防潮纸，拆了足足五分钟。成色和描述一致，细节图里的小划痕要对着光才看得见，很满意的一次。 #加固包装`,
  ],
  short: ['送人很体面', (thing: string) => `给朋友挑的${thing}，包装完整，她很喜欢。`],
  contact: ['', (thing: string) => `${thing}收到了，想要同款的可以加我微信。`],
} as const

/** The rewards of these posts were already paid. */
export function seedPosts(context: ReviewContext) {
  const ordersAt = (stage: OrderStage) => context.orders.all.filter((order) => order.stage === stage)
  const [received, waiting] = ordersAt('received')
  const [shown, shownElsewhere, shownLong] = ordersAt('posted')
  const addPost = (
    order: Order | undefined,
    text: keyof typeof texts,
    pictures: number,
    state: OwnPost['state'],
    reason: string,
  ) => order && decideReview(seedPost(context, order, text, pictures), state, reason)

  addPost(received, 'short', 2, 'published', '达标后可得50积分')
  addPost(shown, 'lovely', 4, 'rewarded', '已获得50积分')
  addPost(shownElsewhere, 'contact', 1, 'refused', '请勿留下联系方式')
  addPost(shownLong, 'worthIt', 5, 'rewarded', '已获得50积分')
  if (waiting) startReview(context, waiting, seedPost(context, waiting, 'careful', 3, now() - day), day / minute)

  const link = 'https://weibo.com/8412093317'
  if (received)
    Object.assign(seedOffsitePost(received, { platform: platformCodes.xiaohongshu, title: '', link }), {
      state: 'refused',
      reason: '链接与所选平台不符',
      remark: '请复制晒单页面的完整链接',
    })
  if (shownElsewhere) seedOffsitePost(shownElsewhere, { platform: platformCodes.weibo, title: '', link }).state = 'approved'
}

const dayAfter = ({ history }: Order) => Math.min(now(), (history.at(-1)?.at ?? 0) + day)

function seedPost(context: ReviewContext, order: Order, text: keyof typeof texts, count: number, moment = dayAfter(order)) {
  const goods = order.items.map((item) => item.goods)
  const things = goods.map(({ product, colour }) => thingOf(product, colour?.[0]))
  const [title, contentOf] = texts[text]
  const content = contentOf(goods[0]?.kind.nameZh ?? '')
  return runAt(moment, () =>
    writePost(context, order, {
      title,
      content,
      topics: content.match(/#\S+/g) ?? [],
      keywords: [],
      pictures: postPhotos(things, randomFor(order, 'photos'), count),
      goods,
      score: text === 'short' ? 4 : 5,
      expressScore: text === 'lovely' ? 5 : 0,
    }),
  )
}

function seedOffsitePost(order: Order, fields: Pick<OffsitePost, 'platform' | 'title' | 'link'>) {
  const picture = order.items[0]?.goods.pictures[0] ?? ''
  return runAt(dayAfter(order), () => addOffsitePost(order, { ...fields, picture }))
}
