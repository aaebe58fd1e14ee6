namespace kwb.RuneSystem;

/// <summary>"Cold Shoulder": at full health, the hero's hits have an X % chance to chill.</summary>
public sealed class TownModRune_14100042 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Chill.active_on_player_projectile, true);
        Raise(() => ref Chill.percent_active_on_player_projectile, x / 100);
    }
}
