namespace Duskmere.Engine;

/// <summary>Copying, for callers that hold a component rather than its node.</summary>
public static class ComponentExtensions
{
    /// <summary>Copies the component's node with its subtree, and returns the component's counterpart.</summary>
    public static T Copy<T>(this T original, Node? parent = null)
        where T : Component
    {
        var index = original.Node.Components.TakeWhile(component => component != original).Count();
        var copy = Copier.Copy(original.Node);
        var counterpart = (T)copy.Components[index];
        copy.PlaceUnder(parent);
        return counterpart;
    }
}
