/*
 * Builds each template by its path and reports what is missing in the result as lines of text.
 * ProblemsOf does the work for one path and can be called by itself; the check runs it over all
 * paths. It looks through inactive nodes too, and leaves it to Unwired to compare the public
 * fields of a component with their nullable annotations.
 */
using System.Collections;
using System.Reflection;

namespace Duskmere.Playtest;

/// <summary>Builds every template and looks for loose ends.</summary>
internal static class TemplateChecks
{
    private static readonly NullabilityInfoContext Nullability = new();

    [Check]
    private static IEnumerable<string> EveryTemplateIsWired() => Templates.Paths.SelectMany(ProblemsOf);

    [Check]
    private static IEnumerable<string> SheetsAreSound() => Art.Library.Problems();

    public static IEnumerable<string> ProblemsOf(string path)
    {
        // A template that throws becomes one problem of its own, so the others are still checked.
        try
        {
            // It is the copy that the game gets, so that is what must be whole. Scenes alone are never copied.
            var built = Templates.Build(path);
            var node = path.StartsWith("Scenes/") ? built : built.Copy(new Node());
            // The brackets run the queries to their end here. Returned lazily, they would run in
            // the caller, where the catch below could not reach their errors.
            return
            [
                .. from component in node.GetAllInChildren<Component>(includeInactive: true)
                from field in Unwired(component)
                select $"{path}: {component.GetType().Name}.{field.Name} is not wired",
                .. from text in node.GetAllInChildren<LanguageHelperController>(includeInactive: true)
                where !LOCHelper.Has(text.key)
                select $"{path}: there is no text \"{text.key}\"",
                .. from control in node.GetAllInChildren<Selectable>(includeInactive: true)
                where control.Get<Image>() is { Mode: ImageMode.Backdrop }
                where control.Role is not (Role.Outside or Role.Onward)
                select $"{path}: {control.Node.Name} fills the window, so it Means Role.Outside or Role.Onward",
            ];
        }
        catch (Exception error)
        {
            return [$"{path} cannot be built: {error.Message} {error.StackTrace?.Split('\n')[0].Trim()}"];
        }
    }

    /// <summary>The public fields that promise a value, or a list of values, and hold null.</summary>
    private static IEnumerable<FieldInfo> Unwired(Component component) =>
        from field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
        where !field.FieldType.IsValueType && !field.IsDefined(typeof(TransientAttribute))
        let promise = Nullability.Create(field)
        where
            field.GetValue(component) switch
            {
                // Only a declared promise counts, so a type without nullable annotations is passed
                // over. For a list the promise is that of its elements: a List<Node> holding a
                // null is reported, a List<Node?> is not, and an empty list passes.
                null => promise.ReadState == NullabilityState.NotNull,
                IList items => (promise.ElementType ?? promise.GenericTypeArguments.FirstOrDefault())?.ReadState
                    == NullabilityState.NotNull
                    && items.Cast<object?>().Contains(null),
                _ => false,
            }
        select field;
}
