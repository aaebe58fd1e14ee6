namespace kwb;

/// <summary>A part of a map that hurts, the more the harder the stage. Its hits have no sender.</summary>
public abstract class Hazard : SlowUpdateMono
{
    public float base_damage;

    public float damage => base_damage * SelectedMap.Stage.stageStatsmultiplier;

    /// <summary>By day they rest, since the hero builds beside them and shops while he stands there.</summary>
    protected static Wait Nightfall { get; } = Wait.Until(static () => Battlefield.IsNight);
}
