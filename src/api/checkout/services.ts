import {
  itemsAsSent,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  listOf,
  listOrMembersOf,
  nonEmpty,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get } from '../client/request'
import { eachKind, type ServiceKind } from './serviceKinds'

const serviceValues = eachKind(() => jsonToInt)

const paragraph = record({ title: jsonToString, desc: jsonToString })
const paragraphs: Reader<RecordOf<typeof paragraph>[]> = (json) =>
  (Array.isArray(json) ? json : typeof json === 'string' ? [json] : []).flatMap((one) =>
    typeof one === 'string' ? { title: one, desc: '' } : jsonToObject(one) && Object.keys(one).length ? paragraph(one) : [],
  )

const attachService = record({ ...serviceValues, title: jsonToString, desc: jsonToString, tips: jsonToString })
/** A variant of a service. Those of an insurance only say what it covers: they are ordered together. */
export type AttachService = RecordOf<typeof attachService>

const serviceFields = {
  ...serviceValues,
  /** One of `serviceKinds`, or "no_service". */
  field: jsonToString,
  /** If false, `error_tips` says why. */
  can_select: jsonToFlag,
  error_tips: jsonToString,
  /** May contain HTML, like all texts of a service. */
  title: jsonToString,
  icon: jsonToString,
  /** Current price, and price before a reduction, in yen. 0: free. Missing: unknown. */
  price_jp: jsonToIntOrNone,
  price_origin_jp: jsonToInt,
  is_free: jsonToFlag,
  pic_count: jsonToInt,
  unboxing_tip: jsonToString,
  short_tip: jsonToString,
  content: paragraphs,
  tips: jsonToString,
  service_tips: jsonToString,
  /** What the user loses by giving up the service. */
  cancel_tip: jsonToString,
  action: jsonToString,
  /** The service's variants, and the code of the proposed one. */
  attach_service: orEmpty(listOf(attachService)),
  default_attach_type: jsonToInt,
  /** Codes of the photo services that are included for free. */
  give_service_list: (json: unknown) => itemsAsSent(json).map(nonEmpty(jsonToIntOrNone)),
}
const serviceItem = record(serviceFields)
export type ServiceItem = RecordOf<typeof serviceItem>

const serviceGroupFields = record({
  field: jsonToString,
  title: jsonToString,
  description: jsonToString,
  icon: jsonToString,
  service_list: orEmpty(listOf(serviceItem)),
})
export type ServiceGroup = RecordOf<typeof serviceGroupFields>
/** Each service gets the kind of its group, even if its own record names another. */
const groupOf =
  (kind?: ServiceKind): Reader<ServiceGroup> =>
  (json) => {
    const group = serviceGroupFields(json)
    const field = kind ?? group.field
    return { ...group, field, service_list: group.service_list.map((item) => ({ ...item, field })) }
  }

/** A service that new users see first. Some represent a whole group. */
const recommendedService = record({ ...serviceFields, service_list: orEmpty(listOf(serviceItem)) })
export type RecommendedService = RecordOf<typeof recommendedService>

const serviceOffer = record({
  service_list: orEmpty(listOf(groupOf())),
  pic_service_info: orNone(groupOf('pic_type')),
  is_new_user: jsonToFlag,
  recommend_service: record({ recommend_service: orEmpty(listOf(recommendedService)) }),
  default_selected_service: record({
    default_selected_service: orEmpty(listOrMembersOf(record({ field: jsonToString, service_type: jsonToInt }))),
    msg: jsonToString,
  }),
  free_service: record({ msg: jsonToString, free_service: orNone(serviceItem) }),
  /** Warns users who choose no service, in HTML. */
  not_selected_tips: jsonToString,
  /** Asks whether the user really wants the item without authentication. */
  authenticate_confirm: record({ need_authenticate_confirm: jsonToBool, authenticate_confirm_tips: jsonToString }),
  exchange_rate: jsonToString,
})
export type ServiceOffer = RecordOf<typeof serviceOffer>

type OfferQuestion = {
  pid: string
  /** Empty if the item isn't ordered yet. */
  order_sn: string
  order_goods_id: string
  apply_bundle: boolean
  user_large_choice?: number
}
export const valueAddServiceGetConfigV1 = get<OfferQuestion, ServiceOffer>('/ValueAddService/getConfigV1', required(serviceOffer))
