import { PenLine } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type Inspection, type OrderPayment, inspection as readInspection } from '~/api/shipping/inspection'
import { fillInRealName } from '~/features/address/fillInRealName'
import { IdCardPhoto } from '~/features/address/IdCardPhoto'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { TermsAgreement } from '~/features/web/TermsAgreement'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { TextButton } from '~/ui/input/TextButton'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PhotoSlot } from '~/ui/photo/form/PhotoSlot'
import { openImageViewer } from '~/ui/photo/openers'
import { QueryView } from '~/ui/state/QueryView'
import { maskIdCardNumber } from '~/ui/text/maskIdCardNumber'
import { yuanText } from '~/ui/text/price/amounts'
import type { CustomsDocuments } from './CustomsDocuments'
import { CustomsInspection } from './CustomsInspection'
import { Letter } from './Letter'
import { Steps } from './Steps'

export default observer(function CustomsInspectionInfoPage({ order_sn, close }: LayerProps<OrderArgs, boolean>) {
  const inspection = usePageState(() => new CustomsInspection(order_sn, close))
  const { papers } = inspection
  return (
    <Page background="bg-ground">
      <TitleBar title="提交查验信息" />
      <QueryView query={inspection.info} fallbackAction={openOrderAction(order_sn)} sample={sample}>
        {(info) => (
          <>
            <Section className="overflow-clip">
              <InspectionNotice info={info} />
              <Identity info={info} papers={papers} onIdentify={fillInRealName} />
            </Section>
            <Receipts info={info} papers={papers} />
            <Statement info={info} papers={papers} />
            {info.need_note_for_self && <Note info={info} papers={papers} />}
            <Explanation />
            <SubmitBar inspection={inspection} />
          </>
        )}
      </QueryView>
    </Page>
  )
})

const sample: Inspection = {
  ...readInspection({
    customs_time: '2025-12-28',
    user_auth_info: { idcard_name: '姓名', idcard_num: '110101199001010000' },
    order_pay_info: [{ pay_type: '支付宝', pay_amount: '617.00', pay_no: '2025122800000000000000000000' }],
  }),
  declaration: {},
}

interface PartProps {
  info: Inspection
  papers: CustomsDocuments
}

const InspectionNotice = ({ info }: { info: Inspection }) => (
  <header className="bg-butter px-15 pt-15 pb-12">
    <h2 className="text-balance font-semibold text-16 leading-23 *:inline-block">
      <span>该订单正在海关查验，</span>
      <span>请提交以下信息协助完成查验。</span>
    </h2>
    <p className="mt-4 text-13 leading-20">
      包裹{info.customs_time}入境，提交前留在海关，查验完成后继续送往您的地址。
      <span className="text-slate">如有疑问请联系在线客服。</span>
    </p>
    <Steps />
  </header>
)

const Identity = observer(function Identity({ info, papers, onIdentify }: PartProps & { onIdentify: () => unknown }) {
  const { idcard_name, idcard_num = '' } = info.user_auth_info ?? {}
  const { photos, addPhoto } = papers
  return (
    <div data-section="identity">
      <Rows>
        <KnownFact label="真实姓名" value={idcard_name} hint="请与支付软件的实名信息一致" onIdentify={onIdentify} />
        <KnownFact label="身份证号" value={maskIdCardNumber(idcard_num)} hint="请填写真实的身份信息" onIdentify={onIdentify} />
      </Rows>
      <div className="grid grid-cols-2 gap-12 px-15 pt-6 pb-15">
        <IdCardPhoto side="front" url={photos.front?.url} onAdd={() => addPhoto('front')} />
        <IdCardPhoto side="back" url={photos.back?.url} onAdd={() => addPhoto('back')} />
      </div>
    </div>
  )
})

interface KnownFactProps {
  label: string
  value?: string
  hint: string
  onIdentify: () => unknown
}

const KnownFact = ({ label, value, hint, onIdentify }: KnownFactProps) =>
  value ? (
    <Row
      label={label}
      value={<span className="whitespace-nowrap text-[min(var(--text-14),5vw)] text-ink tabular-nums">{value}</span>}
    />
  ) : (
    <Row label={label} value={hint} onClick={onIdentify} />
  )

const Receipts = observer(function Receipts({ info: { order_pay_info }, papers }: PartProps) {
  if (!order_pay_info.length) return null
  return (
    <Section>
      <SectionHeader title="支付账单截图" />
      {order_pay_info.map((payment, index) => (
        <div key={index} className="mt-12 flex gap-12">
          <PhotoSlot
            name={`${payment.pay_type}账单截图`}
            url={papers.receipts.get(index)?.url}
            onAdd={() => papers.addReceipt(index)}
            onRemove={() => papers.receipts.delete(index)}
          />
          <PaymentFacts payment={payment} />
        </div>
      ))}
    </Section>
  )
})

const PaymentFacts = ({ payment: { pay_type, pay_amount, pay_no, sample } }: { payment: OrderPayment }) => (
  <p className="min-w-0 flex-1 self-center text-13 text-slate leading-20">
    支付渠道：<span className="text-ink">{pay_type}</span>
    <br />
    支付金额：<span className="text-ink">{yuanText(pay_amount)}人民币</span>
    <br />
    交易单号：<span className="inline-block max-w-full break-all text-ink">{pay_no}</span>
    <Example url={sample} />
  </p>
)

const Example = ({ url }: { url: string }) =>
  url && (
    <TextButton className="ml-9 font-normal text-13 text-blue" onClick={() => openImageViewer({ images: [url] })}>
      样例
    </TextButton>
  )

const Statement = observer(function Statement({ info, papers }: PartProps) {
  return (
    <div data-section="letter">
      <Section>
        <SectionHeader title="情况说明文件" className="mb-12" />
        <Letter info={info} papers={papers} />
        <Button variant={papers.signature ? 'secondary' : 'next'} className="mt-12 w-full" onClick={papers.sign}>
          <PenLine size={16} strokeWidth={1.75} aria-hidden />
          点击签名
        </Button>
      </Section>
    </div>
  )
})

const Note = observer(function Note({ info, papers: { note, addNote, removeNote } }: PartProps) {
  return (
    <div data-section="note">
      <Section className="flex items-start justify-between gap-12 p-15">
        <h2 className="font-semibold text-16">
          手写自用说明
          <Example url={info.note_for_use_sample} />
        </h2>
        <PhotoSlot name="手写自用说明" url={note?.url} onAdd={addNote} onRemove={removeNote} />
      </Section>
    </div>
  )
})

const Explanation = () => (
  <section className="px-15 py-18 text-12 text-slate leading-18">
    <h2 className="font-medium text-13 text-ink">● 填写信息说明：</h2>
    <p className="mt-6">
      1.申报价格以各发货商品的实际订单支付金额为准，海关将与支付平台流水对照查验，并有可能根据市场价格提高申报价格，无法自行调整。
    </p>
    <p className="mt-4">
      2.身份证信息和电子签名将加密保管，仅用于海关查验情况说明文件，澄岫市集保证隐私信息安全，不会产生对外泄露风险。
    </p>
  </section>
)

const SubmitBar = observer(function SubmitBar({ inspection }: { inspection: CustomsInspection }) {
  const { issue, papers, submit } = inspection
  return (
    <BottomBar className="flex-col">
      <Button size="large" issue={Boolean(issue)} className="w-full" onClick={submit}>
        保存
      </Button>
      <TermsAgreement checked={papers.hasAgreed} onChange={papers.agree} />
    </BottomBar>
  )
})
