/*
 * Lists the terms and policies as rows that open pages of the site. The node holds no state and
 * only logs the page view; the rows come from a table whose `name` goes into both the usage event
 * and the path.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { Form } from '../../ui/form/Form';
import { Section } from '../../ui/form/Section';
import { SettingsRow } from './SettingsRow';

/**
 * The entry `terms` gives the event `button_pressed:policy_terms` and the path `/policy/terms`, so
 * renaming it changes both.
 */
const policies = [
  { text: '서비스 이용 약관', name: 'terms' },
  { text: '개인정보 처리방침', name: 'privacy' },
  { text: '위치기반서비스 이용약관', name: 'location' },
];

const makePolicyPage = () =>
  createNode({
    state: {},
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
  });

function PolicyView() {
  const { actions, routes } = nodeIndex;
  return (
    <Form
      title="서비스 약관 및 방침"
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
    >
      <Section>
        {policies.map(({ text, name }) => (
          <SettingsRow
            key={name}
            text={text}
            event={`policy_${name}`}
            open={() => routes.showSitePage(`/policy/${name}`)}
          />
        ))}
      </Section>
    </Form>
  );
}

/** Links to the terms and policies. */
export const PolicyPage = definePage('PolicyPage', makePolicyPage, PolicyView);
