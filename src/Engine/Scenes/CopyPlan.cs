using System.Collections;
using System.Reflection;

namespace Duskmere.Engine;

/// <summary>
/// What <see cref="Copier"/> needs to know of a type, worked out once. A component's settings are its public fields,
/// its publicly settable properties, its public get-only signals and collections, and whatever is marked
/// <see cref="CopiedAttribute"/>, less what is marked <see cref="TransientAttribute"/>.
/// </summary>
[ProcessWide]
internal sealed class CopyPlan
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, CopyPlan> ByType = [];

    public static readonly Func<object, object> ShallowClone = typeof(object)
        .GetMethod(nameof(MemberwiseClone), Declared)!
        .CreateDelegate<Func<object, object>>();

    private readonly Type type;

    private CopyPlan(Type type)
    {
        this.type = type;
        IsOurs = IsOurType(type);
        RefersToScene = CanReferToScene(type, []);
        if (!IsOurs && type.IsAssignableTo(typeof(IEnumerable)) && type.GetConstructor([]) is not null)
            Append = type.GetMethod("Add") ?? type.GetMethod("Enqueue");
        IsCollection = type.IsArray || Append is not null;
    }

    /// <summary>Not one of the framework's types, whose insides are left alone.</summary>
    public bool IsOurs { get; }
    public bool RefersToScene { get; }
    public bool IsCollection { get; }
    public MethodInfo? Append { get; }

    /// <summary>For a component its settings; for a plain object the fields that a shallow clone does not settle.</summary>
    public (FieldInfo Field, bool IsPlainData, bool IsOwned)[] Fields => field ??= PlanFields();

    public static CopyPlan Of(Type type) =>
        ByType.TryGetValue(type, out var plan) ? plan : ByType[type] = new CopyPlan(type);

    public static bool IsPlainData(Type type) =>
        type == typeof(string) || (type.IsValueType && !CanReferToScene(type, []));

    private (FieldInfo, bool, bool)[] PlanFields()
    {
        var isComponent = type.IsAssignableTo(typeof(Component));
        // An object that differs between two fresh instances is made by an initialiser, so it belongs to its holder.
        var (first, second) = (TryConstruct(), TryConstruct());
        return
        [
            .. FieldsOf(type)
                .Where(field => isComponent ? IsSetting(field) : !IsPlainData(field.FieldType))
                .Select(field =>
                    (
                        field,
                        IsPlainData(field.FieldType),
                        first is not null && !ReferenceEquals(field.GetValue(first), field.GetValue(second))
                    )
                ),
        ];
    }

    private object? TryConstruct() => type.GetConstructor(Declared, [])?.Invoke(null);

    private static bool IsSetting(FieldInfo field)
    {
        var property = PropertyBackedBy(field);
        bool IsMarked(Type mark) => field.IsDefined(mark) || (property?.IsDefined(mark) ?? false);

        if (IsMarked(typeof(TransientAttribute)))
            return false;
        if (field.IsPublic || IsMarked(typeof(CopiedAttribute)) || property?.SetMethod is { IsPublic: true })
            return true;
        return property is { SetMethod: null, GetMethod.IsPublic: true }
            && field.Name[0] == '<'
            && (field.FieldType.IsAssignableTo(typeof(SignalBase)) || Of(field.FieldType).IsCollection);
    }

    /// <summary>The property behind "&lt;Size&gt;k__BackingField", "size" or "_size".</summary>
    private static PropertyInfo? PropertyBackedBy(FieldInfo field)
    {
        var name = field.Name[0] == '<' ? field.Name[1..field.Name.IndexOf('>')] : field.Name.TrimStart('_');
        return field
            .DeclaringType!.GetProperties(Declared)
            .FirstOrDefault(property => property.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
        {
            foreach (var field in level.GetFields(Declared))
                yield return field;
        }
    }

    private static bool IsOurType(Type type) =>
        type.Namespace?.Split('.')[0] is not ("System" or "Microsoft" or "Newtonsoft");

    private static bool CanReferToScene(Type type, HashSet<Type> seen)
    {
        if (type.IsAssignableTo(typeof(IDestroyable)) || type.IsAssignableTo(typeof(SignalBase)))
            return true;
        if (!seen.Add(type) || type.IsAssignableTo(typeof(Delegate)))
            return false;
        if (type.IsArray)
            return CanReferToScene(type.GetElementType()!, seen);
        return IsOurType(type)
            ? FieldsOf(type).Any(field => CanReferToScene(field.FieldType, seen))
            : type.GenericTypeArguments.Any(argument => CanReferToScene(argument, seen));
    }
}
