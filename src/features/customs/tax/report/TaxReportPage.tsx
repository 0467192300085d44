import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { dateToday } from '~/api/client/chinaTime'
import { type TaxStatistics, taxStatistics } from '~/api/shipping/tax'
import { usePageState } from '~/navigation/LayersView'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { saveAsPicture } from '~/ui/photo/saveAsPicture'
import { QueryView } from '~/ui/state/QueryView'
import { LineTaxesCard, PortsCard, RecordsCard } from './Cards'
import { ReportSky } from './ReportSky'
import { allYears, TaxReport } from './TaxReport'
import { NoTotals, Totals } from './Totals'

const title = '翔澜通代理清关纳税报告'
const background = '#dff1e7'

const hasDeclared = (statistics?: TaxStatistics) => Boolean(statistics && statistics.total_declare_count > 0)

export default observer(function TaxReportPage() {
  const report = usePageState(() => new TaxReport())
  const poster = useRef<HTMLDivElement>(null)
  const [isPoster, setIsPoster] = useState(false)
  const statistics = report.value?.statistics
  const isWaiting = !report.value && !report.failure
  const save = async () => {
    flushSync(() => setIsPoster(true))
    await saveAsPicture(poster.current, background)
    setIsPoster(false)
  }
  return (
    <Page style={{ background }}>
      <TitleBar
        transparent
        background="bg-[#0a4f36]"
        className="text-white"
        title={<span className="block truncate opacity-0 transition-opacity group-data-scrolled/bar:opacity-100">{title}</span>}
      />
      <div ref={poster} className={`pb-15 transition-opacity ${report.value && report.isLoading ? 'opacity-60' : ''}`}>
        <ReportSky>
          <header className="px-15 pt-60 text-white">
            <h2 className="text-center font-semibold text-20">{title}</h2>
            <Years report={report} isPoster={isPoster} />
          </header>
          {statistics && (hasDeclared(statistics) ? <Totals statistics={statistics} /> : <NoTotals />)}
          {isWaiting && <div className="h-378" />}
        </ReportSky>
        <QueryView query={report} sample={sample}>
          {(yearReport) => <Details statistics={yearReport.statistics} />}
        </QueryView>
      </div>
      {(hasDeclared(statistics) || isWaiting) && (
        <BottomBar>
          <Button size="large" className="flex-1" disabled={report.isLoading} onClick={save}>
            生成并保存海报
          </Button>
        </BottomBar>
      )}
    </Page>
  )
})

const sampleLine = {
  total_declare_price_jp: '12800',
  total_declare_tax_jp: '1280',
  origin_tax_rate: '10%',
  total_pay_tax_jp: '640',
  decr_parcel_tax_fee_jp: '640',
  actual_tax_rate: '5%',
}
const sample = {
  year: allYears,
  statistics: taxStatistics({ total_declare_count: 1, xlq_stat_info: sampleLine, book_stat_info: sampleLine }),
}

const Details = ({ statistics }: { statistics: TaxStatistics }) => {
  const { xlq_stat_info, book_stat_info, max_items, port_list, computing_time } = statistics
  if (!hasDeclared(statistics)) return <PortsCard />
  return (
    <>
      <LineTaxesCard kind="xlq" line={xlq_stat_info} />
      <LineTaxesCard kind="book" line={book_stat_info} />
      {max_items && <RecordsCard records={max_items} />}
      <PortsCard ports={port_list} />
      {/* The date is written in full, since the poster may be seen on other days. */}
      <p className="mt-15 text-center text-12 text-slate">*报告数据生成时间：{computing_time}</p>
    </>
  )
}

interface YearsProps {
  report: TaxReport
  /** Whether the page is being saved as a picture, which has no buttons. */
  isPoster: boolean
}

const Years = observer(function Years({ report, isPoster }: YearsProps) {
  const thisYear = Number(dateToday().slice(0, 4))
  const years = [allYears, ...[0, 1, 2].map((ago) => String(thisYear - ago))]
  return (
    <div className="flex flex-wrap justify-center gap-8 py-15">
      {years
        .filter((year) => !isPoster || year === report.year)
        .map((year) => (
          <button
            key={year}
            className="tap-margin-0/6 h-32 min-w-64 rounded-full px-8 font-medium text-14 ring-1 ring-white/40 ring-inset aria-pressed:bg-white aria-pressed:text-ink"
            aria-pressed={year === report.year}
            onClick={() => report.choose(year)}
          >
            {year === allYears ? '全部' : year}
          </button>
        ))}
    </div>
  )
})
