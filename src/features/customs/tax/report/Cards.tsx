import medal from '@lobehub/fluent-emoji-3d/assets/1f3c5.webp'
import purse from '@lobehub/fluent-emoji-3d/assets/1f4b4.webp'
import day from '@lobehub/fluent-emoji-3d/assets/1f4c5.webp'
import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import ship from '@lobehub/fluent-emoji-3d/assets/1f6a2.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import type { ReactNode } from 'react'
import type { TaxLine, TaxPort, TaxRecords } from '~/api/shipping/tax'

interface CardProps {
  picture: string
  title: string
  children: ReactNode
}

const Card = ({ picture, title, children }: CardProps) => (
  <section className="mx-15 mt-9 rounded-16 bg-white p-15 shadow-soft">
    <header className="mb-9 flex items-center gap-9">
      <img src={picture} alt="" className="size-32" />
      <h2 className="font-semibold text-16">{title}</h2>
    </header>
    {children}
  </section>
)

const kinds = {
  xlq: { picture: plane, name: '翔澜通专线' },
  book: { picture: books, name: '书籍光盘专线' },
}

export const LineTaxesCard = ({ kind, line }: { kind: keyof typeof kinds; line?: TaxLine }) => (
  <Card picture={kinds[kind].picture} title={kinds[kind].name}>
    <dl className="flex flex-wrap gap-x-6 gap-y-9">
      <Figure label="申报总额" value={line?.total_declare_price_jp} />
      <Figure label="原始税金" value={line?.total_declare_tax_jp} />
      <Figure label="原始平均税率" value={line?.origin_tax_rate} />
      <Figure label="实际缴税" value={line?.total_pay_tax_jp} />
      <Figure label="节省税金" value={line?.decr_parcel_tax_fee_jp} isGood />
      <Figure label="实际平均税率" value={line?.actual_tax_rate} />
    </dl>
  </Card>
)

const Figure = ({ label, value, isGood }: { label: string; value?: string; isGood?: boolean }) => (
  <div className="grow basis-[30%] whitespace-nowrap">
    <dt className="text-12 text-slate">{label}</dt>
    <dd className={`min-h-20 font-medium text-14 leading-20 tabular-nums ${isGood ? 'text-green' : ''}`}>{value}</dd>
  </div>
)

export const RecordsCard = ({ records }: { records: TaxRecords }) => {
  const facts = [
    [day, '第一次使用翔澜通物流时间', records.first_xlq_time],
    [purse, '最高一笔纳税金额', records.max_parcel_tax_fee],
    [rocket, '最快物流天数', records.min_usage_days],
    [medal, '商品备案通过件数', `${records.filing_passed_cnt}件商品通过`],
  ]
  return (
    <dl className="mx-15 mt-9 grid grid-cols-[repeat(auto-fit,minmax(max(9em,40%),1fr))] gap-9 text-15">
      {facts.map(([picture, label, value]) => (
        <div key={label} className="flex flex-col rounded-16 bg-white p-12 shadow-soft">
          <dt className="text-12 text-slate leading-17">
            <img src={picture} alt="" className="mb-6 size-36" />
            {label}
          </dt>
          <dd className="mt-auto pt-2 font-semibold">{value}</dd>
        </div>
      ))}
    </dl>
  )
}

export const PortsCard = ({ ports = unknown }: { ports?: TaxPort[] }) => (
  <Card picture={ship} title="我的翔澜通发货时效">
    <table className="w-full text-14 tabular-nums [&_:is(td,th)]:py-6 [&_:is(td,th)]:text-center [&_:is(td,th):first-child]:text-left [&_:is(td,th):last-child]:text-right">
      <thead>
        <tr className="text-12 text-slate *:font-normal">
          <th>口岸</th>
          <th>累计订单</th>
          <th>平均时效</th>
        </tr>
      </thead>
      <tbody>
        {ports.map(({ port_text, total_order_cnt, avg_usage_days }) => (
          <tr key={port_text} className="border-line border-t">
            <td>{port_text}</td>
            <td>{total_order_cnt}</td>
            <td>{avg_usage_days}</td>
          </tr>
        ))}
      </tbody>
    </table>
    <p className="mt-6 text-center text-12 text-slate">*时效数据仅包含已签收订单，含书籍光盘专线订单。</p>
  </Card>
)

const unknown = ['全部口岸', '天津口岸', '宁波口岸', '赤峰口岸'].map((port_text) => ({
  port_text,
  total_order_cnt: '—',
  avg_usage_days: '—',
}))
