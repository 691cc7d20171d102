const pairs: Record<string, [afterConsonant: string, afterVowel: string]> = {
  '을/를': ['을', '를'],
  '이/가': ['이', '가'],
  '은/는': ['은', '는'],
  '과/와': ['과', '와'],
  '이랑/랑': ['이랑', '랑'],
  '이에요/예요': ['이에요', '예요'],
};

/** Whether a Korean word ends in a consonant; a final part in brackets is ignored. */
function endsInConsonant(word: string): boolean {
  const last = /[가-힣](?=[^가-힣]*$)/.exec(word.replace(/\s*\([^)]*\)$/, ''))?.[0] ?? '가';
  return ((last.codePointAt(0) ?? 0) - 0xac_00) % 28 !== 0;
}

/** Replaces the `{placeholders}` of a sentence, with the fitting particle: "{dish}을/를" becomes "국밥을". */
export function fillIn(sentence: string, words: Record<string, string>): string {
  return sentence.replaceAll(
    /\{(\w+)\}(을\/를|이\/가|은\/는|과\/와|이랑\/랑|이에요\/예요)?/g,
    (_, name: string, particles: string | undefined) => {
      const word = words[name] ?? '';
      const pair = particles === undefined ? undefined : pairs[particles];
      return pair === undefined ? word : word + pair[endsInConsonant(word) ? 0 : 1];
    },
  );
}
