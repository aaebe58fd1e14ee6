namespace kwb.UI;

/// <summary>The sum of the talents bought, over the ladder.</summary>
public sealed class TalentInfoUI : Component
{
    public Label txt_damage = null!,
        txt_hp = null!,
        txt_armor = null!;

    /// <summary>Also hands the sums to the town that stands behind the lobby.</summary>
    public void RefreshStats()
    {
        txt_damage.Text = "+" + LOCHelper.Percent(TalentHelper.GetStat(StatTypeTalent.Atk));
        txt_hp.Text = "+" + LOCHelper.Percent(TalentHelper.GetStat(StatTypeTalent.Hp));
        txt_armor.Text = "+" + LOCHelper.Percent(TalentHelper.GetStat(StatTypeTalent.Armor));
        BuildingConfigs.ShareInstance?.ReloadTalents();
    }

    public static Node Build() =>
        Ui.Piece<TalentInfoUI>(info =>
            Ui.Plate(
                Ui.Row(
                        Ui.Amount(out info.txt_damage, "Icons/Sword"),
                        Ui.Amount(out info.txt_hp, "Icons/Heart"),
                        Ui.Amount(out info.txt_armor, "Icons/Shield")
                    )
                    .Gap(90)
            )
        );
}
