/*
 * Slows enemies in two places: the spawner's multipliers, and the enemies already listed in
 * aiComponents.
 */
namespace kwb.RuneSystem;

/// <summary>"Muddy Roads": enemies walk X % slower.</summary>
public sealed class TownModRune_14100059 : TownModRune
{
    protected override void Init(float x, float y)
    {
        var spawner = MapInitializer.instance.hordeSpawner;
        Raise(() => ref spawner.speedMultiplier, -x / 100);
        Raise(() => ref spawner.eliteSpeedMultiplier, -x / 100);
        // These are scaled one by one: X at 20 gives a factor of 0.8.
        foreach (var enemy in AIController.aiComponents)
            enemy.ScalePace(1 - x / 100);
    }
}
