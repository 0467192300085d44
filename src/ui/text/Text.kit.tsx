import { useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { ExpandableText } from './ExpandableText'
import { FormerPrice } from './FormerPrice'
import { GridTable } from './GridTable'
import { HighlightedTopicText, KeywordHighlightText } from './HighlightedText'
import { Notes } from './Notes'
import { OrderNumber } from './OrderNumber'
import { StaggeredReveal, TypewriterText } from './reveal'

const name = '【美品】Nikon FM2 一眼レフ フィルムカメラ 50mm F1.4 レンズセット 動作確認済み 元箱・説明書・ストラップ付き '

function Again({ children }: { children: React.ReactNode }) {
  const [round, setRound] = useState(0)
  return (
    <button className="w-full text-left" onClick={() => setRound(round + 1)}>
      <div key={round}>{children}</div>
    </button>
  )
}

export default {
  'ExpandableText: three lines': <ExpandableText text={name.repeat(3)} className="font-semibold text-16 leading-22" />,
  'ExpandableText: short enough': <ExpandableText text={name} className="font-semibold text-16 leading-22" />,
  'ExpandableText: one line': <ExpandableText text={name} lines={1} className="rounded-3 bg-mist p-4 text-13" />,
  'HighlightedTopicText: topics of a post': (
    <HighlightedTopicText
      text="今天入手了 #胶片相机 &尼康 太开心了#开箱#好物 # 不是话题"
      onTopicTap={(topic) => showToastMessage(topic)}
    />
  ),
  'HighlightedTopicText: a long topic': (
    <HighlightedTopicText
      text="收到了！ #今天入手了一台胶片相机真的太开心了颜色超级好看还送了两卷胶卷周末就去公园试试 真好"
      maxLines={2}
      onTopicTap={(topic) => showToastMessage(topic)}
    />
  ),
  'HighlightedTopicText: two lines': <HighlightedTopicText text={`#胶片相机 ${name.repeat(3)}`} maxLines={2} />,
  KeywordHighlightText: (
    <KeywordHighlightText text="还价最低为商品原价8折，每个商品仅可申请1次还价" keywords={['8折', '', '1次']} />
  ),
  'TypewriterText: tap to repeat': (
    <Again>
      <TypewriterText text={name} onFinished={() => showToastMessage('写完了')} />
    </Again>
  ),
  'StaggeredReveal: tap to repeat': (
    <Again>
      <StaggeredReveal count={3}>{(index) => <p className="my-6 rounded-6 bg-mist p-9">第{index + 1}件</p>}</StaggeredReveal>
    </Again>
  ),
  GridTable: (
    <GridTable
      rows={[
        ['尺码', '肩宽', '衣长'],
        ['M', '45', '68'],
        ['L', '47', '70'],
      ]}
    />
  ),
  OrderNumber: <OrderNumber sn="CX2512280017" />,
  Notes: (
    <Notes
      notes={[
        '您需提交商品含税价格。',
        <>
          审核通过后<b>24小时内</b>付款，否则将自动取消订单。
        </>,
      ]}
    />
  ),
  FormerPrice: <FormerPrice>12800日元</FormerPrice>,
}
