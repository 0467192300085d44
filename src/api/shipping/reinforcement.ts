import { changesOrder } from '../client/changes'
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
} from '../client/read'
import { get, omitUndefined, orFail } from '../client/request'
import { bufferMaterials } from '../orders/parcel'
import { shippingService } from './line'

const reinforceGroup = record({
  title: jsonToString,
  multiple: jsonToBool,
  promotion_tag: jsonToString,
  /** Whether the user chooses the parcel's filling here, the same for all ways to pack it. */
  show_buffer_material: jsonToBool,
  reinforce_info: orEmpty(listOf(shippingService)),
})
export type ReinforceGroup = RecordOf<typeof reinforceGroup>

export const reinforceOptions = record({
  disabled_text: jsonToString,
  tips_text: jsonToString,
  /** Why the warehouse has to change the box. Empty if it doesn't. */
  must_change_carton: jsonToString,
  reinforce_list: listOf(reinforceGroup),
})
export type ReinforceOptions = RecordOf<typeof reinforceOptions>

const materialOptions = defaultsUnlessSent(
  record({
    /** Whether the parcel can be filled at all. */
    can_select: jsonToFlag,
    materials: bufferMaterials,
    selected: orEmpty(bufferMaterials),
    tip_text: jsonToString,
    total_fee_jp: jsonToIntOrNone,
  }),
)
export type MaterialOptions = RecordOf<typeof materialOptions>

export type PackingParams = {
  order_sn: string
  /** Code of the shipping method or of its port. */
  express_type: string
  package_method?: string
}
/** The back end accepts no empty `package_method`. */
const withoutEmptyMethod = <RequestParams extends PackingParams>(params: RequestParams) =>
  omitUndefined({ ...params, package_method: params.package_method || undefined })

const getReinforceListV1 = get<PackingParams, ReinforceOptions | undefined>(
  '/Express/getReinforceListV1',
  ifSent(reinforceOptions),
)
export const expressGetReinforceListV1 = orFail('暂无可选的加固服务', (params: PackingParams) =>
  getReinforceListV1(withoutEmptyMethod(params)),
)

/** Names a way to pack a parcel by the codes of its reinforcements, sorted and joined by commas as the back end does. */
export const packingKey = (types: readonly string[]) => [...types].sort().join()

type MaterialParams = PackingParams & { reinforce_type: string }
const getBufferMaterialList = get<MaterialParams, MaterialOptions>('/Express/getBufferMaterialList', materialOptions)
export const expressGetBufferMaterialList = (params: MaterialParams) => getBufferMaterialList(withoutEmptyMethod(params))

/** `materials`: the parcel's whole filling. */
export const expressSaveBufferMaterialSelection = changesOrder<
  Omit<MaterialParams, 'package_method'> & { materials: { code: string; qty: number }[] }
>('/Express/saveBufferMaterialSelection')
