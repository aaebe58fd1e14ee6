namespace kwb.RuneSystem;

/// <summary>An enemy that strikes the hero, a crew or a tower has an X % chance to suffer an icy spike.</summary>
public sealed class TownModRune_14100045 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(true, on => Chill.active_frost_counter = on);
        Add(x / 100, amount => Chill.percent_active_frost_counter += amount);
    }
}
