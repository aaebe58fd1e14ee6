/*
 * Shows nine of the hero's figures as text beside icons. Build lays out the grid and fills the
 * label fields, so ShowInfoMC needs a panel that Build has made. The text is a snapshot taken when
 * ShowInfoMC runs, which CombatState does right after it switches to PauseState.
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

    /// <summary>
    /// Each out argument sets its field while the grid is put together, so figures can change
    /// places here without a change to ShowInfoMC.
    /// </summary>
    public static Node Build() =>
        Ui.Piece<InfoMC>(info =>
            Ui.Grid(
                3,
                280,
                48,
                Figure("Icons/Sword", out info.Atk),
                Figure("Icons/Heart", out info.Hp),
                Figure("Icons/Shield", out info.Armor),
                Figure("Icons/ArrowRight", out info.Speed),
                Figure("Icons/Star", out info.Exp),
                Figure("Currency/0", out info.Gold),
                Figure("Icons/Clock", out info.SkillCooldownReduction),
                Figure("Icons/Fast", out info.ProjectileSpeedBonus),
                Figure("Icons/Plus", out info.ProjectileSizeBonus)
            )
        );

    public void ShowInfoMC(PlayerController player)
    {
        var stats = player.stats;
        // The format keeps at most two decimals and drops trailing zeros: 12.50 reads 12.5, and 12
        // stays 12.
        Atk.Text = $"Atk: {stats[StatType.BulletDamage].Bvalue():0.##}";
        // Rounded to whole numbers, so 0.4 health reads as 0.
        Hp.Text = $"Hp: {player.playerHealth.HP:0}/{player.playerHealth.maxHP:0}";
        // Modifies 0, so the figure comes from the stat alone.
        Speed.Text = $"Speed: {stats[StatType.MoveSpeed].Modify(0):0.##}";
        Armor.Text = $"Armor: {player.armor}";
        SkillCooldownReduction.Text = $"S.C.R: {stats[StatType.ReloadRate].Pvalue():0.##}";
        ProjectileSpeedBonus.Text = $"P.S.B: {stats[StatType.ProjectileSpeed].Pvalue():0.##}";
        ProjectileSizeBonus.Text = $"P.S.B: {stats[StatType.ProjectileSize].Pvalue():0.##}";
        Exp.Text = $"Exp: {player.playerXP.totalXP:0}";
        Gold.Text = $"G: {player.playerGold.goldMultiplier.Pvalue():0.##}";
    }

    // The labels are terse and two are alike, so the icon carries the meaning.
    private static Node Figure(string icon, out Label label) => Ui.Row(Ui.Icon(icon, 40), Ui.Small(out label).Left());
}
