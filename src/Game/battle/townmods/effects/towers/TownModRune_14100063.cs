namespace kwb.RuneSystem;

/// <summary>"Giant Slayers": tower hits on elites and bosses are critical.</summary>
public sealed class TownModRune_14100063 : TownModRune
{
    protected override void Init(float x, float y) => Set(() => ref Game.towerCritDamageWithElite, true);
}
