namespace kwb.Equipment;

/// <summary>Every so many kills raise a shield that stops one hit. It is lost if the hero is invincible just then.</summary>
public class GainShieldOnKill : KillCountRune
{
    public PreventDamage preventDamage = null!;

    protected override void Init()
    {
        base.Init();
        preventDamage.OnUpdatePlayer(player);
        Supersedes<GainShieldOnKill>(GearId.WardenPlate);
    }

    protected override void Reward() =>
        preventDamage.ApplyInvincibility(raised =>
        {
            if (raised)
                preventDamage.Node.Show();
        });
}
