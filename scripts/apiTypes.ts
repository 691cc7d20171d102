import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  Kind,
  buildSchema,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  isObjectType,
  parse,
} from 'graphql';
import type {
  FieldNode,
  GraphQLArgument,
  GraphQLField,
  GraphQLInputField,
  GraphQLObjectType,
  GraphQLType,
  SelectionSetNode,
} from 'graphql';
import queries from '../sandbox/api/queries.json';
import * as fieldSets from '../src/util/fieldSets';

// Writes src/util/apiTypes.ts: every query that the server knows, with its arguments and its
// answer. Field sets and the values of texts become types of their own, with the schema's comments. The
// names of all that changes something are there for the app, too.

export const apiTypesFile = join(__dirname, '../src/util/apiTypes.ts');

const scalars: Record<string, string> = {
  Int: 'number',
  Float: 'number',
  Boolean: 'boolean',
  RatingFilter: 'number | string',
  DateTime: 'Moment',
  NotificationData: 'object',
};

const selectionOf = (text: string) =>
  (parse(`{${text}}`).definitions[0] as { selectionSet: SelectionSetNode }).selectionSet;

const commentText = ({ description }: { description?: string | null | undefined }) =>
  description ? `  /** ${description.replaceAll('\n', ' ')} */\n` : '';

const spaced = (text: string) => ` ${text.replaceAll(/[{}]/g, ' $& ').replaceAll(/ +/g, ' ')} `;

/** The fields of a set; where it holds all those of a smaller set, it names that one. */
function fieldsOf(name: string): string {
  const sets = Object.entries(fieldSets).sort(([, a], [, b]) => b.length - a.length);
  const smaller = sets.slice(sets.findIndex(([known]) => known === name) + 1);
  return smaller.reduce(
    (text, [known, fields]) => text.replaceAll(spaced(fields), ` ${known} `),
    spaced((fieldSets as Record<string, string>)[name]!),
  );
}

const readSchema = (file: string) =>
  buildSchema(readFileSync(join(__dirname, '../sandbox/api', file), 'utf8'));

/** The fields that the schema marks with `@change`. */
function changesText(): string {
  const types = Object.values(readSchema('schema.graphql').getTypeMap()).filter(isObjectType);
  const names = types
    .flatMap(type => Object.values(type.getFields()))
    .filter(({ astNode }) => astNode?.directives?.some(({ name }) => name.value === 'change'))
    .map(({ name }) => name);
  return [...new Set(names)].map(name => `  '${name}',\n`).join('');
}

/** The queries to one host. Types that they share go into `shared`, by name. */
function writeQueries(host: string, schemaFile: string, shared: Map<string, string>): string {
  const schema = readSchema(schemaFile);
  let parameters: Map<string, string>;
  const checked = new Set<string>();

  function queryText(text: string): string {
    parameters = new Map();
    const fields = selectionOf(text.replaceAll('?', 'null').replaceAll('()', ''));
    const answer = recordText(schema.getQueryType()!, fields);
    const list = [...parameters].map(([name, type]) => `${name}: ${type}`).join(', ');
    return `  '${text}': (${list}) => ${answer};\n`;
  }

  function recordText(
    type: GraphQLObjectType,
    { selections }: SelectionSetNode,
    isFieldSet = false,
  ): string {
    const parts: string[] = [];
    const members: string[] = [];
    for (const node of selections as readonly FieldNode[]) {
      const name = node.name.value;
      const field = type.getFields()[name];
      if (field) {
        addParameters(node, field);
        const text = `${name}: ${valueText(field, node.selectionSet)}`;
        members.push(isFieldSet ? `${commentText(field)}  ${text};\n` : `${text}; `);
      } else {
        if (!(name in fieldSets)) throw new Error(`${schemaFile}: ${type.name} lacks "${name}"`);
        parts.push(name);
        // The hosts share the type, but each has to know every field of the set.
        if (!checked.has(name)) {
          checked.add(name);
          const text = ` ${recordText(type, selectionOf(fieldsOf(name)), true)}`;
          if (!shared.has(name)) shared.set(name, text);
        }
      }
    }
    if (members.length > 0) parts.push(`{${isFieldSet ? '\n' : ' '}${members.join('')}}`);
    return parts.join(' & ');
  }

  function addParameters(node: FieldNode, field: GraphQLField<unknown, unknown>) {
    for (const { name, value } of node.arguments ?? []) {
      if (value.kind !== Kind.NULL) continue; // stands in the query itself, as in `first: 10`
      let label = name.value;
      while (parameters.has(label)) label += '_';
      parameters.set(label, valueText(field.args.find(known => known.name === name.value)!));
    }
  }

  function valueText(
    place: GraphQLField<unknown, unknown> | GraphQLArgument | GraphQLInputField,
    fields?: SelectionSetNode,
  ): string {
    const directive = place.astNode?.directives?.find(({ name }) => name.value === 'values');
    const of = directive?.arguments?.[0]?.value;
    const values = of?.kind === Kind.STRING ? schema.getType(of.value) : undefined;
    return typeText(place.type, fields, values);
  }

  /** `values` is the enum that lists the values of a text. */
  function typeText(type: GraphQLType, fields?: SelectionSetNode, values?: GraphQLType): string {
    if (!isNonNullType(type)) return `${sureText(type, fields, values)} | null`;
    return sureText(type.ofType, fields, values);
  }

  function sureText(type: GraphQLType, fields?: SelectionSetNode, values?: GraphQLType): string {
    if (isListType(type)) return `Array<${typeText(type.ofType, fields, values)}>`;
    if (isObjectType(type)) return recordText(type, fields!);
    if (isInputObjectType(type)) {
      const members = Object.values(type.getFields());
      const texts = members.map(field => `${field.name}: ${valueText(field)}`);
      shared.set(type.name, ` { ${texts.join('; ')} }`);
      return type.name;
    }
    const choice = values ?? type;
    if (isEnumType(choice)) {
      const texts = choice.getValues().map(value => `\n${commentText(value)}  | '${value.name}'`);
      if (!shared.has(choice.name)) shared.set(choice.name, texts.join(''));
      return choice.name;
    }
    return scalars[String(type)] ?? 'string';
  }

  const texts = new Set(queries.filter(query => query.host === host).map(({ text }) => text));
  return [...texts].map(queryText).join('');
}

export function apiTypesText(): string {
  const shared = new Map<string, string>();
  const apiQueries = writeQueries('api', 'schema.graphql', shared);
  const searchQueries = writeQueries('search', 'search.graphql', shared);
  const types = [...shared].map(([name, text]) => `export type ${name} =${text};\n`);
  return `// Written by \`npm run api-types\` from sandbox/api and fieldSets.ts.

/** A moment as the server sends it, "2024-03-07T12:00:00.000Z"; the converters make it a date. */
export type Moment = \`\${number}-\${string}T\${string}\`;

${types.join('')}
/** A query with one of these fields changes something on the server. */
export const changes = new Set([
${changesText()}]);

/** What the server can be asked: the parameters stand for the \`?\` in their order. */
export interface ApiQueries {
${apiQueries}}

/** The same for the search host. */
export interface SearchQueries {
${searchQueries}}
`;
}

if (require.main === module) writeFileSync(apiTypesFile, apiTypesText());
