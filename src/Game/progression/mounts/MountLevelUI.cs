/*
 * Sets a mount's present level and figures beside those of the next level, and sends the request
 * to buy that level. MountUpgradeUI.RefreshUI calls SetupUI, which remembers the mount for the
 * button. A press runs MountsManager.LevelUp, and its callback lets MountUpgradeUI.OnAnswer redraw
 * the stable and show either the growth or what was lacking.
 */
namespace kwb;

/// <summary>What the next level brings a mount, and its price in tokens.</summary>
public sealed class MountLevelUI : Component
{
    public Label txt_level = null!,
        txt_atk = null!,
        txt_hp = null!,
        txt_next_level = null!,
        txt_next_atk = null!,
        txt_next_hp = null!,
        txt_token_require = null!;
    public Node attack = null!;
    public Button btn_level_up = null!;

    private MountConfig current_mount = null!;

    public void SetupUI(MountConfig mount)
    {
        current_mount = mount;
        (txt_level.Text, txt_next_level.Text) = ($"{mount.GetLevel()}", $"{mount.GetLevel() + 1}");
        (txt_atk.Text, txt_next_atk.Text) = ($"{mount.GetAtkValue()}", $"{mount.GetNextLevelAttackValue()}");
        // Hides the attack row, with both its numbers, for a mount whose skill reaches no enemies.
        attack.SetActive(mount.Strikes);
        (txt_hp.Text, txt_next_hp.Text) = ($"{mount.GetHPValue()}", $"{mount.GetNextLevelHPValue()}");
        // Tokens are one purse shared by all mounts, unlike shards, which are counted for each
        // mount.
        txt_token_require.Text = CompanionLooks.OwnedOfNeeded(
            MountsManager.ShareInstance.congfig.mount_token,
            mount.GetTokenCostLevelup()
        );
        btn_level_up.ShowAffordable(mount.CanLevelUp);
    }

    public void OnLevelUpButtonClicked()
    {
        // Level and mount are kept from before the request, so that the callback judges the mount
        // that was pressed for, even if another has been selected meanwhile. From level 4, an
        // answer that brings 5 counts as growth.
        var (mount, level, view) = (current_mount, current_mount.GetLevel(), MountPanel.Instance.upgradeUI);
        // Nothing is checked beforehand: the callback also runs after a failed request, so growth
        // is told by comparing levels. If the level stayed and the tokens would still suffice, the
        // key is null and no message appears.
        MountsManager.ShareInstance.LevelUp(
            this,
            mount.id,
            mount.GetTokenCostLevelup(),
            () =>
                view.OnAnswer(
                    btn_level_up,
                    mount.GetLevel() > level,
                    mount.CanLevelUp ? null : "MOUNT_Token_not_enough",
                    txt_level.Node,
                    txt_atk.Node,
                    txt_hp.Node
                )
        );
    }

    /// <summary>
    /// However often HeldAction runs the handler, each run takes the mount and its level anew.
    /// </summary>
    protected override void OnCreate() => HeldAction.Add(btn_level_up, OnLevelUpButtonClicked);

    public static Node Build(out MountLevelUI built) =>
        Ui.Piece(
            out built,
            view =>
                Ui.Card(
                        Stat("UI_LEVEL", "Icons/ArrowUp", out view.txt_level, out view.txt_next_level),
                        Stat("MOUNT_STAT_ATK", "Icons/Sword", out view.txt_atk, out view.txt_next_atk)
                            .As(out view.attack),
                        Stat("MOUNT_STAT_HP", "Icons/Heart", out view.txt_hp, out view.txt_next_hp),
                        Ui.Row(
                            Ui.Pill(out view.txt_token_require, Theme.IconOf(ResourceType.MountCurrency), 320),
                            Ui.Button(out view.btn_level_up, "MOUNT_LEVEL_UP", Tone.Confirm)
                                .Takes(Theme.IconOf(ResourceType.MountCurrency), view.txt_token_require)
                        )
                    )
                    .Gap(Theme.Gap)
                    .Tall()
        );

    /// <summary>
    /// Hands back both labels, so that SetupUI can write the present and the next figure without
    /// searching the row.
    /// </summary>
    private static Node Stat(string key, string icon, out Label now, out Label next) =>
        Ui.Card(Tone.Dark, Ui.Row(Ui.Icon(icon, 84), Ui.Number(key).Left(), Ui.Growth(out now, out next).Hug()))
            .Pad(40, 24);
}
