import { LoaderCircle } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useDeferredValue } from 'react'
import type { GoodsModel } from '~/api/goods'
import { siteIds } from '~/api/sellers/siteIds'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { Button } from '~/ui/input/Button'
import { Fact } from '~/ui/layout/facts/Fact'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { feeGroupsForDisplay } from '../../rules/fees'
import type { GoodsTranslation } from '../../state/GoodsTranslation'
import type { SectionProps } from '../SectionProps'
import { type DescriptionTexts, plainDescription } from './descriptionText'

const factsApart = [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions, siteIds.magi]
/** On these sites the facts are sentences. Only the translation splits them into names and values. */
const factsInSentences = [siteIds.mandarake, siteIds.site98]

export const Introduction = observer(function Introduction({ goods, page }: SectionProps) {
  const { translation, args } = page
  const texts = textsOf(goods, translation)
  const asin = goods.ext_info?.base_info instanceof Map && goods.ext_info.base_info.get('ASIN')
  return (
    <>
      {!factsApart.includes(goods.site_id) && !args.isLowestPrice && (
        <BaseInfo
          of={factsNotInFees(texts.baseInfo, goods, translation)}
          isText={factsInSentences.includes(goods.site_id) && !translation.ai?.baseInfo.size}
        />
      )}
      <h3 className="mt-15 mb-9 font-semibold text-15">图文详情</h3>
      {texts.detail.map((html, index) => (
        <Detail key={index} html={html} />
      ))}
      <div className="mt-15 flex flex-wrap gap-8 *:flex-1">
        <Button variant="secondary" size="small" onClick={async () => copyTextToClipboard(await plainDescription(texts))}>
          复制商品信息
        </Button>
        {asin && (
          <Button variant="secondary" size="small" onClick={() => copyTextToClipboard(asin)}>
            复制ASIN
          </Button>
        )}
        {translation.isShown && (
          <Button variant="secondary" size="small" onClick={translation.translateAgain}>
            {translation.isTranslating && <LoaderCircle size={13} className="animate-spin" aria-label="翻译中" />}
            重新翻译
          </Button>
        )}
      </div>
    </>
  )
})

/** The translation grows every few words, so it is rendered with low priority: the user's taps come first. */
const Detail = ({ html }: { html: string }) => (
  <MarkedText html={useDeferredValue(html)} className="full-of-pictures select-text text-14 leading-22" />
)

/** Until the translation arrives, these are an older translation or the site's own texts. */
function textsOf(
  { ext_info }: SectionProps['goods'],
  { ai, description }: SectionProps['page']['translation'],
): DescriptionTexts {
  const aiTexts = ai?.baseInfo.size ? new Map(ai.baseInfo) : ai?.baseInfoText && [ai.baseInfoText]
  const { detail = [] } = (description?.detail.length ? description : ext_info) ?? {}
  return {
    baseInfo: aiTexts || description?.base_info || ext_info?.base_info,
    detail: ai?.detail ? [ai.detail] : detail,
    isTranslated: Boolean(ai?.detail || ai?.baseInfo.size),
  }
}

function factsNotInFees(baseInfo: DescriptionTexts['baseInfo'], goods: GoodsModel, { description }: GoodsTranslation) {
  if (!(baseInfo instanceof Map)) return baseInfo
  const facts = feeGroupsForDisplay(goods, description).filter(({ type }) => type === 'attr')
  const shownKeys = new Set(facts.flatMap(({ list }) => list.map(({ key }) => key?.text)))
  return new Map([...baseInfo].filter(([name]) => !shownKeys.has(name)))
}

function BaseInfo({ of, isText }: { of: DescriptionTexts['baseInfo']; isText: boolean }) {
  const isList = Array.isArray(of)
  if (!of || !(isList ? of.length : of.size)) return null
  const texts = isList ? of : isText && [...of.values()]
  return (
    <>
      <h3 className="mt-15 mb-6 font-semibold text-15">基本信息</h3>
      {texts
        ? texts.map((text, index) => <MarkedText key={index} html={text} className="select-text text-14 leading-22" />)
        : [...of].map(([name, value]) => <Fact key={name} label={name} value={value} />)}
    </>
  )
}
