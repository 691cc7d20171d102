import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  Kind,
  buildSchema,
  execute,
  getNamedType,
  isEnumType,
  isInputObjectType,
  parse,
  validate,
  type ConstDirectiveNode,
  type GraphQLArgument,
  type GraphQLField,
  type GraphQLInputField,
  type GraphQLResolveInfo,
  type GraphQLSchema,
} from 'graphql';
import { ServiceError, type Context } from './context';
import { resolvers } from './resolvers';
import { refuse } from './trouble';

type Host = Context['host'];
export type Answer = { data: unknown } | { error: { type: string; message: string } };

const schemas = new Map<Host, GraphQLSchema>();

function schemaOf(host: Host): GraphQLSchema {
  const known = schemas.get(host);
  if (known !== undefined) return known;
  const file = host === 'api' ? 'schema.graphql' : 'search.graphql';
  const schema = buildSchema(readFileSync(join(__dirname, 'api', file), 'utf8'));
  schemas.set(host, schema);
  return schema;
}

/**
 * The app escapes only \ and " in a text, so a raw line break may stand inside quotes; and it
 * sends one field with empty parentheses. Neither is GraphQL, but the service takes both.
 */
function normalise(query: string): string {
  const text = query.toWellFormed(); // half an emoji, cut off by a length limit
  let out = '';
  let quoted = false;
  for (let i = 0; i < text.length; i += 1) {
    const c = text[i] ?? '';
    if (quoted && c === '\\') {
      i += 1;
      out += c + (text[i] ?? '');
    } else if (quoted && c === '\n') out += '\\n';
    else if (quoted && c === '\r') out += '\\r';
    else if (!quoted && text.startsWith('()', i)) i += 1;
    else {
      out += c;
      if (c === '"') quoted = !quoted;
    }
  }
  return out;
}

type Directives = { astNode?: { directives?: readonly ConstDirectiveNode[] } | null | undefined };

function directive({ astNode }: Directives, name: string): ConstDirectiveNode | undefined {
  return astNode?.directives?.find(({ name: { value } }) => value === name);
}

/** Texts that stand for an enum's values are checked here: GraphQL itself takes any text. */
function checkValues(
  input: GraphQLArgument | GraphQLInputField,
  value: unknown,
  schema: GraphQLSchema,
): void {
  if (value === null || value === undefined) return;
  if (Array.isArray(value)) {
    for (const entry of value) checkValues(input, entry, schema);
    return;
  }
  const type = getNamedType(input.type);
  if (isInputObjectType(type)) {
    for (const field of Object.values(type.getFields())) {
      checkValues(field, (value as Record<string, unknown>)[field.name], schema);
    }
  }
  const of = directive(input, 'values')?.arguments?.[0]?.value;
  const values = of?.kind === Kind.STRING ? schema.getType(of.value) : undefined;
  if (isEnumType(values) && values.getValue(value as string) === undefined) {
    throw new ServiceError(
      'INVALID_ARGUMENT',
      `${input.name}: ${JSON.stringify(value)} is not a value`,
    );
  }
}

// The phone sends these whether somebody is logged in or not.
const taken = new Set(['updatePushNotifictionStatus', 'updateDeviceToken']);

function checkLogin(field: GraphQLField<unknown, unknown>, area: string, context: Context): void {
  if (context.viewer !== null || context.host !== 'api') return;
  if (area === 'LoginArea' || taken.has(field.name)) return;
  const ended = context.session.sessionExpired && (area.endsWith('Area') || field.name === 'user');
  if (ended || directive(field, 'change') !== undefined) {
    throw new ServiceError('ACCESS_ERROR', '로그인이 필요합니다.');
  }
}

function resolveField(source: unknown, args: object, context: Context, info: GraphQLResolveInfo) {
  const { parentType, fieldName, schema } = info;
  const field = parentType.getFields()[fieldName];
  if (field !== undefined) {
    checkLogin(field, parentType.name, context);
    for (const argument of field.args) {
      checkValues(argument, (args as Record<string, unknown>)[argument.name], schema);
    }
  }
  const refusal = refuse(context.trouble, fieldName);
  if (refusal !== undefined) return refusal;
  const resolver = resolvers[parentType.name]?.[fieldName] as
    | ((...a: [unknown, object, Context]) => unknown)
    | undefined;
  if (resolver !== undefined) return resolver(source, args, context);
  // An area such as `places` has no record of its own; its fields do the work.
  if (parentType.name === 'Query') return {};
  return (source as Record<string, unknown>)[fieldName];
}

const failed = (type: string, message: string): Answer => ({ error: { type, message } });

/** Answers a query in the service's form: `data`, or one `error` with a type and a message. */
export async function answerQuery(query: string, context: Context): Promise<Answer> {
  const schema = schemaOf(context.host);
  let document;
  try {
    document = parse(normalise(query), { noLocation: true });
  } catch (error) {
    return failed('INVALID_QUERY', String(error));
  }
  const [fault] = validate(schema, document);
  if (fault !== undefined) return failed('INVALID_QUERY', fault.message);
  const { data, errors } = await execute({
    schema,
    document,
    contextValue: context,
    fieldResolver: resolveField,
  });
  const error = errors?.[0];
  if (error === undefined) return { data };
  const cause = error.originalError;
  return cause instanceof ServiceError
    ? failed(cause.type, cause.message)
    : failed('INTERNAL_ERROR', `${error.path?.join('.') ?? ''}: ${error.message}`);
}
