import type { FilingAdvice } from '../openers'

export type AdviceField = keyof FilingAdvice

interface Naming {
  label: string
  why: string
  warning: string
  /** Each rule has the format of a name, and examples. */
  rules: string[][]
}

export const adviceFields: Record<AdviceField, Naming> = {
  name: {
    label: '品名',
    why: '申报品名是向海关申报该商品时提交的商品描述，如果您可以提供一个符合格式的准确品名，可以加快您的商品备案速度。',
    warning: '最终备案品名以海关审核结果为准。',
    rules: [
      ['一般格式：英文品牌名 商品种类名', '例1：BANDAI 玩具模型', '例2：Nintendo switch游戏卡'],
      ['书籍类格式：书籍种类名', '例1：漫画书', '例2：小说书'],
      ['音像制品格式：媒介种类', '例1：音乐CD', '例2：电影DVD'],
    ],
  },
  model: {
    label: '规格型号',
    why: '规格型号用于海关准确找到目标商品，判断商品市场价格，准确的规格型号可以避免查验商品和申报内容不一致导致卡关。',
    warning: '最终规格型号以海关审核结果为准。',
    rules: [
      ['一般格式：中文品牌名 英文品牌名丨款式号', '例1：万代BANDAI丨数码宝贝游戏卡牌\u200eST-14', '例2：佳能 CANON丨EOS 6D'],
      ['书籍类格式：书籍名称丨品名', '例1：东京巴比伦5丨漫画书', '例2：周刊少年jump 2023年01丨杂志书'],
      ['音像制品格式：具体名称丨已录制', '例1：梅耶钢琴曲演奏 Vol3丨已录制', '例2：长门有希的消失丨已录制'],
      ['服饰箱包格式：中文品牌名 英文品牌名丨款式号\n款式号必须为标签中的产品编码', '例1：无中文品牌 MIKIHOUSE丨13-3203-952-91'],
      ['游戏光盘格式：中文品牌名 英文品牌名丨游戏名称', '例1：任天堂 Nintendo丨莱莎的炼金工房3'],
    ],
  },
}
