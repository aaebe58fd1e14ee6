namespace kwb;

/// <summary>A part of a map that hurts, the more the harder the stage. Its hits have no sender.</summary>
public abstract class Hazard : SlowUpdateMono
{
    public float base_damage;

    public float damage => base_damage * SelectedMap.Stage.stageStatsmultiplier;
}
