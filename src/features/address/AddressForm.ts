import {
  type AddressRecognition,
  type ShippingAddress,
  shippingAddress,
  userGetAddress,
  userParseAddress,
} from '~/api/account/address'
import { parsePhoneNumber } from '~/api/account/phoneNumber'
import { ApiError, isLostResponse, isRefused } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { UserFacingError } from '~/device/UserFacingError'
import { pasteTextFromClipboard } from '~/ui/feedback/clipboard/pasteTextFromClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { showRegionPicker } from '~/ui/input/pickers/openers'

type AddressPart = 'consignee' | 'mobile' | 'region' | 'address' | 'idcard_name' | 'idcard_num'

export type AddressIssue = FormIssue<AddressPart>

export class AddressForm {
  static readonly longestText = 300
  /** A whole address as text, such as one copied from a chat. */
  text = ''
  /** A new address that may have been saved, since the response was lost. */
  private unconfirmed?: ShippingAddress
  /** The city that a text has named without a district. The region picker opens at this city. */
  private namedCity?: Partial<ShippingAddress>
  readonly validation: FormValidation<AddressPart>

  constructor(
    public address: ShippingAddress = shippingAddress({}),
    issues: () => (AddressIssue | false)[],
  ) {
    this.validation = new FormValidation(issues)
    makeState(this)
  }

  update(change: Partial<ShippingAddress>) {
    this.address = { ...this.address, ...change }
  }

  setText(text: string) {
    this.text = text
  }

  get hasRegion() {
    const { province, city, district } = this.address
    return province !== undefined && city !== undefined && district !== undefined
  }

  async chooseRegion() {
    const {
      province = 0,
      city = 0,
      district = 0,
      province_name,
      city_name,
      district_name,
    } = { ...this.address, ...this.namedCity }
    const chosen = await showRegionPicker({
      initial: {
        province: { id: province, name: province_name },
        city: { id: city, name: city_name },
        district: { id: district, name: district_name },
      },
    })
    if (!chosen) return
    this.namedCity = undefined
    this.update({
      province: chosen.province.id,
      city: chosen.city.id,
      district: chosen.district.id,
      province_name: chosen.province.name,
      city_name: chosen.city.name,
      district_name: chosen.district.name,
    })
  }

  async recognize() {
    const text = this.text.trim() || (await this.paste())
    if (text) await withLoading(async () => this.applyRecognition(await userParseAddress({ text }).catch(sendToForm)))
  }

  private async paste() {
    const copied = await pasteTextFromClipboard()
    if (copied === '') showToastMessage('剪切板为空，请先复制收货信息')
    this.text = copied?.slice(0, AddressForm.longestText) ?? ''
    return this.text
  }

  private applyRecognition(result?: AddressRecognition) {
    if (!result?.is_recognized) return void showToastMessage('未识别到有效信息，请手动填写')
    const { confidence, province, city, province_name, city_name } = result
    const region = regionOf(result)
    this.namedCity = city && !region ? { province, city, province_name, city_name } : undefined
    this.address = withRecognition(this.address, result)
    if (!region) showToastMessage('地区未自动匹配，请手动选择')
    else if (confidence < 0.6) showToastMessage('识别结果仅供参考，请核对')
  }

  /** `send` returns the id of the address. */
  async save(send: (address: ShippingAddress) => Promise<string>) {
    await this.findUnconfirmed()
    const address = { ...this.address, mobile: parsePhoneNumber(this.address.mobile) }
    try {
      const id = await send(address)
      if (!id) throw new UserFacingError('保存地址失败！')
      this.update({ id, mobile: address.mobile })
    } catch (error) {
      if (!address.id && isLostResponse(error)) this.unconfirmed = address
      if (!isRefused(error) || !(await this.checkDeleted())) throw error
      this.update({ id: '' })
      await this.save(send)
    }
  }

  /** Whether the address was deleted in another window. It is then saved as a new one. */
  private async checkDeleted() {
    const { id } = this.address
    return id !== '' && (await userGetAddress({})).every((address) => address.id !== id)
  }

  /** Checks whether an address arrived whose response was lost. If so, it is changed now instead of being added twice. */
  private async findUnconfirmed() {
    const { unconfirmed } = this
    if (!unconfirmed) return
    const addresses = await userGetAddress({})
    const savedAddress = addresses.find(
      ({ consignee, address }) => consignee === unconfirmed.consignee && address === unconfirmed.address,
    )
    this.unconfirmed = undefined
    if (savedAddress) this.update({ id: savedAddress.id })
  }
}

function sendToForm(error: unknown): never {
  throw error instanceof ApiError ? error : new UserFacingError('识别失败，请手动填写', { cause: error })
}

const nowhere = {
  province: undefined,
  city: undefined,
  district: undefined,
  province_name: '',
  city_name: '',
  district_name: '',
}

const isDifferent = <T>(oldValue: T, newValue: T) => Boolean(oldValue && newValue && oldValue !== newValue)

/** Fields that the text doesn't mention stay, unless it is about another person or place. */
function withRecognition(oldAddress: ShippingAddress, found: AddressRecognition): ShippingAddress {
  const region = regionOf(found)
  let { consignee, mobile, address } = oldAddress
  let oldRegion = {}
  if (isDifferent(consignee, found.consignee)) {
    mobile = ''
    address = ''
    oldRegion = nowhere
  }
  if (isDifferent(oldAddress.district, region?.district)) address = ''
  // A new phone number without a name belongs to an unknown person.
  if (isDifferent(oldAddress.mobile, found.mobile)) consignee = ''
  return {
    ...oldAddress,
    ...oldRegion,
    ...region,
    consignee: found.consignee || consignee,
    mobile: found.mobile || mobile,
    address: found.address || address,
  }
}

/** The region only counts if all its levels were found. */
function regionOf({ province, city, district, province_name, city_name, district_name }: AddressRecognition) {
  const region = { province, city, district, province_name, city_name, district_name }
  return Object.values(region).every((part) => part !== undefined && part !== '') ? region : undefined
}
