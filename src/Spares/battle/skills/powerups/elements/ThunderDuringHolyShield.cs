namespace kwb.PowerupSystem;

/// <summary>Thunder on random enemies near the hero, while its shield is up.</summary>
public sealed class ThunderDuringHolyShield : ThunderWaves
{
    private const float Reach = 15;

    private PreventDamage? holyShield;

    protected override bool IsCharging => holyShield is { isActive: true };

    protected override void OnFirstFrame() => holyShield = Hero.Node.GetInChildren<PreventDamage>();

    protected override void Strike()
    {
        if (AIController.SharedInstance.GetRandomAI(Hero.Position, Reach) is { } enemy)
            Thunder.GenerateAt(enemy.Node, baseDamage, owner: Hero);
    }
}
