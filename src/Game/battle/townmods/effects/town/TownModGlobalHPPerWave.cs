namespace kwb.RuneSystem;

/// <summary>Hero and buildings have X % more health for each cleared wave.</summary>
public sealed class TownModGlobalHPPerWave : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Game.addHPforEachWaveClear, x / 100);
        Refresh(Town.Refresh);
    }
}
