import receipt from '@lobehub/fluent-emoji-3d/assets/1f9fe.webp'
import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { renderSVG } from 'uqr'
import { buildMobileWebHostUrl } from '~/api/client/hosts'
import type { TaxStatistics } from '~/api/shipping/tax'
import { Art } from '~/ui/art/Art'
import { groupDigits, yuanText } from '~/ui/text/price/amounts'
import { percentBehindUser } from './TaxReport'

export const Totals = ({ statistics }: { statistics: TaxStatistics }) => {
  const { total_declare_count, total_pay_tax_jp, total_declare_price_jp } = statistics
  const { decr_parcel_tax_fee_jp, decr_parcel_tax_fee_rmb } = statistics
  const share = percentBehindUser(statistics)
  return (
    <section className="px-15 pb-15 text-white">
      <dl className="flex flex-wrap justify-evenly gap-9 rounded-16 bg-black/15 px-15 py-12">
        <Figure label="累计申报商品" value={total_declare_count} unit="件" />
        <Figure label="实际缴税金额" value={total_pay_tax_jp} unit="日元" />
        <Figure label="累计申报金额" value={total_declare_price_jp} unit="日元" />
      </dl>
      <div className="py-24 text-center">
        <h2 className="font-semibold text-16">免税节省税金</h2>
        <SavedAmount amount={decr_parcel_tax_fee_jp} />
        <p className="whole-words mt-9 text-14 leading-22">
          约{yuanText(decr_parcel_tax_fee_rmb)}人民币，超过全平台<b className="font-semibold text-yellow">{share}%</b>
          的用户，太厉害了！
        </p>
        <Stars count={Math.floor(share / 10)} />
      </div>
      <footer className="flex items-center gap-12 rounded-16 bg-white p-12 text-ink">
        <img src={codeOf(`${buildMobileWebHostUrl()}/`)} alt="" className="size-54" />
        <span className="flex-1 font-medium text-14">扫码了解澄岫市集</span>
        <Art name="home_logo" />
      </footer>
    </section>
  )
}

const codeOf = (url: string) => `data:image/svg+xml,${encodeURIComponent(renderSVG(url))}`

export const NoTotals = () => (
  <section className="px-15 pb-24 text-center text-white">
    <dl className="flex flex-wrap justify-evenly gap-9 rounded-16 bg-black/15 px-15 py-12">
      <Figure label="累计申报商品" />
      <Figure label="累计申报金额" />
      <Figure label="实际缴纳税金" />
    </dl>
    <h2 className="mt-24 font-semibold text-16">免税节省税金</h2>
    <p className="font-digit text-30 text-yellow">—</p>
    <img src={receipt} alt="" className="mx-auto mt-9 size-96" />
    <p className="mt-9 text-14">当前没有翔澜通专线发货订单</p>
  </section>
)

interface FigureProps {
  label: string
  value?: number
  unit?: string
}

const Figure = ({ label, value, unit }: FigureProps) => (
  <div className="flex flex-col-reverse text-center">
    <dt className="text-12 text-white/80">{label}</dt>
    <dd className="whitespace-nowrap font-digit font-semibold text-16 leading-22">
      {value === undefined ? '—' : groupDigits(value)}
      <small className="ml-1 font-medium text-12">{unit}</small>
    </dd>
  </div>
)

const SavedAmount = ({ amount }: { amount: number }) => {
  const figures = groupDigits(amount)
  return (
    <p className="mt-6 whitespace-nowrap font-digit font-semibold text-yellow leading-none">
      <span style={{ fontSize: `min(76px, ${(118 / Math.max(figures.length, 6)).toFixed(1)}vw)` }}>{figures}</span>
      <small className="ml-2 font-sans text-16">日元</small>
    </p>
  )
}

const Stars = ({ count }: { count: number }) => (
  <p className="mt-12 flex justify-center gap-4" role="img" aria-label={`${count}颗星`}>
    {Array.from({ length: 10 }, (_, index) => (
      <img key={index} src={star} alt="" className={`size-22 ${index < count ? '' : 'opacity-40 grayscale'}`} />
    ))}
  </p>
)
