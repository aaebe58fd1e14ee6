namespace Duskmere.Playtest;

/// <summary>
/// Marks a static method without parameters that returns problems, one line each. It runs in a game that has just booted,
/// so the templates, texts and tables are at hand.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class CheckAttribute : Attribute;
