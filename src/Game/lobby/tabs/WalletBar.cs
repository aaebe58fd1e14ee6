/*
 * Shows three balances by polling: each late frame reads the login data, compares it with what was
 * last drawn and rewrites the labels only on a difference. Code that changes a balance need not
 * tell the bar. Build fills the fields and leaves the bar hidden, and enabling it fetches the
 * energy record.
 */
namespace kwb.UI;

// TODO(lobby/later): grows into the lobby's header, with the account level and the energy's countdown.
/// <summary>The player's energy, gold and gems, over the screens that cover the battle's top bar.</summary>
public sealed class WalletBar : Component
{
    public Label energy = null!,
        gold = null!,
        gems = null!;
    public Button addEnergyBtn = null!;

    /// <summary>
    /// Null means that nothing drawn counts any more, which makes the next late frame draw.
    /// </summary>
    private (int Gold, int Gems, int Energy)? shown;

    protected override void OnFirstFrame() =>
        addEnergyBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<EnergyPanel>());

    /// <summary>
    /// The answer may bring another maximum while the balances stay equal, which the comparison
    /// would miss; clearing it forces the redraw.
    /// </summary>
    protected override void OnEnable() => GameDataManager.FetchEnergy(this, () => shown = null);

    protected override void OnLateFrame()
    {
        var profile = GameDataManager.LoginData;
        var held = (profile.gold, profile.gem, profile.energy);
        if (held == shown)
            return;
        shown = held;
        (gold.Text, gems.Text) = (UtilityGame.ConvertKMT(held.gold), UtilityGame.ConvertKMT(held.gem));
        // Until a record is there the maximum is unknown, so 12 reads as "12" and not, say,
        // "12/30".
        energy.Text = GameDataManager.userEnergyData is { } rules
            ? $"{held.energy}/{rules.maxEnergy}"
            : $"{held.energy}";
    }

    /// <summary>The bar, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<WalletBar>(bar =>
                Ui.Row(
                    Ui.Row(
                            Ui.Pill(out bar.energy, Theme.IconOf(ResourceType.Energy), 260),
                            Ui.IconButton(out bar.addEnergyBtn, "Icons/Plus", Tone.Confirm, size: 80)
                        )
                        .Gap(4)
                        .Hug(),
                    Ui.Pill(out bar.gold, Theme.IconOf(ResourceType.Gold), 260),
                    Ui.Pill(out bar.gems, Theme.IconOf(ResourceType.Gem), 260)
                )
            )
            .Gap(40)
            .At(Spot.Top, 0, -32)
            .Hidden();
}
