/*
 * Walks a type, its methods and its nested types by reflection, and decodes the IL of each method
 * body into steps for the instructions that name a string, a type or a member. StringsIn keeps the
 * string operands of those steps. TypesUsedBy joins their member operands to what base types,
 * fields, signatures and constraints name, then reduces the lot to outermost types.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Duskmere.Playtest;

/// <summary>Reads from a type's metadata and method bodies what it uses.</summary>
internal static class CompiledCode
{
    /// <summary>
    /// DeclaredOnly leaves inherited members to the type that declares them, so a type isn't
    /// charged with what its base uses.
    /// </summary>
    public const BindingFlags Declared =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Static
        | BindingFlags.Instance;

    /// <summary>
    /// Keyed by the signed 16-bit value, under which two-byte codes are negative: ceq, FE 01,
    /// stands at -511.
    /// </summary>
    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    /// <summary>An instruction that names a type, a member or a string.</summary>
    public readonly record struct Step(MethodBase Method, OpCode Code, object? Operand);

    /// <summary>The outermost types that a type or those nested in it use. Constants leave no trace here.</summary>
    public static IEnumerable<Type> TypesUsedBy(Type type) => MembersUsedBy(type).SelectMany(TypesIn).Distinct();

    /// <summary>The string literals and constants in the method bodies of a type and of those nested in it.</summary>
    public static IEnumerable<string> StringsIn(Type type) =>
        StepsOf(type).Select(step => step.Operand).OfType<string>();

    /// <summary>Of the methods of a type and of those nested in it, each in its own order.</summary>
    public static IEnumerable<Step> StepsOf(Type type) =>
        MethodsOf(type).SelectMany(StepsOf).Concat(type.GetNestedTypes(Declared).SelectMany(StepsOf));

    /// <summary>
    /// May hold nulls, such as the base type of an interface or the operand of a string step;
    /// TypesIn drops them.
    /// </summary>
    private static IEnumerable<MemberInfo?> MembersUsedBy(Type type) =>
        [
            type.BaseType,
            .. type.GetInterfaces(),
            .. type.GetGenericArguments().SelectMany(parameter => parameter.GetGenericParameterConstraints()),
            .. type.GetFields(Declared).Select(field => field.FieldType),
            .. MethodsOf(type).SelectMany(MembersUsedBy),
            .. type.GetNestedTypes(Declared).SelectMany(MembersUsedBy),
        ];

    private static IEnumerable<MemberInfo?> MembersUsedBy(MethodBase method)
    {
        // Constructors throw on GetGenericArguments, hence the test before it.
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        return
        [
            (method as MethodInfo)?.ReturnType,
            .. method.GetParameters().Select(parameter => parameter.ParameterType),
            .. ofMethod.SelectMany(parameter => parameter.GetGenericParameterConstraints()),
            .. method.CustomAttributes.Select(attribute => attribute.AttributeType),
            .. StepsOf(method).Select(step => step.Operand as MemberInfo),
        ];
    }

    /// <summary>
    /// Unwraps until only outermost types remain, so the order of the arms matters.
    /// List&lt;Foo&gt;[] first loses its array, then splits into Foo and List&lt;&gt;; the bare
    /// definition no longer counts as constructed, which ends the recursion. Nested types, fields
    /// and plain methods fall through to their declaring type.
    /// </summary>
    private static IEnumerable<Type> TypesIn(MemberInfo? member) =>
        member switch
        {
            null or Type { IsGenericParameter: true } => [],
            Type { HasElementType: true } type => TypesIn(type.GetElementType()),
            Type { IsConstructedGenericType: true } type => type
                .GenericTypeArguments.Append(type.GetGenericTypeDefinition())
                .SelectMany(TypesIn),
            Type { IsNested: false } type => [type],
            MethodInfo { IsGenericMethod: true } method => method
                .GetGenericArguments()
                .Append(method.DeclaringType)
                .SelectMany(TypesIn),
            _ => TypesIn(member.DeclaringType),
        };

    private static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMembers(Declared).OfType<MethodBase>();

    private static IEnumerable<Step> StepsOf(MethodBase method)
    {
        const byte longCode = 0xfe;
        // A token in generic code may stand for a type parameter, which ResolveMember can only
        // resolve given the arguments of both type and method.
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        // Abstract and extern methods have no body and so yield no steps.
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int at = 0; at < body.Length; )
        {
            // Moves past the opcode, by two bytes after the prefix and else by one, so that the
            // operand begins at the new position.
            var code = Codes[body[at] == longCode ? (short)(body[at++] << 8 | body[at++]) : body[at++]];
            if (code.OperandType == OperandType.InlineString)
                yield return new(method, code, method.Module.ResolveString(BitConverter.ToInt32(body, at)));
            else if (
                code.OperandType
                is OperandType.InlineType
                    or OperandType.InlineField
                    or OperandType.InlineMethod
                    or OperandType.InlineTok
            )
                yield return new(
                    method,
                    code,
                    method.Module.ResolveMember(BitConverter.ToInt32(body, at), ofType, ofMethod)
                );
            // Must skip exactly the operand, or the next byte read as an opcode is part of a
            // number. A switch holds a count and that many four-byte targets: 3 targets take 4 + 4
            // * 3 = 16 bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
