using System.Reflection;

namespace kwb.Utilities;

/// <summary>Finds the static methods by which features, in their own files, take part in what all share.</summary>
public static class Hooks
{
    /// <summary>Those in the mark's own project, in the order of their classes' names, so that every run is alike.</summary>
    public static IEnumerable<(TMark Mark, MethodInfo Method)> Marked<TMark>()
        where TMark : Attribute =>
        from method in MarkedMethods.Find<TMark>(typeof(TMark).Assembly)
        orderby method.DeclaringType!.FullName, method.Name
        select (method.GetCustomAttribute<TMark>()!, method);
}
