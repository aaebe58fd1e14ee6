namespace kwb.RuneSystem;

/// <summary>Lets healing drones that fly together shield each other.</summary>
public sealed class BuildingAuraReduceDamageRune : BuildingRune
{
    public float percentageDamageReduce;
    public int stackDamageReduce = 1;

    protected override void Init() =>
        (Bonus.reduce_damage_forfield_range, Bonus.stack_reduce_damage_forfield_range) = (
            percentageDamageReduce,
            stackDamageReduce
        );
}
