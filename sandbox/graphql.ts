/*
 * Answers the app's GraphQL queries against one of two schemas, chosen by host. A query is first
 * repaired as text, then parsed, validated and executed. One resolver function handles the fields
 * of both schemas: it checks login and arguments before it looks for a refusal, a specific
 * resolver or a plain property. Failures at any of these stages end up as a single error with a
 * type and message.
 */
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
import type { Context } from './context';
import { resolvers } from './resolvers';
import { ServiceError } from './ServiceError';
import { takeRefusal } from './trouble';

type Host = Context['host'];
export type QueryResult = { data: unknown } | { error: { type: string; message: string } };

/**
 * Each schema file is read and built on the first query for its host, then reused; edits to it
 * need a restart.
 */
const schemas = new Map<Host, GraphQLSchema>();

function schemaOf(host: Host): GraphQLSchema {
  const cached = schemas.get(host);
  if (cached !== undefined) return cached;
  const file = host === 'api' ? 'schema.graphql' : 'search.graphql';
  const schema = buildSchema(readFileSync(join(__dirname, 'api', file), 'utf8'));
  schemas.set(host, schema);
  return schema;
}

/**
 * Turns a query of the app into valid GraphQL. The app escapes only \ and " in strings, so that they can
 * contain raw line breaks, and it sends one field with empty parentheses. The real service accepts both.
 */
function normalise(query: string): string {
  const text = query.toWellFormed(); // a length limit may have cut an emoji in half
  let result = '';
  let isInString = false;
  // Escaped pairs are copied whole, so that \" does not end the string. Outside strings, () is
  // dropped: the branch skips one character and the loop the other. Inside a string it stays.
  for (let i = 0; i < text.length; i += 1) {
    const c = text[i] ?? '';
    if (isInString && c === '\\') {
      i += 1;
      result += c + (text[i] ?? '');
    } else if (isInString && c === '\n') result += '\\n';
    else if (isInString && c === '\r') result += '\\r';
    else if (!isInString && text.startsWith('()', i)) i += 1;
    else {
      result += c;
      if (c === '"') isInString = !isInString;
    }
  }
  return result;
}

type Directives = { astNode?: { directives?: readonly ConstDirectiveNode[] } | null | undefined };

function directive({ astNode }: Directives, name: string): ConstDirectiveNode | undefined {
  return astNode?.directives?.find(({ name: { value } }) => value === name);
}

/** Checks strings that `@values` limits to the values of an enum: to GraphQL they are just strings. */
function checkValues(
  input: GraphQLArgument | GraphQLInputField,
  value: unknown,
  schema: GraphQLSchema,
): void {
  // Null and absent values pass, which also ends the recursion through nested input objects.
  if (value === null || value === undefined) return;
  if (Array.isArray(value)) {
    for (const entry of value) checkValues(input, entry, schema);
    return;
  }
  // The named type is the one inside list and non-null wrappers, so a list of input objects is
  // checked field by field too.
  const type = getNamedType(input.type);
  if (isInputObjectType(type)) {
    for (const field of Object.values(type.getFields())) {
      checkValues(field, (value as Record<string, unknown>)[field.name], schema);
    }
  }
  const enumName = directive(input, 'values')?.arguments?.[0]?.value;
  const values = enumName?.kind === Kind.STRING ? schema.getType(enumName.value) : undefined;
  if (isEnumType(values) && values.getValue(value as string) === undefined) {
    throw new ServiceError(
      'INVALID_ARGUMENT',
      `${input.name}: ${JSON.stringify(value)} is not a value`,
    );
  }
}

// The app sends these with or without a login.
const allowedWithoutLogin = new Set(['updatePushNotifictionStatus', 'updateDeviceToken']);

function checkLogin(field: GraphQLField<unknown, unknown>, area: string, context: Context): void {
  if (context.viewer !== null || context.host !== 'api') return;
  if (area === 'LoginArea' || allowedWithoutLogin.has(field.name)) return;
  const isSessionExpired =
    context.session.sessionExpired && (area.endsWith('Area') || field.name === 'user');
  if (isSessionExpired || directive(field, 'change') !== undefined) {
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
  // Comes after the checks, so a missing login or a bad value is reported first.
  const refusal = takeRefusal(context.trouble, fieldName);
  if (refusal !== undefined) return refusal;
  const resolver = resolvers[parentType.name]?.[fieldName] as
    | ((...a: [unknown, object, Context]) => unknown)
    | undefined;
  if (resolver !== undefined) return resolver(source, args, context);
  // An area such as `places` has no record: it only groups fields.
  if (parentType.name === 'Query') return {};
  // Reads the property under the schema's field name, so an alias in the query makes no
  // difference. Functions are returned, not called.
  return (source as Record<string, unknown>)[fieldName];
}

const errorResult = (type: string, message: string): QueryResult => ({ error: { type, message } });

/** Executes a query. The result has the service's format: `data`, or one `error` with type and message. */
export async function executeQuery(query: string, context: Context): Promise<QueryResult> {
  const schema = schemaOf(context.host);
  let document;
  try {
    document = parse(normalise(query), { noLocation: true });
  } catch (error) {
    return errorResult('INVALID_QUERY', String(error));
  }
  // Only the first problem is reported, since the result has room for one error.
  const [validationError] = validate(schema, document);
  if (validationError !== undefined) return errorResult('INVALID_QUERY', validationError.message);
  const { data, errors } = await execute({
    schema,
    document,
    contextValue: context,
    fieldResolver: resolveField,
  });
  // One failed field discards all data, even if GraphQL could return the other fields.
  const error = errors?.[0];
  if (error === undefined) return { data };
  // GraphQL wraps what a resolver throws, so the `ServiceError` with its type is found inside.
  // Other errors get the field's path in front, such as user.name.
  const cause = error.originalError;
  return cause instanceof ServiceError
    ? errorResult(cause.type, cause.message)
    : errorResult('INTERNAL_ERROR', `${error.path?.join('.') ?? ''}: ${error.message}`);
}
