import {
  type CheckoutPreview,
  type OrderForm,
  type PreviewChoices,
  postWithSource,
  previewWithRemark,
} from '../checkout/checkout'
import { type ServiceValues, serviceOptions } from '../checkout/serviceKinds'
import { publishing } from '../client/changes'
import { noContent, postQuietly } from '../client/request'

/** The user isn't asked about fragile goods. */
const applicationPreview = (json: unknown): CheckoutPreview => ({ ...previewWithRemark(json), fragile_preview: undefined })

/** `ids`: items on the wish list. */
export const freePurchaseFreePurchasePreview = postWithSource<PreviewChoices & { ids: readonly string[] }, CheckoutPreview>(
  '/FreePurchase/freePurchasePreview',
  applicationPreview,
)

type Application = Omit<OrderForm, 'vas_options' | 'fragile_pids' | 'fragile_risk_confirmed' | 'use_credit_second'> & {
  /** Ids of the chosen items on the wish list. */
  cart_ids: readonly string[]
  buy_count: number
}
/** The user pays only after the service has agreed to buy the items. */
export const freePurchaseSubmitReview = publishing(
  'freeBuyCart',
  postWithSource<Application, void>('/FreePurchase/submitReview', noContent),
)

const attachValueAddService = postQuietly<{ id: string; vas_options: object }, void>(
  '/FreePurchase/attachValueAddService',
  noContent,
)
export const freePurchaseAttachValueAddService = (id: string, services: ServiceValues) =>
  attachValueAddService({ id, vas_options: serviceOptions(services) })

export type { attachValueAddService }
