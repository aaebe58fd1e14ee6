namespace kwb.RuneSystem;

/// <summary>A fallen hero waits X % less.</summary>
public sealed class TownModPlayerRevivalTimeRune : TownModRune
{
    protected override void Init(float x, float y) =>
        Raise(() => ref Game.playerReviveChecking.percent_reduce, Maths.Floor(x));
}
