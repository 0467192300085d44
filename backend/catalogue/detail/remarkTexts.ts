import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isPrivate, isUsed, unmarked } from '../generators/wording.ts'
import type { Goods } from '../goods.ts'
import { beauty } from '../kinds/beauty.ts'
import { cameras } from '../kinds/cameras.ts'
import { fashion } from '../kinds/fashion.ts'
import { kitchen } from '../kinds/home.ts'
import type { Kind } from '../kinds/index.ts'
import type { Fact } from '../kinds/kind.ts'
import { books } from '../kinds/media.ts'
import { isShippingFree } from '../prices/fees.ts'

/** Texts with the condition under which they are true. None: always. */
export interface Texts<About extends keyof Goods = keyof Goods> {
  isTrue?: (goods: Pick<Goods, About>) => unknown
  /** In each line, every text in Japanese and in Chinese. */
  lines: string
}

type Product = Pick<Goods, 'product'>
const is =
  (...facts: Fact[]) =>
  ({ product }: Product) =>
    facts.every((fact) => product.facts.has(fact))
const shows =
  (...things: string[]) =>
  ({ product }: Product) =>
    things.includes(product.thing)
const isKind =
  (nameZh: Kind['nameZh']) =>
  ({ kind }: Pick<Goods, 'kind'>) =>
    kind.nameZh === nameZh

/** Each line begins with the stars. */
export const sellerReviews: Texts<'seller'>[] = [
  {
    lines: `
      5 | 注文から2日で届きました。早くて助かります。 | 下单两天就到了，真快，帮大忙了。
      5 | 梱包がとても丁寧で、気持ちよく開けられました。 | 包装非常仔细，拆得很舒心。
      5 | プチプチが二重に巻いてありました。ここまでしていただけるとは。 | 裹了两层气泡膜，没想到这么用心。
      5 | 質問にすぐ答えてくださったので、安心して購入できました。 | 提问很快就有回复，买得很放心。
      5 | 写真と説明のとおりで、満足しています。 | 和照片、说明一致，很满意。
      5 | 大雨の日でしたが、ビニールで包んであり濡れていませんでした。 | 那天下大雨，外面套了塑料袋，一点没湿。
      5 | 説明が正直で、好感が持てました。 | 说明写得很实在，印象很好。
      5 | 当日発送、緩衝材もたっぷり。言うことなしです。 | 当天发货，缓冲材料也足，没得挑。
      5 | 無事に受け取りました。またお願いします。 | 已平安收到，下次还找您。
      5 | 対応が早く、安心できるお取引でした。 | 回应很快，买得很安心。
      5 | 遠方ですが、箱の中で動いた跡もなく届きました。 | 路途很远，东西在箱子里一点没晃动。
      4 | 土日を挟んで少し待ちましたが、問題ありません。 | 中间隔了周末，多等了两天，没问题。
      4 | 届くまで5日かかりましたが、品物には満足です。 | 等了五天才到，不过东西很满意。
      4 | 箱が大きすぎて驚きました。中はきちんと固定されていました。 | 箱子大得吓人，不过里面固定得很好。
      3 | 発送は早かったのですが、配送に時間がかかりました。 | 发货挺快，就是路上走得久。
      3 | 梱包はやや簡単でした。中身は無事です。 | 包装有点简单，东西没事。
      3 | 連絡が少なく、届くまで少し不安でした。 | 联系不多，收到之前有点不安。
      3 | 可もなく不可もなく、普通のお取引でした。 | 不好不坏，普普通通的一次交易。
      3 | 対応は丁寧ですが、返事に2日かかりました。 | 态度很好，就是隔了两天才回复。
      2 | 箱の角が大きくへこんでいました。中身が無事だったのが救いです。 | 箱角瘪了一大块，还好里面没事。
      2 | 予定日を過ぎても連絡がなく、こちらから問い合わせました。 | 过了预定日期也没消息，最后是我去问的。
      2 | 質問に返事がないまま、発送されました。 | 提的问题一直没回，就直接发货了。`,
  },
  {
    isTrue: isPrivate,
    lines: `
      5 | ありがとうございました！またご縁がありましたら、よろしくお願いします。 | 谢谢！以后有缘再请多关照。
      5 | 迅速丁寧なお取引、ありがとうございました。 | 交易又快又细心，谢谢您。
      5 | 手書きのひとことが入っていて、ほっこりしました。 | 里面有手写的小纸条，心里暖暖的。
      5 | こちらの受け取りが遅れたのに、気持ちよく待っていただきました。 | 我收货晚了，对方也很体谅地等我。
      5 | 初めてで不安でしたが、こまめに連絡をいただけました。 | 第一次买有点不安，好在对方一直及时联系。
      5 | 評価が遅くなり、すみません。無事に届いています！ | 评价晚了不好意思，已经平安收到啦！`,
  },
  {
    isTrue: ({ seller }) => seller.isBusiness,
    lines: `
      5 | 3回目の利用です。いつも間違いがありません。 | 第三次在这家买了，从没出过错。
      5 | 納品書まできちんと入っていて、信頼できるお店です。 | 连出货单都放得好好的，是家可靠的店。
      5 | レビューを見て決めましたが、評判どおりのお店でした。 | 看了评价才下单的，果然名不虚传。
      5 | 配送状況がすぐ分かり、スムーズでした。 | 物流随时能查，很顺利。
      5 | 値段も良心的で、家族にも勧めました。 | 价格实在，已经推荐给家人了。
      2 | 別の品が届き、交換に10日かかりました。 | 寄错了东西，换货花了十天。`,
  },
]

/** Each line begins with the stars. */
export const productReviews: Texts<'product' | 'kind'>[] = [
  {
    isTrue: is('breakable'),
    lines: '5 | 割れ物なので心配でしたが、何重にも包まれて無傷でした。 | 易碎品本来很担心，里三层外三层，完好无损。',
  },
  {
    isTrue: is('food'),
    lines: `
      5 | 期限に余裕があり、家族みんなでいただきました。 | 保质期还很长，一家人都很喜欢。
      3 | 味は良いのですが、思ったより量が少なめです。 | 味道不错，就是量比想的少。`,
  },
  { isTrue: isKind('茶咖啡'), lines: '5 | 封を開けた瞬間の香りが違います。 | 一开封，香气就不一样。' },
  { isTrue: isKind('护肤'), lines: '5 | 敏感肌ですが、しみずに使えています。 | 我是敏感肌，用着不刺痛。' },
  { isTrue: isKind('口红彩妆'), lines: '4 | 画面で見るより落ち着いた色で、普段使いできます。 | 比屏幕上看着沉稳，日常也能用。' },
  {
    isTrue: ({ kind }) => [kitchen, beauty].includes(kind.department),
    lines: '5 | 母への贈り物に。とても喜んでくれました。 | 送给妈妈的，她特别喜欢。',
  },
  {
    isTrue: (goods) => is('top')(goods) && !isKind('裙装和服')(goods),
    lines: '5 | 身長165cmでM。丈も肩もちょうどよかったです。 | 身高165穿M，长短和肩宽都正好。',
  },
  { isTrue: is('bottom'), lines: '5 | 洗っても縮みません。腰まわりも表のとおりでした。 | 洗了没缩水，腰围也和表上一样。' },
  { isTrue: is('shoe'), lines: '5 | 普段26.5cmで、同じサイズでぴったりでした。 | 平时穿26.5，照样买正合适。' },
  { isTrue: is('pump'), lines: '4 | 少し幅広なので、0.5cm小さくしてちょうどよかったです。 | 稍微偏宽，选小半码正好。' },
  { isTrue: is('dyed'), lines: '5 | 気に入ったので、色違いも注文しました。 | 太喜欢了，又下单了别的颜色。' },
  {
    isTrue: (goods) => is('dyed')(goods) && goods.kind.department === fashion,
    lines: '3 | 色が写真より濃いめです。合わせやすいので使っています。 | 颜色比照片深一些，好在好搭配。',
  },
  { isTrue: is('powered'), lines: '5 | 届いてすぐ電源を入れました。問題なく動いています。 | 到手就开机试了，一切正常。' },
  { isTrue: isKind('腕表'), lines: '5 | 文字盤が写真よりきれいで、毎日着けています。 | 表盘比照片还好看，每天都戴。' },
  { isTrue: isKind('毛绒玩偶'), lines: '5 | ふわふわです。娘が離しません。 | 软乎乎的，女儿抱着不撒手。' },
  {
    isTrue: ({ kind }) => kind.department === books,
    lines: '5 | 角折れもなく届き、一気に読みました。 | 没有折角，一口气读完了。',
  },
  { isTrue: isKind('比例手办'), lines: '5 | 塗装が細かく、箱まで捨てられません。 | 涂装很精细，连盒子都舍不得扔。' },
  { isTrue: isKind('钢笔圆珠笔'), lines: '5 | 書き味がなめらかで、手紙を書く回数が増えました。 | 书写顺滑，写信都变勤快了。' },
  {
    isTrue: ({ product }) => product.grams >= 3000,
    lines: '3 | 思ったより大きく、置き場所を先に測ればよかったです。 | 比想象的大，早知道先量好地方。',
  },
]

const isShop = ({ seller }: Goods) => seller.isBusiness
const isListing = ({ auction }: Goods) => !auction

const discount = 'お値下げは可能でしょうか？ | 请问可以便宜一点吗？'

/** If several answers to a question are true, the last one counts. */
export const questions: Texts[] = [
  {
    isTrue: ({ presaleTime }) => !presaleTime,
    lines: '土日も発送していますか？ | 周末也发货吗？ | 土日はお休みで、月曜から順に発送します。 | 周末休息，周一起依次发货。',
  },
  {
    isTrue: isListing,
    lines: `${discount} | 申し訳ございません、現在の価格でお願いいたします。 | 不好意思，目前按这个价格出售。`,
  },
  {
    isTrue: (goods) => isListing(goods) && isShippingFree(goods),
    lines: `${discount} | 送料込みですので、この価格でお願いいたします。 | 价格已含运费，请按这个价格购买。`,
  },
  {
    isTrue: (goods) => isListing(goods) && goods.likes > 100,
    lines: `${discount} | 「いいね」を多くいただいているので、このままの価格でお願いします。 | 收藏的人不少，还是按这个价格吧。`,
  },
  {
    isTrue: ({ priceBefore }) => priceBefore,
    lines: `${discount} | すでにお値下げしたので、これ以上は難しいです。 | 已经降过一次了，没法再低了。`,
  },
  {
    isTrue: (goods) => isListing(goods) && isShop(goods) && goods.siteId !== siteIds.mercari,
    lines: `
      ${discount} | 申し訳ございません、当店では価格のご相談を承っておりません。 | 抱歉，本店不议价。
      領収書は発行できますか？ | 可以开收据吗？ | はい。ご注文の際に宛名をお知らせください。 | 可以，下单时请告知抬头。
      店頭で実物を見られますか？ | 可以到店里看实物吗？ | 倉庫から発送のため、店頭ではご覧いただけません。 | 从仓库发货，店里看不到。`,
  },
  {
    isTrue: (goods) => isListing(goods) && isPrivate(goods),
    lines: `
      即購入しても大丈夫ですか？ | 可以直接购买吗？ | はい、コメントなしでご購入いただけます。 | 可以，不用留言，直接买就行。
      専用にしていただけますか？ | 可以帮我留着吗？ | 申し訳ございません、先にご購入の方を優先しております。 | 不好意思不预留，先买先得。`,
  },
  {
    isTrue: (goods) => isPrivate(goods) && isUsed(goods),
    lines: 'ペットや喫煙者はいますか？ | 家里有宠物或有人抽烟吗？ | どちらもおりません。 | 都没有。',
  },
  {
    isTrue: (goods) => isPrivate(goods) && isUsed(goods) && goods.size,
    lines: '何回くらい使用されましたか？ | 大概用过几次？ | 2、3回です。目立つ汚れはありません。 | 用过两三次，没有明显污渍。',
  },
  {
    isTrue: (goods) => isShop(goods) && goods.isNew && is('powered')(goods),
    lines: 'メーカー保証は付きますか？ | 有厂家保修吗？ | はい、お届けから1年です。 | 有，收货起一年。',
  },
  {
    isTrue: (goods) => isShop(goods) && goods.condition === unmarked,
    lines:
      '「目立った傷なし」とは、どの程度ですか？ | “无明显伤痕”具体是什么程度？ | 近くで見て分かる、小さな擦れがある場合がございます。 | 近看可能有细小的擦痕。',
  },
  {
    isTrue: is('top'),
    lines:
      '着丈を教えていただけますか？ | 可以告诉我衣长吗？ | サイズ表をご覧ください。実寸もほぼ同じです。 | 请看尺寸表，实际量也差不多。',
  },
  {
    isTrue: (goods) => isKind('运动鞋')(goods) && goods.isNew,
    lines: '普段26cmですが、どのサイズがよいですか？ | 平时穿26，选哪个尺码好？ | 26.5cmをおすすめします。 | 建议选26.5。',
  },
  {
    isTrue: is('food'),
    lines:
      '賞味期限はどのくらいですか？ | 保质期还有多久？ | 期限の半分以上が残っているものをお送りします。 | 寄出的都至少还剩一半。',
  },
  {
    isTrue: (goods) => isUsed(goods) && is('breakable')(goods),
    lines: '欠けやひびはありませんか？ | 有没有缺口或裂纹？ | ありません。光に当てて確認しました。 | 没有，对着光仔细检查过。',
  },
  {
    isTrue: (goods) => isUsed(goods) && is('powered')(goods),
    lines: '動作に問題はありませんか？ | 用起来有问题吗？ | はい、昨日も動かして確認しました。 | 没问题，昨天还开机确认过。',
  },
  {
    isTrue: (goods) => isUsed(goods) && goods.kind.department === cameras,
    lines:
      'レンズにカビやくもりはありますか？ | 镜头有霉斑或起雾吗？ | どちらもありません。細かなほこりが少しあります。 | 都没有，只有少量细小灰尘。',
  },
  {
    isTrue: (goods) => isUsed(goods) && isKind('比例手办')(goods),
    lines: '箱は付きますか？ | 带盒子吗？ | はい、箱に入れてお送りします。 | 带，会装在盒子里寄出。',
  },
  {
    isTrue: (goods) => isUsed(goods) && shows('card_mia', 'card_sea', 'card_forest')(goods),
    lines:
      '白かけや傷はありますか？ | 有白边或划痕吗？ | 肉眼では見当たりません。スリーブに入れて保管しています。 | 肉眼看不出来，一直放在卡套里。',
  },
  {
    isTrue: (goods) => isUsed(goods) && goods.kind.department === books && !is('old')(goods),
    lines: '書き込みや日焼けはありますか？ | 有写过字或发黄吗？ | 書き込みも日焼けもありません。 | 没写过字，也没发黄。',
  },
  {
    isTrue: shows('bag_tote', 'bag_boston', 'briefcase', 'daypack', 'schoolpack', 'randoseru'),
    lines: 'A4は入りますか？ | 放得下A4吗？ | はい、余裕をもって入ります。 | 放得下，还有余地。',
  },
  {
    isTrue: shows('bag_mini', 'shoulderbag', 'bag_hand'),
    lines: 'A4の書類は入りますか？ | A4文件放得进去吗？ | 入りません。長財布とスマホは入ります。 | 放不下，长钱包和手机可以。',
  },
  {
    isTrue: shows('ring_pink', 'ring_silver'),
    lines: '指輪のサイズは何号ですか？ | 戒指是几号的？ | 11号です。 | 11号。',
  },
  {
    isTrue: shows('mantelclock', 'blackphone', 'typewriter'),
    lines: 'いつ頃の品ですか？ | 大概是什么时候的东西？ | 昭和40年代と聞いています。 | 听说是昭和40年代。',
  },
  {
    isTrue: ({ auction }) => auction,
    lines: `
      評価が少ないのですが、入札してもよいですか？ | 我的评价不多，可以出价吗？ | はい、どうぞ。ご入金だけ期日までにお願いします。 | 可以，请按时付款就行。
      ほかの落札品と同梱できますか？ | 可以和别的拍品一起寄吗？ | はい、まとめてお送りできます。 | 可以，会一起寄出。`,
  },
  {
    isTrue: ({ auction }) => auction && !auction.buyNowPrice,
    lines: `
      早期終了の予定はありますか？ | 会提前结束吗？ | ございません。終了日時までお待ちください。 | 不会，请等到结束时间。
      即決価格を付けていただけませんか？ | 可以设一口价吗？ | 申し訳ございません、入札のみで考えています。 | 抱歉，只接受竞拍。`,
  },
  {
    isTrue: ({ auction }) => auction?.buyNowPrice,
    lines:
      '即決の場合、いつ発送されますか？ | 按一口价拍下的话，什么时候发货？ | ご入金の翌日に発送します。 | 付款后第二天发货。',
  },
  {
    isTrue: ({ auction }) => auction?.startPrice === 1,
    lines: '最低落札価格はありますか？ | 有保留价吗？ | ありません。1円でも落札です。 | 没有，一日元也成交。',
  },
  {
    isTrue: ({ auction, isNew }) => auction && !isNew,
    lines:
      '反対側の状態はいかがですか？ | 另一侧的状态怎么样？ | 写真の1枚目と2枚目で、両側をご覧いただけます。 | 第1、2张照片就是两侧，请看。',
  },
]
