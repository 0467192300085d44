import { jsonToString, nonEmpty, type RecordOf, record, required } from '../../src/api/client/read'
import { get, noContent, postQuietly } from '../../src/api/client/request'

const bill = required(record({ title: jsonToString, amount: nonEmpty(jsonToString) }))
export type Bill = RecordOf<typeof bill>

export const payerGetBill = get<{ out_trade_id: string }, Bill>('/Payer/getBill', bill)
export const payerPay = postQuietly<{ out_trade_id: string }, void>('/Payer/pay', noContent)
