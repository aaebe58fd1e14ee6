namespace kwb;

/// <summary>Ice, or whatever else an enemy's skill leaves to slow its foes.</summary>
public sealed class IceFreeze : SlowingGround
{
    public void SetValueIceFreeze(EnemySkill skill) => percentSlow = skill.percentSlowSpeed;
}
