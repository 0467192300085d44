import { type ComponentProps, type ReactNode, useState } from 'react'
import { paymentMethodOptions } from '~/api/payment/pay'
import { delay } from '~/device/clock'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Button } from './Button'
import { CheckBox } from './CheckBox'
import { CountEditor } from './CountEditor'
import type { ChoiceProps, Option } from './choices/option'
import { PaymentMethods } from './choices/PaymentMethods'
import { Radio, Radios } from './choices/Radio'
import { AmountField } from './fields/AmountField'
import { ChoiceField } from './fields/ChoiceField'
import { IdCardNumberField } from './fields/IdCardNumberField'
import { TextField } from './fields/TextField'
import { showActionSheet, showChoiceSheet, showRegionPicker } from './pickers/openers'
import { WheelPicker } from './pickers/WheelPicker'
import { Stepper } from './Stepper'
import { Switch } from './Switch'
import { Tabs } from './strips/Tabs'
import { TextButton } from './TextButton'

const optionsOf = (...labels: string[]) => labels.map((label, value) => ({ value, label }))
const orderStates = optionsOf('全部', '待付款', '待发货', '已入库', '运输中', '已签收', '退款售后')

type ChoiceView = (props: ChoiceProps<number> & { fullWidth?: boolean }) => ReactNode

function Choice({ Of, options = orderStates, fullWidth }: { Of: ChoiceView; options?: Option<number>[]; fullWidth?: boolean }) {
  const [value, setValue] = useState(1)
  return <Of options={options} value={value} onChange={setValue} fullWidth={fullWidth} />
}

function Field(props: Partial<ComponentProps<typeof TextField>>) {
  const [text, setText] = useState(props.value ?? '')
  return <TextField className="mb-9" {...props} value={text} onChange={setText} />
}

function IdCardNumber() {
  const [number, setNumber] = useState('110101190001010014')
  return <IdCardNumberField label="身份证号" value={number} onChange={setNumber} />
}

function Offer() {
  const [yen, setYen] = useState('72500')
  return (
    <AmountField
      label="我的最高出价"
      onExplain={() => showToastMessage('说明')}
      value={yen}
      onChange={setYen}
      limit="不可低于 69,500日元"
      equivalent="约3,494元人民币"
    />
  )
}

function BusyButton() {
  const [busy, setBusy] = useState(false)
  const work = async () => {
    setBusy(true)
    await delay(1500)
    setBusy(false)
  }
  return (
    <Button variant="outline" busy={busy} onClick={work}>
      点我忙一会
    </Button>
  )
}

function Switches() {
  const [on, setOn] = useState(false)
  return (
    <div className="flex items-center gap-15">
      <Switch ariaLabel="推荐" checked={on} onChange={setOn} />
      <Switch ariaLabel="推荐" checked={!on} onChange={() => setOn(!on)} />
      <Switch ariaLabel="推荐" checked disabled onChange={setOn} />
      <Switch ariaLabel="推荐" checked={false} disabled onChange={setOn} />
    </div>
  )
}

function EditedCount() {
  const [count, setCount] = useState(2)
  return <CountEditor count={count} onChange={setCount} />
}

function CheckBoxes() {
  const [on, setOn] = useState(true)
  return (
    <div className="flex flex-wrap items-center gap-15">
      <CheckBox checked={on} onChange={setOn}>
        全选
      </CheckBox>
      <CheckBox ariaLabel="部分" checked={false} mixed />
      <CheckBox ariaLabel="不可选" checked disabled />
      <CheckBox ariaLabel="不可选" checked={false} disabled />
      <CheckBox checked={!on} onChange={() => setOn(!on)}>
        我已阅读并同意《用户协议》和《隐私政策》，知道商品由日本卖家直接出售
      </CheckBox>
    </div>
  )
}

function RadioRows() {
  const [platform, setPlatform] = useState('小红书')
  return (
    <Radios ariaLabel="平台" value={platform} onChange={setPlatform} className="-mx-15">
      <Rows>
        {['小红书', '微博', '抖音'].map((name) => (
          <Row key={name} label={name} control={<Radio value={name} />} />
        ))}
      </Rows>
    </Radios>
  )
}

function Steppers() {
  const [count, setCount] = useState(4)
  return (
    <div className="flex flex-wrap gap-15">
      <Stepper value={count} step={3} onChange={setCount} />
      <Stepper value={1} onChange={setCount} />
      <Stepper value={3} max={3} onChange={setCount} />
      <Stepper value={2} muted onChange={() => showToastMessage('出价中，请稍候')} />
      <Stepper value={128800} onChange={setCount} />
    </div>
  )
}

function Payments() {
  const [options] = useState(() =>
    paymentMethodOptions(
      ['微信支付', '支付宝', '好友帮付'].map((title, pay_id) => ({ pay_id, title, icon: '/picture/1f4b3-face.webp' })),
    ),
  )
  const [chosen, setChosen] = useState(options[0])
  return (
    <div className="-mx-15">
      <PaymentMethods options={options} chosen={chosen} onChange={setChosen} />
    </div>
  )
}

const pickRegion = async (level: 'city' | 'district') => {
  const region = await showRegionPicker({ level, initial: { province: { id: 330000, name: '浙江省' } } })
  showToastMessage(region ? `${region.province.name}${region.city.name}${region.district.name}` : '没有选择')
}
const pickIndex = async () => {
  const labels = ['跟随上次支付', '始终使用余额', '始终不使用余额']
  showToastMessage(`${await showChoiceSheet({ title: '余额自动使用设置', labels, index: 1 })}`)
}

export default {
  AmountField: <Offer />,
  'Button: looks': (
    <div data-section="looks" className="flex flex-wrap items-center gap-9">
      <Button>加入购物袋</Button>
      <Button variant="secondary">取消</Button>
      <Button variant="outline">查看物流</Button>
      <Button variant="danger">删除</Button>
      <Button variant="text">稍后再说</Button>
      <Button issue={['looks', '请先看一看按钮']}>还差一步</Button>
      <Button disabled>不可用</Button>
      <Button busy>提交中</Button>
      <BusyButton />
    </div>
  ),
  'Button: sizes': (
    <div className="flex flex-wrap items-center gap-9">
      <Button size="large">立即购买</Button>
      <Button>确定</Button>
      <Button size="small">去支付</Button>
      <Button size="tiny" variant="outline">
        复制
      </Button>
    </div>
  ),
  TextButton: (
    <p className="text-14">
      共3个包裹
      <TextButton className="mx-12 text-blue" onClick={() => showToastMessage('样例')}>
        样例
      </TextButton>
      <TextButton hasArrow className="text-slate" onClick={() => showToastMessage('查看明细')}>
        查看明细
      </TextButton>
    </p>
  ),
  Switch: <Switches />,
  CheckBox: <CheckBoxes />,
  'Radios, Radio': <RadioRows />,
  TextField: (
    <>
      <Field label="姓名" placeholder="请填写真实姓名" />
      <Field label="手机号" value="13800138000" inputMode="tel" end={<Button size="small">获取验证码</Button>} />
      <Field label="身份证" value="3101" error="身份证号码应为18位" />
      <Field ariaLabel="留言" placeholder="想对卖家说什么？" multiline maxLength={200} counter />
      <Field label="国家" value="中国" disabled />
    </>
  ),
  IdCardNumberField: <IdCardNumber />,
  'TextField, ChoiceField: a form in rows': (
    <div className="-mx-15">
      <Rows>
        <Field className="" variant="row" label="收货人" placeholder="请使用真实姓名" error="请填写收货人" />
        <ChoiceField variant="row" label="所在地区" onClick={() => pickRegion('district')} />
        <ChoiceField variant="row" label="寄往" value="中国" onClick={() => {}} disabled />
        <Field
          className=""
          variant="row"
          label="详细地址"
          value={'浦东新区世纪大道100号\n3101室'}
          multiline
          maxLength={100}
          counter
        />
        <Row label="设置默认地址" control={<Switch checked onChange={() => {}} />} />
      </Rows>
    </div>
  ),
  Stepper: <Steppers />,
  CountEditor: <EditedCount />,
  PaymentMethods: <Payments />,
  Tabs: (
    <div className="-mx-15">
      <Choice Of={Tabs} />
      <Choice Of={Tabs} fullWidth options={optionsOf('商品', '店铺', '拍卖')} />
    </div>
  ),
  WheelPicker: (
    <div className="flex">
      <Choice Of={WheelPicker} />
      <Choice Of={WheelPicker} options={[]} />
    </div>
  ),
  'showRegionPicker, showChoiceSheet, showActionSheet': (
    <div className="flex flex-wrap gap-9">
      <Button variant="secondary" onClick={() => pickRegion('district')}>
        省市区
      </Button>
      <Button variant="secondary" onClick={() => pickRegion('city')}>
        省市
      </Button>
      <Button variant="secondary" onClick={() => pickIndex()}>
        单选
      </Button>
      <Button
        variant="secondary"
        onClick={async () => showToastMessage(`${await showActionSheet('标记商品图片', '上传说明图片')}`)}
      >
        操作
      </Button>
    </div>
  ),
}
