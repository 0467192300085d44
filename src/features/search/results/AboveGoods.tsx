import { observer } from 'mobx-react-lite'
import { searchSettings } from '~/stores/search/searchSettings'
import { Button } from '~/ui/input/Button'
import type { Search } from '../Search'
import { TranslationNotice } from '../TranslationNotice'

export const AboveGoods = observer(function AboveGoods({ search }: { search: Search }) {
  const { session, isFindingSimilar } = search
  const { translatedTo, list, query, mayBeTranslated, isSimilar } = session.results ?? {}
  const isLoading = Boolean(list && !list.hasLoaded && !list.failure)
  // A search for similar goods uses an item's Japanese name, which needs no translation. After a search for the name as it is,
  // this is no longer offered.
  const soughtFor = translatedTo || (isFindingSimilar && !query?.original && query?.keyword)
  const offer = (isLoading || Boolean(list?.items.length)) && !searchSettings.translatesNames && <NamesOffer />
  // Reserves space for the notice until the goods are loaded.
  if (isLoading)
    return (
      <div className="invisible">
        {soughtFor || mayBeTranslated ? (
          <TranslationNotice translated={soughtFor || '译文'} isFindingSimilar={isFindingSimilar} onClick={() => {}}>
            {offer}
          </TranslationNotice>
        ) : (
          offer && <div className="flex px-15 pt-10">{offer}</div>
        )}
      </div>
    )
  if (isSimilar && !isFindingSimilar)
    return (
      <div className="flex flex-wrap items-center gap-x-6 gap-y-8 px-15 pt-12 text-12 text-slate leading-18">
        <div className="flex min-h-36 min-w-150 flex-1 flex-col justify-center">
          <p className="flex whitespace-nowrap">
            没有
            <QuotedText>{query?.keyword}</QuotedText>
            ，以下为相似商品
          </p>
          {soughtFor && (
            <button className="tap-margin-8 flex whitespace-nowrap active:opacity-60" onClick={session.searchAsTyped}>
              已译为
              <QuotedText>{soughtFor}</QuotedText>，<span className="text-blue">按原文重新搜索</span>
            </button>
          )}
        </div>
        {offer}
      </div>
    )
  // Some words mean something else in Japanese, so the user can search for them as they have typed them.
  if (soughtFor)
    return (
      <TranslationNotice translated={soughtFor} isFindingSimilar={isFindingSimilar} onClick={session.searchAsTyped}>
        {offer}
      </TranslationNotice>
    )
  return offer && <div className="flex px-15 pt-10">{offer}</div>
})

const QuotedText = ({ children }: { children?: string }) => (
  <>
    “<b className="min-w-0 truncate font-medium text-ink">{children}</b>”
  </>
)

/** A button among the list's tools turns this off again. */
const NamesOffer = () => (
  <Button variant="outline" size="tiny" className="ml-auto" onClick={() => searchSettings.change({ translate_pname: true })}>
    翻译商品名称
  </Button>
)
