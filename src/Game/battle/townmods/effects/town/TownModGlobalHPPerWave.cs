namespace kwb.RuneSystem;

/// <summary>Hero and buildings have X % more health for each cleared wave.</summary>
public sealed class TownModGlobalHPPerWave : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(x / 100, share => Game.addHPforEachWaveClear = share);
        Refresh(Town.Refresh);
    }
}
