import { daysText, isForBooks, linePrice, onlyForBooks, usualLines } from '../catalogue/freight/lines.ts'
import { feePercent, minFee, serviceFee } from '../catalogue/prices/fees.ts'
import { exchangeRate, toYuan } from '../catalogue/prices/money.ts'
import { linkRows, section } from './parts.ts'
import type { WebPage } from './shell.ts'

const field = (name: string, label: string, value: string, unit: string) =>
  `<label><small>${label}</small><span class="field"><input name="${name}" value="${value}" inputmode="numeric" maxlength="10" autocomplete="off">${unit}</span></label>`

const maxGrams = Math.max(...usualLines.map(({ limit }) => limit))
const choices = usualLines.map((line, index) => {
  const weightLimit = line.limit < maxGrams ? `，最重${line.limit / 1000}公斤` : ''
  const kinds = isForBooks(line) ? `，${onlyForBooks}` : ''
  return `<label><input type="radio" name="line" value="${index}"${index ? '' : ' checked'}>
<span><strong>${line.name}</strong><small>${daysText(line)}送达${weightLimit}${kinds}</small></span><span class="fee"></span></label>`
})

/** The page contains the source of the back end's own functions, so that both calculate the same amounts. */
const script = `
const lines = ${JSON.stringify(usualLines.map(({ unit, first, next, limit }) => ({ unit, first, next, limit })))}
const [feePercent, minFee, exchangeRate] = ${JSON.stringify([feePercent, minFee, exchangeRate])}
const serviceFee = ${serviceFee}
const linePrice = ${linePrice}
const toYuan = ${toYuan}
const form = document.querySelector('form')
const units = { 万: 10000, 千: 1000, kg: 1000, 千克: 1000, 公斤: 1000, 斤: 500 }
const numberIn = (name) => {
  const text = form[name].value.normalize('NFKC').toLowerCase().replace(/[,\\s]/g, '')
  const [, number, unit] = text.match(/(\\d+\\.?\\d*)(kg|千克|公斤|[万千斤])?/) ?? []
  return Math.round((number ?? 0) * (units[unit] ?? 1))
}
const grouped = (number) => number.toLocaleString('en')
const amount = (yen) => '<b>' + grouped(yen) + '</b>日元<small>约' + toYuan(yen).toLocaleString('en', { minimumFractionDigits: 2 }) + '人民币</small>'
const count = () => {
  const [price, grams] = [numberIn('price'), numberIn('grams')]
  const freight = lines.map((line) => grams <= line.limit && linePrice(line, grams))
  const choices = [...form.line]
  choices.forEach((choice, place) => {
    choice.disabled = !freight[place]
    choice.parentNode.querySelector('.fee').innerHTML = freight[place] ? amount(freight[place]) : '超重'
  })
  const free = choices.filter((choice) => !choice.disabled)
  const chosen = free.find((choice) => choice.checked) ?? free[0]
  if (chosen) chosen.checked = true
  const fee = price && serviceFee(price)
  document.querySelector('.bar').innerHTML = chosen
    ? '<p class="price">合计 ' + amount(price + fee + freight[chosen.value]) + '</p><small>含手续费' + grouped(fee) + '日元<br>不含日本运费和关税</small>'
    : '<p>没有线路能寄这么重的包裹，请分成几个寄。</p>'
}
form.addEventListener('input', count)
form.addEventListener('change', ({ target }) => { if (target.inputMode) target.value = grouped(numberIn(target.name)) })
addEventListener('pageshow', count)
count()`

export const calculator = (price = ''): WebPage => ({
  title: '费用计算器',
  body: `<form>
${section('', `<div class="fields">${field('price', '商品价格', (Number(price.replace(/\D/g, '')) || 5000).toLocaleString('en'), '日元')}${field('grams', '包裹重量', '1,000', '克')}</div>`)}
${section('国际物流方式<small>国际运费</small>', `<div class="choices">${choices.join('')}</div>`)}
</form>
${linkRows({ 查看税率表: '/Tools/calculator?type=tax' })}
<div class="bar" role="status"></div>
<script>${script}</script>`,
})
