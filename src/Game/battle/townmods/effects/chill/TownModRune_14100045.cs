namespace kwb.RuneSystem;

/// <summary>"Cold Snap": an enemy that strikes the hero, a crew or a tower has an X % chance to suffer an icy spike.</summary>
public sealed class TownModRune_14100045 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Chill.active_frost_counter, true);
        Raise(() => ref Chill.percent_active_frost_counter, x / 100);
    }
}
