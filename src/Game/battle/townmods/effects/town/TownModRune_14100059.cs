namespace kwb.RuneSystem;

/// <summary>Enemies walk X % slower.</summary>
public sealed class TownModRune_14100059 : TownModRune
{
    protected override void Init(float x, float y)
    {
        var spawner = MapInitializer.instance.hordeSpawner;
        Add(-x / 100, amount => spawner.speedMultiplier += amount);
        Add(-x / 100, amount => spawner.eliteSpeedMultiplier += amount);
        foreach (var enemy in AIController.aiComponents)
            enemy.WalkingSpeed *= 1 - x / 100;
    }
}
