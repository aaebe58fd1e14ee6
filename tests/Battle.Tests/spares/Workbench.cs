using System.Collections;
using System.Linq.Expressions;
using System.Reflection;

namespace Duskmere.Game.Tests;

/// <summary>Makes an object of any type, with a plausible value for all that it lacks, and calls what it offers.</summary>
/// <param name="home">The node under which components are put.</param>
/// <param name="byName">The value for a field or parameter, by its owner and its name; null leaves it to its type.</param>
/// <param name="byType">The value for a type that cannot be made from its declaration alone; else null.</param>
internal sealed class Workbench(Node home, Func<Type, string, object?> byName, Func<Type, object?> byType)
{
    private const int DeepestNesting = 20;

    /// <summary>Of the colliders that each component gets, so that it touches what stands near.</summary>
    private const float Reach = 4;
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static;
    private const BindingFlags Offered = Own | BindingFlags.Public;

    private readonly NullabilityInfoContext nullability = new();
    private readonly Stack<Type> inTheMaking = [];

    public object Make(Type type)
    {
        if (inTheMaking.Count > DeepestNesting)
            throw new InvalidOperationException($"{type} is made of itself, and needs a sample.");
        inTheMaking.Push(type);
        var made = byType(type) ?? Plain(type) ?? Built(type) ?? Constructed(type);
        inTheMaking.Pop();
        if (made is Component { Node: null } loose)
            Blank()
                .With(loose)
                .With(new CircleCollider { Radius = Reach, IsTrigger = false })
                .With(new CircleCollider { Radius = Reach });
        if (made is Component { Node: { Parent: null, IsInScene: false } node })
            home.AddChild(node);
        return made;
    }

    /// <summary>The public methods and getters that a type declares, and those that it has for an interface's sake.</summary>
    public static IEnumerable<MethodInfo> OffersOf(Type type) =>
        from method in type.GetMethods(Offered | BindingFlags.NonPublic)
        where method.IsPublic || method is { IsPrivate: true, IsVirtual: true }
        where !method.IsAbstract && !method.IsGenericMethod && !IsBuilder(method)
        where !method.IsSpecialName || method.Name.StartsWith("get_")
        where !method.GetParameters().Any(parameter => parameter.ParameterType.IsByRefLike)
        select method;

    public object? Call(MethodInfo method, object? target) =>
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, ArgumentsOf(method), null);

    private static bool IsBuilder(MethodInfo method) => method is { IsStatic: true, Name: "Build" };

    private static Node Blank()
    {
        var node = new Node("Part").With(new SpriteRenderer { Sprite = Art.Get("Icons/Star") });
        node.Box();
        return node;
    }

    private object? Plain(Type type) =>
        type switch
        {
            { IsEnum: true } => Enum.GetValues(type).Cast<object>().Take(2).Last(),
            _ when type == typeof(string) => "Sample",
            _ when type == typeof(Vector2) => Vector2.UnitX,
            _ when type == typeof(Sprite) => Art.Get("Icons/Star"),
            _ when type == typeof(Node) => Blank(),
            _ when type == typeof(DateTime) => Clock.LocalNow.AddHours(1),
            { IsPrimitive: true } => Convert.ChangeType(1, type),
            _ when Nullable.GetUnderlyingType(type) is { } inner => Make(inner),
            _ when type.IsSubclassOf(typeof(Delegate)) => Idle(type),
            { IsArray: true } => Several(type.GetElementType()!),
            { GenericTypeArguments: [var item] } when type.IsInstanceOfType(ListOf(item)) => ListOf(
                item,
                Several(item)
            ),
            _ => null,
        };

    private static object ListOf(Type item, params IEnumerable[] items) =>
        Activator.CreateInstance(typeof(List<>).MakeGenericType(item), items)!;

    private Array Several(Type item)
    {
        var items = Array.CreateInstance(item, inTheMaking.Contains(item) ? 0 : 2);
        for (var i = 0; i < items.Length; i++)
            items.SetValue(Make(item), i);
        return items;
    }

    private static Delegate Idle(Type type)
    {
        var shape = type.GetMethod("Invoke")!;
        var parameters = shape.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType));
        return Expression.Lambda(type, Expression.Default(shape.ReturnType), parameters).Compile();
    }

    /// <summary>By the type's own builder, if it has one.</summary>
    private object? Built(Type type)
    {
        if (type.GetMethods(Offered | BindingFlags.NonPublic).FirstOrDefault(IsBuilder) is not { } builder)
            return null;
        var built = Call(builder, null);
        if (built is not Node node)
            return built;
        return home.AddChild(node).GetAllInChildren<Component>(includeInactive: true).First(type.IsInstanceOfType);
    }

    private object Constructed(Type type)
    {
        var constructor = type.GetConstructors().MinBy(candidate => candidate.GetParameters().Length);
        var made = constructor?.Invoke(ArgumentsOf(constructor)) ?? Activator.CreateInstance(type)!;
        if (type.Assembly != typeof(GameApp).Assembly && type.Assembly != typeof(BaseLevel).Assembly)
            return made;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (byName(field.DeclaringType!, field.Name) is { } given)
                field.SetValue(made, given);
            else if (IsWanting(field, field.GetValue(made)))
                field.SetValue(made, Make(field.FieldType));
        }
        return made;
    }

    /// <summary>A promised reference that is missing, an empty list, or an amount that would make it do nothing.</summary>
    private bool IsWanting(FieldInfo field, object? value) =>
        !field.IsInitOnly
        && value switch
        {
            null => nullability.Create(field).ReadState == NullabilityState.NotNull,
            0 or 0f or IList { Count: 0 } => true,
            _ => false,
        };

    private object?[] ArgumentsOf(MethodBase method) =>
        [
            .. from parameter in method.GetParameters()
            let type = parameter.ParameterType
            select parameter.IsOut ? null
            : byName(method.DeclaringType!, parameter.Name!) is { } given ? given
            : parameter.HasDefaultValue ? parameter.DefaultValue
            : Make(type.IsByRef ? type.GetElementType()! : type),
        ];
}
