import { reaction } from 'mobx'
import { type ShippingAddress, userSaveAddress } from '~/api/account/address'
import { userSaveUserAuth } from '~/api/account/userAuth'
import { makeState } from '~/device/makeState'
import { withLoading } from '~/ui/feedback/feedback'
import { AddressForm, type AddressIssue } from '../AddressForm'

/** With `needsIdentity`, also asks for the buyer's identity, which customs require. */
export class AddressEditor {
  readonly form
  /** The buyer. Their name follows each change of the consignee's. */
  orderer = { idcard_name: '', idcard_num: '' }
  /** The buyer that was already saved, in JSON. If only the address failed, they aren't sent again. */
  private registered = ''

  constructor(
    address?: ShippingAddress,
    readonly needsIdentity = false,
  ) {
    this.form = new AddressForm(address, () => this.issues)
    makeState(this)
    reaction(
      () => this.form.address.consignee,
      (idcard_name) => this.setOrderer({ idcard_name }),
    )
  }

  setOrderer(change: Partial<AddressEditor['orderer']>) {
    this.orderer = { ...this.orderer, ...change }
  }

  private get issues(): (AddressIssue | false)[] {
    const { consignee, mobile, address } = this.form.address
    const { idcard_name, idcard_num } = this.orderer
    return [
      !consignee && ['consignee', '请填写收货人'],
      !this.form.hasRegion && ['region', '请选择地区'],
      !mobile.trim() && ['mobile', '请输入手机号'],
      !address && ['address', '请填写详细地址'],
      this.needsIdentity && !idcard_name && ['idcard_name', '请完善实名认证信息'],
      this.needsIdentity && !idcard_num && ['idcard_num', '请完善实名认证信息'],
    ]
  }

  async save() {
    if (!this.form.validation.check()) return undefined
    return withLoading(async () => {
      // Waits for both requests, so that a second try only repeats the one that failed.
      const ends = await Promise.allSettled([this.form.save(userSaveAddress), this.register()])
      for (const end of ends) if (end.status === 'rejected') throw end.reason
      return this.form.address
    })
  }

  private async register() {
    const { orderer } = this
    const who = JSON.stringify(orderer)
    if (!this.needsIdentity || who === this.registered) return
    await userSaveUserAuth(orderer)
    this.registered = who
  }
}
