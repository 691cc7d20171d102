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

// Writes src/util/apiTypes.ts: every query that the server knows, with its arguments and its response. Field sets and
// the possible values of strings get types of their own, with the comments of the schema. The file also lists all
// fields that change something on the server.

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

const withSpaces = (text: string) => ` ${text.replaceAll(/[{}]/g, ' $& ').replaceAll(/ +/g, ' ')} `;

/** The fields of a set. If it contains all fields of a smaller set, the name of that set replaces them. */
function fieldsOf(name: string): string {
  const sets = Object.entries(fieldSets).sort(([, a], [, b]) => b.length - a.length);
  const smaller = sets.slice(sets.findIndex(([known]) => known === name) + 1);
  return smaller.reduce(
    (text, [known, fields]) => text.replaceAll(withSpaces(fields), ` ${known} `),
    withSpaces((fieldSets as Record<string, string>)[name]!),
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

/** Writes the queries to one host. The types that they share are added to `shared`, by name. */
function writeQueries(host: string, schemaFile: string, shared: Map<string, string>): string {
  const schema = readSchema(schemaFile);
  let parameters: Map<string, string>;
  const checkedSets = new Set<string>();

  function queryText(text: string): string {
    parameters = new Map();
    const fields = selectionOf(text.replaceAll('?', 'null').replaceAll('()', ''));
    const response = recordText(schema.getQueryType()!, fields);
    const list = [...parameters].map(([name, type]) => `${name}: ${type}`).join(', ');
    return `  '${text}': (${list}) => ${response};\n`;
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
        // The hosts share the type, but the schema of each needs every field of the set.
        if (!checkedSets.has(name)) {
          checkedSets.add(name);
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
      if (value.kind !== Kind.NULL) continue; // the query itself has the value, as in `first: 10`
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

  /** `values` is the enum with the possible values of a string. */
  function typeText(type: GraphQLType, fields?: SelectionSetNode, values?: GraphQLType): string {
    if (!isNonNullType(type)) return `${nonNullText(type, fields, values)} | null`;
    return nonNullText(type.ofType, fields, values);
  }

  function nonNullText(type: GraphQLType, fields?: SelectionSetNode, values?: GraphQLType): string {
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

/** A point in time as the server sends it, "2024-03-07T12:00:00.000Z"; the converters turn it into a date. */
export type Moment = \`\${number}-\${string}T\${string}\`;

${types.join('')}
/** A query with one of these fields changes something on the server. */
export const changes = new Set([
${changesText()}]);

/** The queries of the server. Their parameters replace each \`?\`, in this order. */
export interface ApiQueries {
${apiQueries}}

/** The same for the search host. */
export interface SearchQueries {
${searchQueries}}
`;
}

if (require.main === module) writeFileSync(apiTypesFile, apiTypesText());
