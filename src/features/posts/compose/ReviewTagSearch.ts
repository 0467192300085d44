import { type PostTag, postGetKeywordByWord } from '~/api/posts/posts'
import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { type ReviewTagKind, reviewTagKinds, wordOfTag } from './reviewTags'

/** A topic or keyword that is being typed, and what others write like it. */
export class ReviewTagSearch {
  /** As it is typed, with its sign. */
  text: string
  shown: PostTag[]
  private readonly answer = new NewestAnswer()

  constructor(
    private readonly kind: ReviewTagKind,
    /** What is offered while nothing is typed. */
    private readonly usual: PostTag[],
    word = '',
  ) {
    this.text = reviewTagKinds[kind].sign + word
    this.shown = usual
    makeState(this)
  }

  get word() {
    return wordOfTag(this.text)
  }

  /**
   * Asks for suggestions. The ones before stay while an input method composes, since half a word finds nothing, and after a failure, which
   * only the log hears of.
   */
  async type(text: string, isComposing = false) {
    this.text = text
    const { word } = this
    if (!word) {
      this.answer.drop()
      this.shown = this.usual
      return
    }
    await this.answer.ask(
      () => postGetKeywordByWord({ word, type: reviewTagKinds[this.kind].type }),
      (found) => {
        if (found.length || !isComposing) this.shown = found
      },
    )
  }
}
