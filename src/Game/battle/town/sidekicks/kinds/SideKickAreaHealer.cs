namespace kwb;

/// <summary>A side-kick whose casts heal everyone around her.</summary>
public abstract class SideKickAreaHealer : SideKickCaster
{
    /// <summary>Its scale is its radius.</summary>
    public Node healArea = null!;

    public override void Initilizer() => ResetCounters();

    public void Heal(Health objectHeal) => Town.Heal(objectHeal, Power, objectHeal.Position);

    public void FindCrewTarget() =>
        CrewsFinder.ActionOnActiveCrews(Position.X, Position.Y, attackRange, crew => Heal(crew.health));

    public void FindSideKickTarget() =>
        SideKicksFinder.ActionOnActiveSideKicks(Position.X, Position.Y, attackRange, unit => Heal(unit.health));

    public void HealGroupArea()
    {
        FindCrewTarget();
        FindSideKickTarget();
    }

    /// <summary>A heal of the hero spreads to every side-kick, near or far.</summary>
    protected void HealHero(PlayerController hero)
    {
        Heal(hero.playerHealth);
        SideKickManager.Instance.HealAllSideKick(Power);
    }

    protected override void BeginCast()
    {
        if (!IsOnDuty)
            return;
        healArea.LocalScale = new Vector2(attackRange);
        healArea.Show();
        PlayAnim(SideKickBuilder.Skill);
    }

    protected override void EndCast() => healArea.Hide();
}
