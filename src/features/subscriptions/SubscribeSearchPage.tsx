import { observer } from 'mobx-react-lite'
import { FilterField } from '~/features/refinement/FilterField'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { SwitchSection } from '~/ui/filters/FilterSection'
import { TextField } from '~/ui/input/fields/TextField'
import { Switch } from '~/ui/input/Switch'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import type { SearchToSubscribe } from './openers'
import { SearchSubscription, sortLabelOf } from './SearchSubscription'
import { KeywordAdvice, SaveBar, SubscriptionNotice, useNoticePrice } from './subscriptionForm'

export default observer(function SubscribeSearchPage({ args, close }: LayerProps<SearchToSubscribe>) {
  const watch = usePageState(() => new SearchSubscription(args))
  const price = useNoticePrice(watch.siteId)
  return (
    <Page background="bg-ground">
      <TitleBar title="新品订阅" />
      <SubscriptionNotice about="search" price={price} />
      <Keyword watch={watch} />
      <Choices watch={watch} />
      <Section className="py-3">
        <QueryView query={watch.fields} skeleton={<RowsSkeleton count={4} />}>
          {() => <Filters watch={watch} />}
        </QueryView>
      </Section>
      <SaveBar price={price} issue={watch.validation.hasIssue} onSave={() => watch.save(close)} />
    </Page>
  )
})

interface WatchProps {
  watch: SearchSubscription
}

const Keyword = observer(({ watch: { siteId, keyword, validation, setKeyword } }: WatchProps) => (
  <Section>
    <p className="mb-10 text-14 text-slate">搜索站点：{remoteConfig.siteDetail(siteId)?.cnName}</p>
    <TextField
      ariaLabel="搜索关键词"
      placeholder="搜索关键词"
      value={keyword}
      error={validation.errorAt('keyword')}
      onChange={setKeyword}
    />
    <KeywordAdvice className="mt-10" />
  </Section>
))

const Choices = observer(({ watch }: WatchProps) => (
  <Section>
    <Rows>
      <Row label="是否使用自动翻译" control={<Switch checked={watch.isTranslated} onChange={watch.setTranslated} />} />
      <Row label="排序" value={sortLabelOf(watch.refinement)} onClick={watch.chooseSort} />
    </Rows>
  </Section>
))

const Filters = observer(({ watch }: WatchProps) => {
  const { filters } = watch.refinement
  return (
    <>
      {watch.otherFilters.map((filter) => (
        <SwitchSection
          key={filter.label}
          title={filter.label}
          checked={filters.isOn(filter)}
          onChange={() => filters.toggle(filter)}
        />
      ))}
      {filters.fields.map((field) => (
        <FilterField key={field.name} field={field} choice={filters} onConfirm={() => {}} />
      ))}
    </>
  )
})
