namespace kwb;

/// <summary>By night, the main base and the buildings around the hero regenerate.</summary>
public class RegenAllyHPInRange : Rune
{
    public float range_player = 5;

    /// <summary>Seconds between heals.</summary>
    public float timeToRegen = 5;

    /// <summary>A share of the maximum.</summary>
    public float regenRate;

    protected override void Init()
    {
        Supersedes<RegenAllyHPInRange>(GearId.MenderRobe);
        Repeat(timeToRegen, RegenHP);
    }

    private void RegenHP()
    {
        LevelHelper.AutoRegenHPBuliding(LevelManager.Current, regenRate, range_player, acceptwall: false);
        CrewsFinder.ActionOnActiveCrews(Position.X, Position.Y, range_player, ShowHeal);
    }

    /// <summary>Only the popup: it is a regenerating dojo that heals its crews.</summary>
    private void ShowHeal(CrewController crew) =>
        DamagePopupFactory.ShowHealing(crew.Position, crew.GetHealth().maxHP * regenRate);
}
