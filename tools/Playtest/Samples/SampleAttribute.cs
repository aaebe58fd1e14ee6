namespace Duskmere.Playtest;

/// <summary>
/// Marks a static method that takes a new <see cref="DrivenGame"/> and brings one screen up in it, filled with data.
/// "gallery" takes its picture, "check" reads its texts, and "script" can start from it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class SampleAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Seconds to play afterwards, for the screen to finish opening.</summary>
    public float Settle { get; init; } = 1;
}
