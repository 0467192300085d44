import { observer } from 'mobx-react-lite'
import { searchSettings } from '~/stores/search/searchSettings'
import { Button } from '~/ui/input/Button'
import type { Search } from '../Search'
import { TranslationNotice } from '../TranslationNotice'

/** In which words was searched, and in which the goods are named. */
export const AboveGoods = observer(function AboveGoods({ search }: { search: Search }) {
  const { session, isFindingSimilar } = search
  const { translatedTo, list, query, mayBeTranslated } = session.results ?? {}
  const isComing = Boolean(list && !list.hasLoaded && !list.failure)
  // Names of goods are Japanese already. Once searched for as it stands, a name needs no offer to do so.
  const soughtFor = translatedTo || (isFindingSimilar && !query?.original && query?.keyword)
  const offer = (isComing || Boolean(list?.items.length)) && !searchSettings.translatesNames && <NamesOffer />
  // Keeps the place of what comes with the goods.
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
  // Some words mean something else in Japanese: they can be searched for as they are.
  if (soughtFor)
    return (
      <TranslationNotice translated={soughtFor} isFindingSimilar={isFindingSimilar} onClick={session.searchAsTyped}>
        {offer}
      </TranslationNotice>
    )
  return offer && <div className="flex px-15 pt-10">{offer}</div>
})

/** Once it is taken, the tools of the list hold the way back. */
const NamesOffer = () => (
  <Button look="outline" size="tiny" className="ml-auto" onClick={() => searchSettings.change({ translate_pname: true })}>
    翻译商品名称
  </Button>
)
