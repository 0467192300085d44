import {
  type AddressRecognition,
  type ShippingAddress,
  shippingAddress,
  userGetAddress,
  userParseAddress,
} from '~/api/account/address'
import { ApiError, isRefused, mayHaveArrived } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { SaidError } from '~/device/SaidError'
import { pasteTextFromClipboard } from '~/ui/feedback/clipboard/pasteTextFromClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showRegionPicker } from '~/ui/input/pickers/openers'

/** What an address is made of, and the person whom the customs want to know. */
type AddressPart = 'consignee' | 'mobile' | 'region' | 'address' | 'idcard_name' | 'idcard_num'

/** A part that is missing, and the words that ask for it. */
export type Lack = [part: AddressPart, say: string]

/** By which words a refusal speaks of a part. */
const partsInWords: [AddressPart, RegExp][] = [
  ['mobile', /手机|电话/],
  ['idcard_name', /身份证上的姓名|真实姓名/],
  ['idcard_num', /身份证/],
  ['region', /地区/],
  ['address', /地址/],
  ['consignee', /收货人|姓名/],
]

/** An address while it is written. The one that it began with stays as it is. */
export class AddressForm {
  /** The longest text that is taken apart. */
  static readonly longestText = 300
  /** An address with all its parts, as it was copied from a chat. */
  text = ''
  /** A new address that was sent, and perhaps saved: the answer was lost. */
  private unheard?: ShippingAddress
  /** The part that keeps the address from being saved, until something is written. */
  private wrong?: { part: AddressPart; why: string }

  constructor(public address: ShippingAddress = shippingAddress({})) {
    makeState(this)
  }

  /** What is wrong with a part, to be said at its field. */
  errorAt(part: AddressPart) {
    return this.wrong?.part === part ? this.wrong.why : undefined
  }

  askFor([part, why]: Lack) {
    this.wrong = { part, why }
    showToastMessage(why)
  }

  /** Marks the part that the back end has refused, where its words name one. */
  markRefused(error: unknown) {
    const why = error instanceof ApiError ? error.message : ''
    const [part] = partsInWords.find(([, words]) => words.test(why)) ?? []
    if (part) this.wrong = { part, why }
  }

  unmark() {
    this.wrong = undefined
  }

  write(change: Partial<ShippingAddress>) {
    this.unmark()
    this.address = { ...this.address, ...change }
  }

  writeText(text: string) {
    this.text = text
  }

  get hasRegion() {
    const { province, city, district } = this.address
    return province !== undefined && city !== undefined && district !== undefined
  }

  async chooseRegion() {
    const { province = 0, city = 0, district = 0, province_name, city_name, district_name } = this.address
    const chosen = await showRegionPicker({
      initial: {
        province: { id: province, name: province_name },
        city: { id: city, name: city_name },
        district: { id: district, name: district_name },
      },
    })
    if (!chosen) return
    this.write({
      province: chosen.province.id,
      city: chosen.city.id,
      district: chosen.district.id,
      province_name: chosen.province.name,
      city_name: chosen.city.name,
      district_name: chosen.district.name,
    })
  }

  /** Fills the form from the text, or from what the user has copied. */
  async recognize() {
    const text = this.text.trim() || (await this.paste())
    if (text) await withLoading(async () => this.take(await userParseAddress({ text }).catch(sendToForm)))
  }

  private async paste() {
    const copied = await pasteTextFromClipboard()
    if (copied === '') showToastMessage('剪切板为空，请先复制收货信息')
    this.text = copied?.slice(0, AddressForm.longestText) ?? ''
    return this.text
  }

  /** What wasn't found stays as it was written, unless the text is about somebody else, or another place. */
  private take(found?: AddressRecognition) {
    if (!found?.is_recognized) return void showToastMessage('未识别到有效信息，请手动填写')
    const { consignee, mobile, address, confidence } = found
    const region = regionOf(found)
    const before = this.address
    const isOther = Boolean(before.consignee && consignee && consignee !== before.consignee)
    const isElsewhere = isOther || Boolean(region && before.district && region.district !== before.district)
    this.write({
      ...(isOther && { mobile: '', ...nowhere }),
      ...(isElsewhere && { address: '' }),
      ...(consignee && { consignee }),
      ...(mobile && { mobile }),
      ...(address && { address }),
      ...region,
    })
    if (!region) showToastMessage('地区未自动匹配，请手动选择')
    else if (confidence < 0.6) showToastMessage('识别结果仅供参考，请核对')
  }

  /** Saves the address by `send`, which answers its id. */
  async save(send: (address: ShippingAddress) => Promise<string>) {
    await this.lookForUnheard()
    const { address } = this
    try {
      const id = await send(address)
      if (!id) throw new SaidError('保存地址失败！')
      this.write({ id })
    } catch (error) {
      if (!address.id && mayHaveArrived(error)) this.unheard = address
      if (!isRefused(error) || !(await this.isGone())) {
        this.markRefused(error)
        throw error
      }
      this.write({ id: '' })
      await this.save(send)
    }
  }

  /** Another window may have deleted what is changed here. Then it is added anew. */
  private async isGone() {
    const { id } = this.address
    return id !== '' && (await userGetAddress({})).every((saved) => saved.id !== id)
  }

  /** What arrived after all is changed, not added once more. */
  private async lookForUnheard() {
    const { unheard } = this
    if (!unheard) return
    const saved = await userGetAddress({})
    const arrived = saved.find(({ consignee, address }) => consignee === unheard.consignee && address === unheard.address)
    this.unheard = undefined
    if (arrived) this.write({ id: arrived.id })
  }
}

/** The back end says itself why it refuses. After any other failure the user reads that he can go on by hand. */
function sendToForm(error: unknown): never {
  throw error instanceof ApiError ? error : new SaidError('识别失败，请手动填写', { cause: error })
}

const nowhere = {
  province: undefined,
  city: undefined,
  district: undefined,
  province_name: '',
  city_name: '',
  district_name: '',
}

/** The region counts as a whole, or not at all. */
function regionOf({ province, city, district, province_name, city_name, district_name }: AddressRecognition) {
  const region = { province, city, district, province_name, city_name, district_name }
  return Object.values(region).every((part) => part !== undefined && part !== '') ? region : undefined
}
