import { feedback } from './feedback'

/** Returns the text of the toast that shows, and removes it, so that the next line of a test can't read it again. */
export function takeToast() {
  const { toast } = feedback
  feedback.toast = undefined
  return toast?.text
}
