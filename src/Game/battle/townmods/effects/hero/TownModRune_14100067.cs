namespace kwb.RuneSystem;

/// <summary>"Night School": each shard of experience has an X % chance to count double.</summary>
public sealed class TownModRune_14100067 : TownModRune
{
    protected override void Init(float x, float y) => Raise(() => ref Game.rateDropX2Exp, x / 100);
}
