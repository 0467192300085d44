import { observer } from 'mobx-react-lite'
import { searchSettings } from '~/stores/search/searchSettings'
import { Button } from '~/ui/input/Button'
import type { Search } from '../Search'
import { TranslationNotice } from '../TranslationNotice'

/** Says above the results into which words the keyword was translated, and offers to translate the names of the goods. */
export const AboveGoods = observer(function AboveGoods({ search }: { search: Search }) {
  const { session, isFindingSimilar } = search
  const { translatedTo, list, query, mayBeTranslated } = session.results ?? {}
  const isComing = Boolean(list && !list.hasLoaded && !list.failure)
  // A search for similar goods uses an item's Japanese name, which needs no translation. After a search for the name as it is,
  // this is no longer offered.
  const soughtFor = translatedTo || (isFindingSimilar && !query?.original && query?.keyword)
  const offer = (isComing || Boolean(list?.items.length)) && !searchSettings.translatesNames && <NamesOffer />
  // Reserves space for the notice until the goods are loaded.
  if (isComing)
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
  // Some words mean something else in Japanese, so the user can search for them as they have typed them.
  if (soughtFor)
    return (
      <TranslationNotice translated={soughtFor} isFindingSimilar={isFindingSimilar} onClick={session.searchAsTyped}>
        {offer}
      </TranslationNotice>
    )
  return offer && <div className="flex px-15 pt-10">{offer}</div>
})

/** A button that translates the names of the goods. A button among the list's tools turns that off again. */
const NamesOffer = () => (
  <Button look="outline" size="tiny" className="ml-auto" onClick={() => searchSettings.change({ translate_pname: true })}>
    翻译商品名称
  </Button>
)
