import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { SearchRefusal } from '~/api/search/transport'
import type { Refinement } from '~/features/refinement/Refinement'
import { openKeywordUnfreezePage } from '~/features/unfreeze/openers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { sendStatRecord } from '~/stores/statistics'
import { Button } from '~/ui/input/Button'
import { TextButton } from '~/ui/input/TextButton'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'
import { openPictureSearchPage } from './openers'
import { refusalTexts } from './refusals'
import type { Search } from './Search'
import type { SearchResults } from './session/SearchResults'
import type { SearchSession } from './session/SearchSession'

interface LongWaitProps {
  list: Pick<PagedQuery<unknown>, 'hasLoaded' | 'failure'>
  siteId: string
  message?: string
}

/** Searching a site in Japan can take long. The picture covers the space where the goods will be. */
export const LongWait = observer(function LongWait({ list, siteId, message = '加载商品中...' }: LongWaitProps) {
  if (list.hasLoaded || list.failure) return null
  return (
    <div className="comes-late relative z-1 h-0">
      <div className="absolute inset-x-0 top-40 mx-auto w-fit rounded-16 bg-white px-15 py-12 shadow-soft">
        <GoodsFetchingLoader siteId={siteId === 'all' ? undefined : siteId} message={message} />
      </div>
    </div>
  )
})

const shorten = (keyword: string) => (keyword.length > 24 ? `${keyword.slice(0, 24)}…` : keyword)

interface NothingFoundProps {
  keyword: string
  refinement?: Refinement
  children?: ReactNode
}

export function NothingFound({ keyword, refinement, children }: NothingFoundProps) {
  const searchByPicture = () => {
    void openPictureSearchPage()
    sendStatRecord({ ns: 'search-v3', ext: keyword, tan: '', tai: '', ent: 1, mt: 'text2img', pos: '', act: '1' })
  }
  return (
    <EmptyStateView
      picture="error_apply_goods"
      text={keyword ? `抱歉未找到${shorten(keyword)}，来试试AI识图吧` : '很抱歉，没有找到相关的商品'}
      action={{ text: 'AI识图', act: searchByPicture }}
      // Keeps the text clear of the list's floating buttons.
      className="px-55"
    >
      {refinement && <SearchWider refinement={refinement} />}
      {children}
    </EmptyStateView>
  )
}

export const SearchWider = observer(function SearchWider({ refinement: { filters, changeFilters } }: { refinement: Refinement }) {
  return filters.isActive && <OtherWay name="清空筛选条件" onClick={() => changeFilters(({ clear }) => clear())} />
})

/** Most goods only have Japanese names. */
export const SearchTranslated = observer(function SearchTranslated({ session }: { session: SearchSession }) {
  const canHelp = session.request.keyword && !session.isTranslated
  return canHelp && <OtherWay name="翻译搜索词再找" onClick={() => session.setTranslated(true)} />
})

export const SearchAllSites = observer(function SearchAllSites({ search: { scope, session, searchIn } }: { search: Search }) {
  const canHelp = scope !== 'all' && session.results?.query.keyword && remoteConfig.config?.site_config?.show_composite_search
  return canHelp && <OtherWay name="在其他站点找" onClick={() => searchIn('all')} />
})

const OtherWay = ({ name, onClick }: { name: string; onClick: () => void }) => (
  <p className="mt-15 text-13 text-slate">
    也可以{' '}
    <TextButton className="text-blue" onClick={onClick}>
      {name}
    </TextButton>
  </p>
)

interface RefusalProps {
  refusal: SearchRefusal
  list: Pick<PagedQuery<unknown>, 'refresh' | 'isLoading'>
  onAppeal?: () => unknown
}

export const Refusal = observer(({ refusal, list, onAppeal }: RefusalProps) =>
  refusal === 'asleep' ? (
    <EmptyStateView text={refusalTexts.asleep} action={{ text: '重新加载', act: list.refresh, busy: list.isLoading }} />
  ) : (
    <EmptyStateView
      text={refusalTexts.sensitive}
      hint={onAppeal && '如果您认为该词整体不属于敏感词可在下方申请解除限制。'}
      action={onAppeal && { text: '申请解除限制', act: onAppeal }}
    />
  ),
)

export function unfreezeAction({ query, translated }: SearchResults) {
  const mayAppeal = remoteConfig.config?.user_info?.apply_priv
  return mayAppeal ? () => openKeywordUnfreezePage({ keyword: query.keyword, translated }) : undefined
}

export const EndOfResults = observer(function EndOfResults({ search }: { search: Search }) {
  const { session } = search
  const items = session.results?.list.items ?? []
  const hasOnlyAdverts = items.every(({ type }) => type === 'ad')
  return (
    <div className="flex flex-col items-center px-15 pt-15 pb-30 text-13 text-slate">
      {hasOnlyAdverts && (
        <p className="mb-12 whitespace-pre-line text-center text-ink leading-20">
          {'抱歉未找到商品\n您可以试试其它搜索词，或者切换站点再试。'}
        </p>
      )}
      <p>
        已经到底啦
        {session.results?.canSearchAsTyped && (
          <>
            ，试试{' '}
            <TextButton className="text-blue" onClick={session.searchAsTyped}>
              原文搜索
            </TextButton>
          </>
        )}
      </p>
      {items.length < 20 && <SearchAllSites search={search} />}
      <Button variant="outline" className="mt-15" onClick={() => openPictureSearchPage()}>
        AI识图
      </Button>
    </div>
  )
})
