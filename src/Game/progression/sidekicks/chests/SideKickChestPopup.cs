/*
 * Shows one row of the chest_chance table at a time, the row of one chest level. InitData does all
 * the drawing: SideKickChestHolder calls it before showing the popup, and the arrows call it again
 * with the level below or above. Between calls it keeps the level on view, from which the arrows
 * step.
 */
namespace kwb;

/// <summary>The odds of each rarity, chest level by chest level.</summary>
public sealed class SideKickChestPopup : Panel
{
    public Button leftBtn = null!,
        rightBtn = null!;
    public Label levelTxt = null!,
        value1 = null!,
        value2 = null!,
        value3 = null!;

    public int level { get; private set; }

    public void InitData(int currentLv)
    {
        var chances = OwnedSideKicks.Chests?.chest_chance ?? [];
        // Held between 1 and the number of rows: with 15 rows, 16 becomes 15. With no rows Min
        // gives 0, Max lifts it to 1, and the lookup below falls back to blank odds.
        level = Math.Max(1, Math.Min(currentLv, chances.Count));
        var odds = chances.ElementAtOrDefault(level - 1) ?? new();
        levelTxt.Text = LOCHelper.Format("SIDEKICK_LEVEL", level);
        (value1.Text, value2.Text, value3.Text) = (
            LOCHelper.Percent(odds.better),
            LOCHelper.Percent(odds.excellent),
            LOCHelper.Percent(odds.epic)
        );
        leftBtn.Node.SetActive(level > 1);
        rightBtn.Node.SetActive(level < chances.Count);
        // Sent at each call, so leafing with the arrows is tracked as well as opening. D2 pads the
        // level, 3 giving gacha_lv_03.
        HalvoTracking.Instance.Track_client_gacha_progression_bar(
            $"gacha_lv_{level:D2}",
            odds.better / 100,
            odds.excellent / 100,
            odds.epic / 100
        );
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        leftBtn.AddListener(() => InitData(level - 1));
        rightBtn.AddListener(() => InitData(level + 1));
    }

    public static Node Build() =>
        Ui.Popup<SideKickChestPopup>(
            "SIDEKICK_ODDS",
            popup =>
                Ui.Column(
                    Ui.Stack(
                        560,
                        110,
                        Ui.IconButton(out popup.leftBtn, "Icons/Left").At(Spot.Left),
                        Ui.Heading(out popup.levelTxt),
                        Ui.IconButton(out popup.rightBtn, "Icons/Right").At(Spot.Right)
                    ),
                    Odds("COMMON", SideKickId.Doggo, Tone.Confirm, out popup.value1),
                    Odds("RARE", SideKickId.Lady, Tone.Primary, out popup.value2),
                    Odds("EPIC", SideKickId.Priest, Tone.Epic, out popup.value3),
                    Ui.Small("SIDEKICK_ODDS_NOTE")
                ),
            tone: Tone.Teal
        );

    /// <summary>
    /// The example id only picks the icon that stands for the rarity; InitData fills in the chance
    /// later.
    /// </summary>
    private static Node Odds(string rarity, int example, Tone tone, out Label chance) =>
        Ui.Well(
                Ui.Row(
                    Ui.IconFrame(ResourcesFolderPath.FOLDER_SIDEKICK_ICON + example, tone, 120),
                    Ui.Heading("SIDEKICK_RARITY_" + rarity).Left(),
                    Ui.Heading(out chance)
                )
            )
            .Pad(24, 12);
}
