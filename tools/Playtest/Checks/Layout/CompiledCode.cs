using System.Reflection;
using System.Reflection.Emit;

namespace Duskmere.Playtest;

/// <summary>Reads from a type's metadata and method bodies what it uses.</summary>
internal static class CompiledCode
{
    public const BindingFlags Declared =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Static
        | BindingFlags.Instance;

    private static readonly Dictionary<short, OperandType> OperandOf = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value, code => code.OperandType);

    /// <summary>The outermost types that a type or those nested in it use. Constants leave no trace here.</summary>
    public static IEnumerable<Type> TypesUsedBy(Type type) => MembersUsedBy(type).SelectMany(TypesIn).Distinct();

    /// <summary>The string literals and constants in the method bodies of a type and of those nested in it.</summary>
    public static IEnumerable<string> StringsIn(Type type) =>
        MethodsOf(type)
            .SelectMany(Tokens)
            .Where(token => token.IsString)
            .Select(token => type.Module.ResolveString(token.Value))
            .Concat(type.GetNestedTypes(Declared).SelectMany(StringsIn));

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
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        return
        [
            (method as MethodInfo)?.ReturnType,
            .. method.GetParameters().Select(parameter => parameter.ParameterType),
            .. ofMethod.SelectMany(parameter => parameter.GetGenericParameterConstraints()),
            .. method.CustomAttributes.Select(attribute => attribute.AttributeType),
            .. from token in Tokens(method)
            where !token.IsString
            select method.Module.ResolveMember(token.Value, ofType, ofMethod),
        ];
    }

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

    /// <summary>The operands of a method's instructions that stand for a type, a member or a string.</summary>
    private static IEnumerable<(int Value, bool IsString)> Tokens(MethodBase method)
    {
        const byte longCode = 0xfe;
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int at = 0; at < body.Length; )
        {
            var operand = OperandOf[body[at] == longCode ? (short)(body[at++] << 8 | body[at++]) : body[at++]];
            if (
                operand
                is OperandType.InlineType
                    or OperandType.InlineField
                    or OperandType.InlineMethod
                    or OperandType.InlineTok
                    or OperandType.InlineString
            )
                yield return (BitConverter.ToInt32(body, at), operand == OperandType.InlineString);
            at += operand switch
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
