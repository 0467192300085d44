import type { ReviewComposeConfig } from '~/api/posts/reviews'
import { showToastMessage } from '~/ui/feedback/feedback'
import type { Query } from '~/ui/state/Query'
import { showReviewTagInserterSheet, type TagQuestion } from './openers'
import type { ReviewDraft } from './ReviewDraft'
import { kindOfSign, type ReviewTagKind, tagAt, withTag } from './reviewTags'

export const contentLimit = 500

/** Inserts topics and keywords into the text of a post. A `cursor` is an index in the text. */
export class TagWriting {
  private isAsking = false

  constructor(
    private readonly draft: ReviewDraft,
    private readonly config: Query<ReviewComposeConfig>,
    /** Called when the user returns from the choice of a tag. */
    private readonly focusText: () => void,
  ) {}

  async insert(kind: ReviewTagKind) {
    const tag = await this.ask({ kind })
    if (tag) this.write(`${this.draft.content}${tag} `)
  }

  /**
   * Suggests topics or keywords if the user has typed their sign, and inserts the chosen one. If the user deletes the sign at the
   * end of the text instead, a blank replaces it.
   */
  async offerAt(cursor: number) {
    const kind = kindOfSign(this.draft.content[cursor - 1])
    if (!kind) return
    const tag = await this.ask({ kind, isTyping: true })
    if (tag === undefined) return
    const { content } = this.draft
    const isDeletedAtEnd = !tag && cursor === content.length
    this.write(withTag(content, { start: cursor - 1, end: cursor }, tag) + (isDeletedAtEnd ? ' ' : ''))
  }

  async changeAt(cursor: number) {
    const oldTag = tagAt(this.draft.content, cursor)
    if (!oldTag) return
    const newTag = await this.ask({ kind: oldTag.kind, word: oldTag.word })
    if (newTag !== undefined) this.write(withTag(this.draft.content, oldTag, newTag))
  }

  private write(content: string) {
    if (content.length > contentLimit) showToastMessage(`最多${contentLimit}字`)
    else this.draft.change({ content })
  }

  private async ask(question: Omit<TagQuestion, 'tags'>) {
    if (this.isAsking) return undefined
    this.isAsking = true
    const { topic_list = [], keywords_list = [] } = this.config.value ?? {}
    const tags = question.kind === 'topic' ? topic_list : keywords_list
    const tag = await showReviewTagInserterSheet({ ...question, tags }).finally(() => {
      this.isAsking = false
    })
    console.debug(`[Input] input tag ${tag}`)
    this.focusText()
    return tag
  }
}
