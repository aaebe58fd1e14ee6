/*
 * Walks by reflection from each static field through the objects it refers to, and notes for each
 * spot an action that writes the present value back. Reset takes this photograph on its first call
 * only, through Photograph, Keep and KeepInsides, and then runs all the actions on every call. The
 * first call must therefore come before anything has changed a static, since what it finds is what
 * later tests start from.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Duskmere.Testing;

/// <summary>
/// Puts every static of the engine and the game back as its initialiser left it, so that no class needs reset code of
/// its own. The first call photographs the statics and all that they reach; later calls write that back in place.
/// </summary>
public static class StaticState
{
    /// <summary>
    /// Callers add Static or Instance. DeclaredOnly fits with SelfAndBases, which visits each base
    /// type itself and so reaches private fields of bases too.
    /// </summary>
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly string[] Covered = ["Engine", "Foundation", "Publisher", "Game", "Spares"];
    private static readonly List<Action> Restorers = [];
    /// <summary>
    /// Compares by reference, so equal but separate objects are both kept, and objects that refer
    /// to each other do not loop forever.
    /// </summary>
    private static readonly HashSet<object> Seen = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// The assembly matters on the first call only.
    /// </summary>
    public static void Reset(Assembly tests)
    {
        if (Restorers.Count == 0)
            Photograph(tests);
        Restorers.ForEach(restore => restore());
    }

    private static void Photograph(Assembly tests)
    {
        var types = CoveredBelow(tests)
            .SelectMany(assembly => assembly.GetTypes())
            .Concat(tests.GetTypes().Where(type => type.IsAssignableTo(typeof(Component))))
            .SelectMany(SelfAndBases)
            .Where(type => !type.ContainsGenericParameters && IsOurs(type) && !IsExempt(type))
            .Distinct()
            .ToList();
        // All initialisers first: one may register itself with another's static.
        types.ForEach(type => RuntimeHelpers.RunClassConstructor(type.TypeHandle));
        foreach (var field in types.SelectMany(type => type.GetFields(Declared | BindingFlags.Static)))
        {
            if (!field.IsLiteral && !field.IsDefined(typeof(ProcessWideAttribute)))
                Keep(field, null);
        }
    }

    /// <summary>
    /// Does not look behind an assembly that is not covered. One reached by two paths comes up
    /// twice, hence the Distinct on the types.
    /// </summary>
    private static IEnumerable<Assembly> CoveredBelow(Assembly assembly) =>
        from name in assembly.GetReferencedAssemblies()
        where Covered.Contains(name.Name)
        let covered = Assembly.Load(name)
        from each in CoveredBelow(covered).Prepend(covered)
        select each;

    private static void Keep(FieldInfo field, object? holder)
    {
        var value = field.GetValue(holder);
        // A static readonly field cannot be set once its type is initialised, but it cannot change
        // either; only its contents need keeping.
        if (!(field.IsStatic && field.IsInitOnly))
            Restorers.Add(() => field.SetValue(holder, value));
        KeepInsides(value);
    }

    private static void KeepInsides(object? value)
    {
        if (value is null or string or Delegate || value.GetType().IsPrimitive || !Seen.Add(value))
            return;
        if (value is Array array)
        {
            // The old items go back into the same array. If a list has since outgrown its array,
            // its field is first set back to the old one, which is then refilled here.
            var items = (Array)array.Clone();
            Restorers.Add(() => Array.Copy(items, array, items.Length));
            if (!array.GetType().GetElementType()!.IsPrimitive)
                items.Cast<object>().ToList().ForEach(KeepInsides);
        }
        else if (value.GetType().Namespace == "System.Collections.Concurrent")
        {
            // These are emptied, not written back, on the first Reset too.
            Restorers.Add(() => value.GetType().GetMethod("Clear")!.Invoke(value, null));
        }
        else if (IsOurs(value.GetType()) ? !IsExempt(value.GetType()) : IsContainer(value))
        {
            foreach (var type in SelfAndBases(value.GetType()))
                Array.ForEach(type.GetFields(Declared | BindingFlags.Instance), field => Keep(field, value));
        }
    }

    /// <summary>
    /// Other library objects are not entered: the field that refers to them is restored, their
    /// insides are not.
    /// </summary>
    private static bool IsContainer(object value) =>
        value is ITuple || value.GetType().Namespace == typeof(List<>).Namespace && value is not IEqualityComparer;

    /// <summary>
    /// A type without a namespace counts as ours.
    /// </summary>
    private static bool IsOurs(Type type) =>
        type.Namespace?.Split('.')[0] is not ("System" or "Microsoft" or "Newtonsoft");

    private static bool IsExempt(Type type) =>
        type.IsDefined(typeof(ProcessWideAttribute)) || type.Name.StartsWith('<') || type.IsEnum;

    private static IEnumerable<Type> SelfAndBases(Type type)
    {
        for (var level = type; level is not null; level = level.BaseType)
            yield return level;
    }
}
