import { goodsTypes, largeChoices, liveOrders, liveStatus, noticeLooks, shopLocations } from '../../../../src/api/goods/codes.ts'
import { buyModels } from '../../../../src/api/lists/codes.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { filingModes } from '../../../../src/api/shipping/codes.ts'
import { usualRouteCode } from '../../../../src/api/shipping/knownLines.ts'
import { drawingUrl, photoUrl } from '../../../pictures/urls.ts'
import { isAuction, isOnSale, priceNow } from '../../auctions.ts'
import { isNotBlocked } from '../../currentMarket.ts'
import { daysToWarehouse } from '../../freight/journey.ts'
import { findLine, type Line, linePrice } from '../../freight/lines.ts'
import { estimatedDuty } from '../../freight/tax.ts'
import { weightInSellersBox } from '../../freight/weights.ts'
import { brandsOf } from '../../generators/brands.ts'
import { variantsOf } from '../../generators/variants.ts'
import { allGoods, type Goods, goods as onSale } from '../../goods.ts'
import type { Kind, Product } from '../../kinds/index.ts'
import { figures } from '../../kinds/toys.ts'
import { sum } from '../../lists.ts'
import { otherOffersOf, usedOffersOf } from '../../offers.ts'
import { identityFrom, isShippingFree } from '../../prices/fees.ts'
import { canBeAuthenticated } from '../../prices/services.ts'
import { randomFrom } from '../../random.ts'
import { goodsLink } from '../../records.ts'
import { liveRoom } from '../../sites.ts'
import { tagsOf } from '../../tags.ts'
import { day, now, timeText } from '../../time.ts'
import { feeGroups } from '../fees.ts'
import { onSite, samples } from './sample.ts'

const cars = figures.kinds.find(({ nameZh }) => nameZh === '合金小汽车') as Kind

/** A set weighs as much as all its parts, so it is a product of its own. */
const carSet: Product = {
  ...(cars.products[0] as Product),
  name: `${cars.name} ${cars.products.length}点セット`,
  nameZh: `${cars.nameZh} ${cars.products.length}件套装`,
  grams: sum(cars.products.map(({ grams }) => grams)),
}

/** The parts of the set on their own. Some of them may be sold out. */
const itemsOfSet = ({ siteId }: Goods) =>
  cars.products.flatMap((product) => {
    const offers = allGoods().filter((item) => item.product === product && !isAuction(item) && isNotBlocked(item))
    return offers.find((item) => item.siteId === siteId) ?? offers[0] ?? []
  })

const officialOfferOf = ({ product }: Goods) =>
  onSale.find((item) => item.siteId === siteIds.own && item.product === product && item.stock > 0)

/** The page of these items has no list of fees. It estimates the freight of a parcel with nothing else. */
const feesInPrice = (goods: Goods) => ({
  introduce_group: [],
  express_price: String(linePrice(findLine(usualRouteCode) as Line, weightInSellersBox(goods.product.grams))),
})

const longText = ({ pictures }: Goods, [title, ...columns]: string[]) => [
  `<center><font color="#bf0000" size="5">${title}</font></center>
<table width="900" border="1"><tr>${columns.map((column) => `<th>${column}</th>`).join('')}</tr>
<tr><td>M</td><td>69</td><td>51</td><td>44</td><td>60</td></tr><tr><td>L</td><td>72</td><td>54</td><td>46</td><td>62</td></tr></table>`,
  Array.from({ length: 200 }, (_, index) => `<img src="${pictures[index % pictures.length]}?w=800" width="900">`).join('<br>'),
]

const gift = { name: 'まいにちシール', nameZh: '日常贴纸', picture: photoUrl('stickers-studio') }

/** A new edition, since the product's earlier buyers have reviewed it. */
function preOrder({ product }: Goods) {
  const date = new Date()
  date.setMonth(date.getMonth() + 2, 21)
  return {
    shipsFrom: date.getTime(),
    presaleTime: `${date.getFullYear()}年${date.getMonth() + 1}月下旬`,
    priceBefore: undefined,
    name: `【再販予約】${product.name}`,
    nameZh: `【再版预约】${product.nameZh}`,
  }
}

export const special = samples([
  {
    name: '成交行情',
    fits: onSite(siteIds.snkrdunk, 'sneakers', 'gel', 'court'),
    changes: { obstacle: '不能代购' },
    holdsForVariants: true,
    detail: (goods) => ({
      others: { goods_type: goodsTypes.pastSales },
      introduce_group: feeGroups(goods).filter(({ type }) => type === 'attr'),
      ext_info: { others: { trades: tradesOf(goods), items: otherOffersOf(goods).slice(0, 7).map(setItemRecord) } },
    }),
  },
  {
    name: '套装',
    fits: (goods) => onSite(siteIds.surugaya, 'sedan', 'firetruck', 'truck')(goods) && !goods.isNew,
    changes: {
      product: carSet,
      name: carSet.name,
      nameZh: carSet.nameZh,
      price: 28_500,
      priceBefore: undefined,
      pictures: ['sedan-firetruck', ...cars.products.map(({ thing }) => thing)].map((things) => photoUrl(`${things}-studio`)),
    },
    detail: (goods) => ({
      ext_info: {
        others: {
          suit_goods_list: itemsOfSet(goods).map((item) => ({
            img: item.pictures[0],
            site_id: item.siteId,
            pid: item.pid,
            pname: item.nameZh,
            is_old: !item.isNew,
            checked: isOnSale(item),
            price_jp: priceNow(item),
          })),
        },
      },
    }),
  },
  {
    name: '同款最低价',
    // Used offers of the same product are never more expensive than a new one.
    fits: (goods) => goods.isNew && onSite(siteIds.surugaya, ...cars.products.map(({ thing }) => thing))(goods),
    detail: (goods) => {
      const { pid, pictures, nameZh, siteId, price } = usedOffersOf(goods)[0] ?? goods
      const set = onSale.find(({ product }) => product === carSet)
      return {
        others: { suit_rel: { suit_action: goodsLink(set?.pid ?? '') } },
        // The link to used offers would replace the one to the set.
        async_fetch: { to_another: undefined },
        ext_info: {
          others: { product_component: { pid, pimg: pictures[0], pname: nameZh, price_jp: String(price), site_id: siteId } },
        },
      }
    },
  },
  {
    name: '多色图片与特典',
    fits: (goods) => onSite(siteIds.zozotown)(goods) && goods.colour !== undefined && brandsOf([goods]).length > 0,
    detail: (goods) => {
      const [maker] = brandsOf([goods])
      const action = `vo://mall/search?site_id=${siteIds.zozotown}&keywords=${encodeURIComponent(maker?.name ?? '')}`
      const { kind, colour } = goods
      const others = variantsOf(goods)?.list.filter((variant) => variant.goods.colour !== colour) ?? []
      const colours = new Map([goods, ...others.map((variant) => variant.goods)].map((one) => [one.colour?.[2], one.pictures[0]]))
      // A tap on a colour shows the picture at the same place.
      const pictures = [...colours.values(), ...goods.pictures.slice(1)].map((url) => `${url}?w=800`)
      return {
        all_image_list: pictures,
        big_image_list: pictures,
        ext_info: {
          others: {
            goods_colors: [...colours].map(([color_name, image]) => ({ image, color_name })),
            special_list: [
              { title: '先着特典', name: gift.name, images: [gift.picture], info: '<p>なくなり次第終了します。</p>' },
              { title: '店舗特典', name: 'ポストカード', images: [], info: '<p>1点お買い上げごとに1枚差し上げます。</p>' },
            ],
            maker_info: [
              { label: '厂商', value: [{ title: maker?.name, action }] },
              {
                label: '分类',
                value: [kind.department, kind].map(({ nameZh }) => ({
                  title: nameZh,
                  action: `vo://mall/search_new?keywords=${encodeURIComponent(nameZh)}`,
                })),
              },
            ],
          },
        },
        others: { author: maker?.name, author_action: action },
      }
    },
    inChinese: () => ({
      special_list: [
        { title: '先到先得特典', name: gift.nameZh, images: [gift.picture], info: '<p>数量有限，送完为止。</p>' },
        { title: '店铺特典', name: '明信片', images: [], info: '<p>每购买一件赠送一张。</p>' },
      ],
    }),
  },
  {
    name: '图文很长，有尺码表',
    fits: (goods) => onSite(siteIds.zozotown, 'hoodie')(goods) && isShippingFree(goods),
    detail: (goods) => ({
      ext_info: { detail: longText(goods, ['★ 全品送料無料 ★', 'サイズ', '着丈', '身幅', '肩幅', '袖丈']) },
    }),
    textInChinese: (goods) => longText(goods, ['★ 全场免日本运费 ★', '尺码', '衣长', '胸宽', '肩宽', '袖长']).join(''),
  },
  {
    name: '卖家可选备注',
    fits: onSite(siteIds.rakuten, 'leathernote'),
    detail: () => ({
      ext_info: {
        custom_options: [
          { label: 'ギフト包装', input_type: 'select', require: 1, options: ['希望しない', '希望する'] },
          { label: '名入れ（20文字まで）', input_type: 'text', require: 0 },
          { label: 'のし', input_type: 'select', require: 0, options: ['なし', '内のし', '外のし'] },
          { label: '同梱品', input_type: 'multi_select', require: 0, options: ['カード', '保証書', '紙袋'] },
        ],
      },
    }),
  },
  {
    name: '官方代购与限时活动',
    fits: (goods) => onSite(siteIds.amazon)(goods) && goods.priceBefore !== undefined && Boolean(officialOfferOf(goods)),
    detail: (goods) => ({
      self_rel: officialOfferOf(goods)?.pid,
      velmo_activity: {
        start: timeText(now() - day),
        end: timeText(now() + 1.2 * day),
        desc: '限时特惠',
        price_desc: '活动价',
      },
      sunshine_enable: true,
      bottom_ad: [{ img: drawingUrl('banner-tea-slim'), name: '日本茶特集', action: 'vo://mall/card?page_id=tea' }],
    }),
  },
  {
    name: '原站价格待确认',
    fits: onSite(siteIds.amazon),
    detail: () => ({ others: { api_price_type: 'business' } }),
  },
  {
    name: '易混淆，卖家在海外，风险提示',
    fits: onSite(siteIds.mercari, 'ironking'),
    changes: { place: ['香港', '香港'] },
    detail: () => ({
      confusable_words: '<p>标题中的「<b>复刻版</b>」表示<b>后来重新生产</b>，并非当年的原品，请确认后再购买。</p>',
      shop_in_jp: { in_jp: shopLocations.abroad, name: '香港' },
      detail_risk_notice: [
        { msg: '该类商品不支持退换，请仔细查看照片。', type: 3, color: '#191919', bg_color: '#FFF6C2', mode: noticeLooks.bubble },
        {
          msg: '商品从香港寄往东京仓，入库通常晚一周。',
          type: 5,
          color: '#6E6E6E',
          bg_color: '#F5F5F5',
          mode: noticeLooks.strip,
        },
      ],
    }),
  },
  {
    name: '部分图片不宜展示',
    fits: onSite(siteIds.mercari, 'tamagoyaki', 'sukiyaki'),
    detail: ({ pictures }) => {
      const all = [...pictures.slice(0, 2), photoUrl('1f52a-studio'), ...pictures.slice(2)].map((url) => `${url}?w=800`)
      return { all_image_list: all, big_image_list: all }
    },
  },
  { name: '大件商品', fits: onSite(siteIds.amazon, 'bmx') },
  {
    name: '可能是大件商品',
    fits: onSite(siteIds.rakuten, 'bmx'),
    detail: (goods) => ({
      is_large: false,
      tags_v2: tagsOf(goods),
      notice: undefined,
      user_large_goods_ensure: {
        choice: true,
        choice_detail: [
          { type: largeChoices.large, title: '是大件商品', desc: '三边之和超过160厘米，或重量超过20公斤' },
          { type: largeChoices.usual, title: '不是大件商品', desc: '可以按普通包裹寄送' },
          { type: largeChoices.unsure, title: '不确定', desc: '付款后由工作人员核对' },
        ],
      },
    }),
  },
  {
    name: '需整组购买',
    fits: (goods) => onSite(siteIds.cosme, 'facemask', 'soaps', 'handcream')(goods) && goods.stock >= 9,
    changes: { step: 3 },
  },
  { name: '预售', fits: onSite(siteIds.rakuten, 'fig1', 'fig3'), changes: preOrder },
  { name: '立即购买', fits: onSite(siteIds.own), detail: () => ({ buy_model: buyModels.atOnce }) },
  {
    name: '新用户下单时填写身份证',
    fits: ({ price, stock, auction }) => price >= identityFrom && stock > 0 && !auction,
  },
  {
    name: '直播商品',
    fits: onSite(siteIds.own),
    detail: () => ({
      site_id: siteIds.live,
      live_id: '20260101',
      live_tags: { text: ['直播专享', '主播力荐'], color: '#FFE900' },
      shop: {
        site_id: siteIds.live,
        name: liveRoom,
        live_info: { live_status: liveStatus.running, live_status_desc: '', live_order_status: liveOrders.open },
      },
    }),
  },
  {
    name: '另有更合适的商品，运费待查',
    fits: (goods) =>
      onSite(siteIds.surugaya)(goods) &&
      canBeAuthenticated(goods) &&
      otherOffersOf(goods).some(({ price }) => price < goods.price),
    detail: () => ({
      async_fetch: {
        seller: true,
        store_shipping_fee: true,
        authenticate: true,
        multi_seller: true,
        to_another: { flag: true, text: '', action: '' },
        comment_third: true,
        ask_third: true,
      },
      comment: { comment_third: undefined },
      shop_in_jp: { in_jp: shopLocations.unknown, name: '' },
    }),
  },
  {
    name: '费用无明细，价值较高',
    fits: (goods) => onSite(siteIds.mercari)(goods) && goods.price > 16_000,
    changes: { hasFeeInPrice: true },
    detail: (goods) => ({
      ...feesInPrice(goods),
      pre_arrive_time: `下单后${daysToWarehouse}`,
      others: { price_type: goods.condition.nameZh },
      filing_info: {
        express_type: '翔澜通专线关税',
        parcel_tax_fee_jp: String(estimatedDuty(goods)),
        filing_mode: filingModes.post,
      },
    }),
  },
  {
    name: '费用无明细，限时活动',
    fits: (goods) => onSite(siteIds.rakuten)(goods) && goods.price < 0.6 * Number(goods.priceBefore) && isShippingFree(goods),
    changes: { hasFeeInPrice: true },
    detail: (goods) => ({
      ...feesInPrice(goods),
      presale_time: `${timeText(now() - day)} 开始`,
      others: {
        super_deal: true,
        super_available: true,
        activity_end_time: timeText(now() + 2 * day),
        sell_date: '2026年9月',
      },
    }),
  },
  {
    name: '费用无明细，分店商品',
    fits: onSite(siteIds.surugaya),
    changes: { hasFeeInPrice: true },
    detail: (goods) => ({ ...feesInPrice(goods), others: { is_main_store: false } }),
  },
  {
    name: '规格稍后才到',
    fits: (goods) => onSite(siteIds.zozotown)(goods) && Boolean(variantsOf(goods)),
    detail: () => ({ async_fetch: { spu: true }, spu_info: undefined }),
  },
])

function tradesOf(goods: Goods) {
  const random = randomFrom(`trades ${goods.pid}`)
  return Array.from({ length: 24 }, (_, index) => ({
    size: goods.size ?? '',
    quantity: 1,
    price: Math.round((goods.price * (0.82 + random.next() * 0.36)) / 100) * 100,
    completed_at: Math.round((now() - (index * 14 + random.next() * 12) * day) / 1000),
  }))
}

const setItemRecord = ({ pid, nameZh, pictures, price, siteId }: Goods) => ({
  id: pid,
  pid,
  name: nameZh,
  name_zh: nameZh,
  image: pictures[0],
  price: String(price),
  site_id: siteId,
})
