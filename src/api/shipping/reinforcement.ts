import { bufferMaterials } from '../orders/parcel'
import { changesOrder } from '../road/changes'
import {
  defaultsUnlessSent,
  ifSent,
  jsonToBool,
  jsonToFlag,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orEmpty,
  type RecordOf,
  record,
} from '../road/read'
import { get, given, orSay } from '../road/request'
import { shippingService } from './line'

/** Ways of packing that go together, or exclude one another. */
const reinforceGroup = record({
  title: jsonToString,
  /** Several of them can be chosen at once. */
  multiple: jsonToBool,
  promotion_tag: jsonToString,
  /** What fills the box is chosen here for the whole parcel, whichever way it is packed. */
  show_buffer_material: jsonToBool,
  reinforce_info: orEmpty(listOf(shippingService)),
})
export type ReinforceGroup = RecordOf<typeof reinforceGroup>

export const reinforceOptions = record({
  disabled_text: jsonToString,
  tips_text: jsonToString,
  /** Why the box is changed in any case. */
  must_change_carton: jsonToString,
  reinforce_list: listOf(reinforceGroup),
})
/** How the box of a parcel can be made stronger. */
export type ReinforceOptions = RecordOf<typeof reinforceOptions>

const materialOptions = defaultsUnlessSent(
  record({
    /** Something can be added at all. */
    can_select: jsonToFlag,
    materials: bufferMaterials,
    /** What is chosen, with its number. */
    selected: orEmpty(bufferMaterials),
    tip_text: jsonToString,
    /** What the chosen ones cost, in yen. */
    total_fee_jp: jsonToIntOrNone,
  }),
)
/** What a box that is packed in a certain way can be filled with. */
export type MaterialOptions = RecordOf<typeof materialOptions>

export type Packed = {
  order_sn: string
  /** The line, or its port. */
  express_type: string
  package_method?: string
}
/** Names the way of packing only where there is one. */
const givenOf = <Asked extends Packed>(asked: Asked) => given({ ...asked, package_method: asked.package_method || undefined })

const getReinforceListV1 = get<Packed, ReinforceOptions | undefined>('/Express/getReinforceListV1', ifSent(reinforceOptions))
export const expressGetReinforceListV1 = orSay('暂无可选的加固服务', (asked: Packed) => getReinforceListV1(givenOf(asked)))

/** Types of reinforcement, as the back end tells one way of packing from another. */
export const packingKey = (types: readonly string[]) => [...types].sort().join()

type PackedSo = Packed & { reinforce_type: string }
const getBufferMaterialList = get<PackedSo, MaterialOptions>('/Express/getBufferMaterialList', materialOptions)
export const expressGetBufferMaterialList = (asked: PackedSo) => getBufferMaterialList(givenOf(asked))

/** Keeps what a box is filled with: all of it, as a list in JSON. */
export const expressSaveBufferMaterialSelection = changesOrder<Omit<PackedSo, 'package_method'> & { materials: string }>(
  '/Express/saveBufferMaterialSelection',
)
