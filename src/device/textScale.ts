/** At most 1.5, since larger text wouldn't fit. */
export function systemTextScale() {
  const probe = document.createElement('p')
  const isApple = CSS.supports('font', '-apple-system-body')
  probe.style.font = isApple ? '-apple-system-body' : 'medium sans-serif'
  document.body.append(probe)
  const size = Number.parseFloat(getComputedStyle(probe).fontSize)
  probe.remove()
  return Math.min(1.5, size / (isApple ? 17 : 16))
}
