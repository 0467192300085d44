interface TariffNoticeProps {
  /** The code of the shipping method. */
  line: string
  /** Whether the items are taxed as a private parcel, and not as trade. */
  isPost: boolean
  /** Whether the items of a set are declared one by one. */
  isSplit?: boolean
  /** Whether the special rules for books and discs apply. */
  isSuperior?: boolean
  /** The name of the tax rate for trade, as the rest of the page has it. */
  tradeRate?: string
}

const lines: Record<string, string> = { TJHTT_CC: '翔澜通专线', NBHTT_BC: '翔澜通专线PLUS' }

export const TariffNotice = ({ line, isPost, isSplit, isSuperior, tradeRate = '行邮税率' }: TariffNoticeProps) => {
  const isForBooks = isSuperior && line === 'TJHTT_CC'
  const isBook = isForBooks || (isPost && /^(TJ|NB)BOOK_CC$/.test(line))
  const setName = isSplit && (isForBooks ? '书籍光盘专线' : lines[line])
  const rule = isBook ? bookNotice : line === 'NBHTT_BC' ? tradeNotice(tradeRate) : isPost && postNotice
  if (!line || !(setName || rule)) return null
  return (
    <div className="grid gap-6 px-15 py-12 text-13 text-slate leading-20">
      {setName && (
        <p>{setName}海关申报时单件商品不能由多种不同商品组成套装，报关商品会根据订单商品，按实际情况拆分出报关品名。</p>
      )}
      {rule && <p>{rule}</p>}
    </div>
  )
}

const bookNotice = (
  <>
    <b className="font-medium text-ink">申报价格为商品支付价格，按完税价格和最低申报价调整，并在剔除符合免征对象商品后，</b>
    以行邮税率计征关税。书籍光盘专线包裹税金低于50元免征。
  </>
)

const tradeNotice = (rate: string) => `商品申报价格中包含商品订单价格和国际物流运费价格，按照商品${rate}计算实际关税`

const postNotice = (
  <>
    <b className="font-medium text-ink">申报价格为商品支付价格，按完税价格和最低申报价调整后，</b>
    以行邮税率计征关税。翔澜通专线包裹税金低于50元免征。
  </>
)
