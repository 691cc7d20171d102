import { useCallback, useEffect } from 'react';
import { nodeIndex } from '../core/nodeIndex';
import { KeywordSuggestionRow } from './KeywordSuggestionRow';
import { openTag } from './openFound';
import { loadPostSuggestions } from './searchQueries';
import type { PostSuggestions } from './searchQueries';
import { SuggestionList } from './SuggestionList';

interface Props {
  query: string;
  searchPosts: (text: string) => void;
}

/** Suggestions while the user types: tags of reviews, and keywords. */
export function AutocompletePosts({ query, searchPosts }: Props) {
  useEffect(() => nodeIndex.actions.log('component_loaded:posts_autocomplete_posts', {}), []);
  const rows = useCallback(
    ({ tags, keywords }: PostSuggestions, loadedQuery: string) => [
      ...tags.map(name => (
        <KeywordSuggestionRow
          key={`tag ${name}`}
          icon="attribute/hashtag"
          label="리뷰 태그"
          name={name}
          query={loadedQuery}
          onPress={() => {
            nodeIndex.actions.log('post_tag_row:post_tag_pressed', { name, query: loadedQuery });
            openTag({ eid: name, name });
          }}
        />
      )),
      ...keywords.map(keyword => (
        <KeywordSuggestionRow
          key={`keyword ${keyword}`}
          name={keyword}
          query={loadedQuery}
          onPress={() => {
            const event = 'post_keyword_row:post_keyword_pressed';
            nodeIndex.actions.log(event, { keyword, query: loadedQuery });
            searchPosts(keyword);
          }}
        />
      )),
    ],
    [searchPosts],
  );
  return (
    <SuggestionList query={query} load={loadPostSuggestions} onRequest={logRequest} rows={rows} />
  );
}

const logRequest = (query: string) =>
  nodeIndex.actions.log('state_changed_autocomplete_posts:query', { query });
