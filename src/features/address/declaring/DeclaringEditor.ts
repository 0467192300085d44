import { reaction } from 'mobx'
import { orderSaveDeclaringAddress } from '~/api/account/declaringAddress'
import { makeState } from '~/device/makeState'
import { explainRefusal } from '~/ui/feedback/questions/explainRefusal'
import { AddressForm, type AddressIssue } from '../AddressForm'
import type { DeclaringEditorArgs } from './openers'

export class DeclaringEditor {
  readonly form
  idCardNumber

  constructor(private readonly args: DeclaringEditorArgs) {
    this.form = new AddressForm(args.address, () => this.issues)
    this.idCardNumber = args.address?.idcard_num ?? ''
    makeState(this)
    reaction(() => this.form.address.consignee, this.keepNumberWithName)
  }

  setIdCardNumber(number: string) {
    this.idCardNumber = number
  }

  /** Clears the ID number when the name changes, since it belongs to the first person. Restores it when their name is back. */
  private keepNumberWithName(name: string) {
    const { consignee = '', idcard_num = '' } = this.args.address ?? {}
    if (name === consignee) this.idCardNumber ||= idcard_num
    else if (this.idCardNumber === idcard_num) this.idCardNumber = ''
  }

  private get issues(): (AddressIssue | false)[] {
    const { consignee, mobile, address } = this.form.address
    return [
      !consignee && ['consignee', '请填写收货人'],
      !this.idCardNumber && ['idcard_num', '身份证号不能为空'],
      !mobile.trim() && ['mobile', mobile ? '请输入手机号' : '手机号不能为空'],
      !this.form.hasRegion && ['region', '请选择地区'],
      !address && ['address', '请填写详细地址'],
    ]
  }

  async save() {
    if (!this.form.validation.check()) return false
    const declaration = { idcard_num: this.idCardNumber, is_match: false }
    const refusal = await explainRefusal(() =>
      this.form.save((address) => orderSaveDeclaringAddress(this.args.params, { ...address, ...declaration })),
    )
    return refusal === undefined
  }
}
