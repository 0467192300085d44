import {
  itemsAsSent,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToIntOrZero,
  jsonToObject,
  jsonToString,
  jsonToStringOrEmpty,
  listOf,
  listOrMembersOf,
  nonEmpty,
  orDefaults,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get } from '../client/request'
import { eachKind, type ServiceKind } from './serviceKinds'

const serviceValues = eachKind(() => jsonToIntOrZero)

const paragraph = record({ title: jsonToString, desc: jsonToString })
const paragraphs: Reader<RecordOf<typeof paragraph>[]> = (json) =>
  (Array.isArray(json) ? json : typeof json === 'string' ? [json] : []).flatMap((one) =>
    typeof one === 'string' ? { title: one, desc: '' } : jsonToObject(one) && Object.keys(one).length ? paragraph(one) : [],
  )

const attachService = record({ ...serviceValues, title: jsonToStringOrEmpty, desc: jsonToString, tips: jsonToString })
/** A variant of a service. The variants of an insurance only tell what it covers: the user orders all of them together. */
export type AttachService = RecordOf<typeof attachService>

const serviceFields = {
  ...serviceValues,
  /** The kind of the service: one of `ServiceKind`, or "no_service". */
  field: jsonToString,
  /** Whether the service can be chosen for this item; `error_tips` says why not. */
  can_select: jsonToFlag,
  error_tips: jsonToString,
  /** The name of the service. Like all texts of a service, it may hold HTML. */
  title: jsonToString,
  icon: jsonToString,
  /**
   * What the service costs now, and what it cost before a reduction, in yen. 0 means that it is free; a missing
   * price means that none is known.
   */
  price_jp: jsonToIntOrNone,
  price_origin_jp: jsonToIntOrZero,
  is_free: jsonToFlag,
  /** How many photos are taken. */
  pic_count: jsonToInt,
  unboxing_tip: jsonToString,
  short_tip: jsonToString,
  content: paragraphs,
  /** A warning about the service. */
  tips: jsonToStringOrEmpty,
  service_tips: jsonToStringOrEmpty,
  /** What the user would lose by giving up the service. */
  cancel_tip: jsonToStringOrEmpty,
  /** The in-app link to the page that explains the service. */
  action: jsonToString,
  /** The variants of the service, and which of them is proposed. */
  attach_service: orEmpty(listOf(attachService)),
  default_attach_type: jsonToInt,
  /** The numbers of the photo services that come free with this one. */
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
/** Reads a group of services. Each service gets the kind of its group, whatever kind its own record names. */
const groupOf =
  (kind?: ServiceKind): Reader<ServiceGroup> =>
  (json) => {
    const group = serviceGroupFields(json)
    const field = kind ?? group.field
    return { ...group, field, service_list: group.service_list.map((item) => ({ ...item, field })) }
  }

/** A service that newcomers see first. Some stand for a whole group. */
const recommendedService = record({ ...serviceFields, service_list: orEmpty(listOf(serviceItem)) })
export type RecommendedService = RecordOf<typeof recommendedService>

const serviceOffer = record({
  service_list: orEmpty(listOf(groupOf())),
  pic_service_info: orNone(groupOf('pic_type')),
  /** Newcomers see the recommended services first. */
  is_new_user: jsonToFlag,
  recommend_service: record({ recommend_service: orEmpty(listOf(recommendedService)) }),
  /** The services that are chosen for a user who hasn't chosen any yet, and the explanation for that. */
  default_selected_service: orDefaults(
    record({
      default_selected_service: orEmpty(listOrMembersOf(record({ field: jsonToString, service_type: jsonToInt }))),
      msg: jsonToStringOrEmpty,
    }),
  ),
  free_service: orDefaults(record({ msg: jsonToString, free_service: orNone(serviceItem) })),
  /** A warning for users who choose no service at all, in HTML. */
  not_selected_tips: jsonToString,
  /** The question whether the user really wants the goods without authentication. */
  authenticate_confirm: record({ need_authenticate_confirm: jsonToBool, authenticate_confirm_tips: jsonToString }),
  exchange_rate: jsonToString,
})
export type ServiceOffer = RecordOf<typeof serviceOffer>

type OfferQuestion = {
  pid: string
  /** The number of the order that the item belongs to; empty for goods that nobody has ordered yet. */
  order_sn: string
  order_goods_id: string
  apply_bundle: boolean
  user_large_choice?: number
}
/** What the warehouse can do for one item. */
export const valueAddServiceGetConfigV1 = get<OfferQuestion, ServiceOffer>('/ValueAddService/getConfigV1', required(serviceOffer))
