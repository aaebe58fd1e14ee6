/*
 * Builds a grid of captioned figures and fills it from the hero's current state. Build makes the
 * cells through Figure, whose out parameter puts each new label into the component's field, so
 * ShowInfoMC can only run on a component that Build has made. The texts are a snapshot: nothing
 * here listens to the stats, so a later change shows only after another call of ShowInfoMC.
 */
namespace kwb;

/// <summary>The hero's figures, shown in the pause menu.</summary>
public sealed class InfoMC : Component
{
    public Label Atk = null!;
    public Label Hp = null!;
    public Label Speed = null!;
    public Label Armor = null!;
    public Label SkillCooldownReduction = null!;
    public Label ProjectileSpeedBonus = null!;
    public Label ProjectileSizeBonus = null!;
    public Label Exp = null!;
    public Label Gold = null!;

    public static Node Build() =>
        Ui.Piece<InfoMC>(info =>
            Ui.Grid(
                3,
                280,
                76,
                Figure("Icons/Sword", "INGAME_HERO_ATTACK", out info.Atk),
                Figure("Icons/Heart", "INGAME_HERO_HEALTH", out info.Hp),
                Figure("Icons/Shield", "INGAME_HERO_ARMOR", out info.Armor),
                Figure("Icons/ArrowRight", "INGAME_HERO_SPEED", out info.Speed),
                Figure("Icons/Star", "INGAME_HERO_EXP", out info.Exp),
                Figure("Currency/0", "INGAME_HERO_GOLD", out info.Gold),
                Figure("Icons/Clock", "INGAME_HERO_COOLDOWN", out info.SkillCooldownReduction),
                Figure("Icons/Fast", "INGAME_HERO_SHOT_SPEED", out info.ProjectileSpeedBonus),
                Figure("Icons/Plus", "INGAME_HERO_SHOT_SIZE", out info.ProjectileSizeBonus)
            )
        );

    /// <summary>Shows the hero as he now fights, with all that gear, skills, research and town mods do for him.</summary>
    public void ShowInfoMC(PlayerController player)
    {
        // The cast drops the fraction, so 12.9 reads as 12; armor is cut the same way.
        Atk.Text = LOCHelper.Format("INGAME_FIGURE_ATK", (int)player.ModifySendDamage(player.GetOwnerBaseDamage()));
        Hp.Text = LOCHelper.Format("INGAME_FIGURE_HP", player.playerHealth.HP, player.playerHealth.maxHP);
        Speed.Text = LOCHelper.Format("INGAME_FIGURE_SPEED", player.RunningSpeed);
        Armor.Text = LOCHelper.Format("INGAME_FIGURE_ARMOR", (int)player.GetArmor());
        // Adding 1 turns the bonus back into the full multiplier, which the hero's cooldown rule
        // takes; subtracting 1 afterwards leaves the share by which the result differs from 1.
        SkillCooldownReduction.Text = LOCHelper.Format(
            "INGAME_FIGURE_SKILL_COOLDOWN_REDUCTION",
            player.ModifyGunCooldown(1 + Bonus(StatType.ReloadRate)) - 1
        );
        ProjectileSpeedBonus.Text = LOCHelper.Format(
            "INGAME_FIGURE_PROJECTILE_SPEED_BONUS",
            Bonus(StatType.ProjectileSpeed)
        );
        ProjectileSizeBonus.Text = LOCHelper.Format(
            "INGAME_FIGURE_PROJECTILE_SIZE_BONUS",
            Bonus(StatType.ProjectileSize)
        );
        Exp.Text = LOCHelper.Format("INGAME_FIGURE_EXP", player.playerXP.totalXP);
        Gold.Text = LOCHelper.Format("INGAME_FIGURE_GOLD", player.playerGold.goldMultiplier.ModifyMultiplier(1) - 1);

        // The stat applied to 1, less that 1, leaves the bonus as a fraction. A stat that nobody
        // has written gives 0; an equipment bonus of 0.2 with a flat bonus of 0.1 gives 1.3 - 1 =
        // 0.3.
        float Bonus(StatType type) => player.stats[type].ModifyMultiplier(1) - 1;
    }

    // The figures' own labels are terse and two are alike, so each gets a caption.
    private static Node Figure(string icon, string caption, out Label label) =>
        Ui.Row(
                Ui.Icon(icon, 52),
                Ui.Column(Ui.Heading(caption).TextScale(0.55f).Left().Wide(), Ui.Small(out label).Left()).Gap(0).Wide()
            )
            .Gap(12);
}
