namespace Duskmere.Playtest;

/// <summary>
/// Marks a static method without parameters that returns problems, one line each. It runs in a new game whose templates,
/// texts and packaged tables are at hand.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CheckAttribute : Attribute;
