import { showToastMessage } from '~/ui/feedback/feedback'

/** Whether these sites may leave the selection: one at least must stay, and the user is told so. */
export function checkSiteSelection(selected: Iterable<string>, leaving: string[]) {
  const mayLeave = [...selected].some((site) => !leaving.includes(site))
  if (!mayLeave) showToastMessage('至少选择一个站点')
  return mayLeave
}
