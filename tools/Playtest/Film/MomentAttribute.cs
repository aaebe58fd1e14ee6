namespace Duskmere.Playtest;

/// <summary>
/// Marks a static method that takes a new <see cref="DrivenGame"/> to the eve of a moment, and answers what plays it.
/// "film" films only that.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class MomentAttribute(string name) : Attribute
{
    public string Name => name;
}
