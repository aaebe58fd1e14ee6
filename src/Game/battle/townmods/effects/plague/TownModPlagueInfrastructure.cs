namespace kwb.RuneSystem;

/// <summary>Every X seconds of the night, the enemies around the hero catch the plague.</summary>
public sealed class TownModPlagueInfrastructure : TownModRune
{
    private const float BaseRadius = 7.5f;

    /// <summary>The aura is drawn at this radius, and scaled to the hero's reach.</summary>
    private const float DrawnRadius = 2;

    /// <summary>The plague's damage as a share of the hero's.</summary>
    public float damage_percent = 0.5f;
    public Node go_ura = null!;

    /// <summary>With its aura, which hides itself after each pulse.</summary>
    public static TownModPlagueInfrastructure WithAura()
    {
        var green = Color.Hex(0x9be05a);
        return new()
        {
            go_ura = new Node("Aura")
                .With(new OneShot())
                .With(Fx.Ring(green, DrawnRadius, 0.6f), Fx.Spark(green, 1, 10))
                .Hidden(),
        };
    }

    protected override void Init(float x, float y)
    {
        Set(() => ref Plague.active_range, true);
        Plague.damage_percent_range = damage_percent;
        if (x > 0)
            AtEnd(Alarm.Every(x, x, UseSkill).Cancel);
    }

    protected override void OnLateFrame() => Position = player.Position;

    private void UseSkill()
    {
        if (!Level.nightMode || player.playerHealth.isDead || !Plague.active_range)
            return;
        var damage = Maths.Round(
            GunUtility.GetPlayerDamage(player) * Plague.damage_percent_range * Plague.global_add_damage
        );
        var radius = player.stats[StatType.Player_Range].ModifyMultiplier(BaseRadius);
        go_ura.LocalScale = new Vector2(radius / DrawnRadius);
        go_ura.Show();
        AIController.SharedInstance.ActionOnEnemiesInArea(
            player.Position,
            radius,
            enemy => PlagueSystem.SharedInstance.ApplyImpact(enemy, damage, Plague.global_duration, Plague.interval)
        );
    }
}
