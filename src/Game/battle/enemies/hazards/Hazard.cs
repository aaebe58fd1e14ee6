namespace kwb;

/// <summary>A part of a map that hurts, the more the harder the stage. Its hits have no sender.</summary>
public abstract class Hazard : SlowUpdateMono
{
    public float base_damage;

    public float damage => base_damage * SelectedMap.Stage.stageStatsmultiplier;

    /// <summary>The hero and the crews. By day it spares him, since he builds beside it and shops while he stands there.</summary>
    protected void ForEachVictimWithin(float range, Action<Walker> action) =>
        Walker.ForEachWithin(
            Position,
            range,
            walker =>
            {
                if (walker.Hero is null || Battlefield.IsNight)
                    action(walker);
            }
        );
}
