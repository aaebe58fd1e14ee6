namespace Duskmere.Testing;

/// <summary>
/// Marks a feature's share of <see cref="DrivenGame.SkipToChapter"/>: a static method that takes the game, the new
/// player and the chapter, and gives the player what play would have brought by then.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ChapterSkipAttribute : Attribute;
