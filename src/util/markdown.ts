/** A part of a paragraph. With an address it is a link. */
export interface MarkdownRun {
  text: string;
  address?: string;
}

interface MarkdownParagraph {
  isHeading: boolean;
  runs: MarkdownRun[];
}

/** Parses the simple Markdown of the terms' summaries: paragraphs, headings and links. */
export function basicMarkdownToText(markdown: string | null | undefined): MarkdownParagraph[] {
  if (!markdown) return [];
  return markdown.split('\n\n').map(paragraph => {
    const [, heading] = /^#\s(.+)/m.exec(paragraph) ?? [];
    return {
      isHeading: heading !== undefined,
      runs: inlineMarkdownToText(heading ?? paragraph),
    };
  });
}

/** Links are recognized only in paragraphs of a single line. */
function inlineMarkdownToText(text: string): MarkdownRun[] {
  if (/[\n\r\u2028\u2029]/.test(text)) return [{ text }];

  const runs: MarkdownRun[] = [];
  let end = 0;
  for (const { 0: link, 1: label = '', 2: address = '', index } of text.matchAll(
    /\[(.+?)\]\((.+?)\)/g,
  )) {
    runs.push({ text: text.slice(end, index) }, { text: label, address });
    end = index + link.length;
  }
  runs.push({ text: text.slice(end) });
  return runs.filter(run => run.text);
}
