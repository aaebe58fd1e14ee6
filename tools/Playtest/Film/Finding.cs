namespace Duskmere.Playtest;

/// <summary>Something on a film that a player may take for a fault.</summary>
/// <param name="First">The first frame that shows it.</param>
/// <param name="Last">The last one.</param>
/// <param name="Area">Where on the screen.</param>
/// <param name="What">Such as "jumps by 40".</param>
internal sealed record Finding(int First, int Last, Rect Area, string Who, string What);
