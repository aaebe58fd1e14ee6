/*
 * Keeps the player's shovel count, its refill countdown and the offer of a video for more.
 * ShowShovels writes all of this state from a server answer, whether that came from InitDataShovel
 * or from a board post. TakeShovel lowers the count locally between answers, so the number on
 * screen can run ahead of the server until the next one.
 */
namespace kwb.UI.Farm;

public sealed partial class FarmPanel
{
    internal const int VideosPerDay = 2,
        UsualCap = 60;

    /// <summary>Where shovels fly.</summary>
    public Label numberShovel = null!;
    public Label limitShovelTxt = null!;
    public Countdown countdown = null!;
    public Button watchAdsBtn = null!;

    /// <summary>
    /// Follows CapOf at each answer; the usual cap stands in until the first.
    /// </summary>
    private float maxEnergy = UsualCap;

    public float shovelCurrent { get; private set; }

    /// <summary>The videos left today.</summary>
    public float limitShovel { get; private set; }

    /// <summary>How many shovels the smith refills up to; a card makes room for more.</summary>
    public static int CapOf(ShovelData? refill) =>
        refill is { max_energy_amount: > 0 } ? (int)refill.max_energy_amount : UsualCap;

    public void InitDataShovel() =>
        Protocol_Set.Protocol_GetShovelData_Request(
            Token,
            answer =>
            {
                if (this.IsAlive() && answer.data is { } held)
                    ShowShovels(held.shovel, held.shovelData);
            }
        );

    /// <summary>Takes one off the counter, or says that there is none.</summary>
    public bool TakeShovel()
    {
        // Also refuses before the first answer, as shovelCurrent starts at 0.
        if (shovelCurrent < 1)
        {
            AudioManager.Instance.PlaySound(SoundName.Refusal);
            toastInfor.Show();
            return false;
        }
        numberShovel.Text = $"{--shovelCurrent}/{maxEnergy}";
        return true;
    }

    /// <summary>
    /// The count is fetched anew whether the purchase succeeds or fails, so the counter shows what
    /// the server holds.
    /// </summary>
    public void OnClickWatchAds() =>
        watchAdsBtn.SendChangeAfterVideo<BuyingShovel>(
            "HiddenTreasure",
            Protocol_Set.Protocol_BuySHovel,
            _ => InitDataShovel(),
            InitDataShovel
        );

    /// <summary>
    /// Without refill data the cap falls back to 60 and no videos are left, so the video button
    /// stays hidden.
    /// </summary>
    private void ShowShovels(int held, ShovelData? refill)
    {
        shovelCurrent = held;
        maxEnergy = CapOf(refill);
        limitShovel = refill?.energy_ads_remain ?? 0;
        numberShovel.Text = $"{shovelCurrent}/{maxEnergy}";
        limitShovelTxt.Text = $"{limitShovel}/{VideosPerDay}";
        // Videos are offered at zero shovels: with 1 held and 2 videos left the button stays
        // hidden.
        var offersVideo = held <= 0 && limitShovel > 0;
        watchAdsBtn.Node.SetActive(offersVideo);
        // At or above the cap nothing refills: 60 of 60 hides the countdown, 59 of 60 shows it.
        countdown.Node.SetActive(held < maxEnergy);
        if (held < maxEnergy && refill is not null)
            countdown.Until(refill.next_energy_regen_date);
    }
}
