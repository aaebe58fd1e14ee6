namespace kwb.Equipment;

/// <summary>Any change of the hero's health lowers the damage that it takes for a while.</summary>
public class ReduceDamageOnPlayer : LingeringRune
{
    public float percenDamageReduce;

    protected override void Init() => Listen(playerHealth.onHealthChange, OnReduceDamage);

    protected override void Apply(int sign) =>
        Add(StatLayer.Equipment, StatType.ReduceDamage, -sign * percenDamageReduce);

    private void OnReduceDamage(float _) => Prolong(duration);
}
