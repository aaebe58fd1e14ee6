/*
 * Plays a short scene in which a pig appears, lands, is squashed and comes to rest as a button.
 * PlayWhenLoaded fetches the bank's state and then calls PlayAnim, which has SetUp put each part
 * at its starting value before the sequence runs. Two pictures of the same pig are used: icon
 * moves and fades out with its group, while mainIcon takes its place and stays.
 */
namespace kwb.UI.NewPiggyBank;

/// <summary>In a corner of the victory screen, a gem drops into the piggy bank.</summary>
public sealed class PiggyBankEndMainStage : Component
{
    /// <summary>
    /// Offsets of the moving pig. Build also places mainIcon at Resting, so the change from one pig
    /// to the other shows no jump.
    /// </summary>
    private static readonly Vector2 Start = new(0, 130),
        Landing = new(0, 50),
        Resting = new(0, 70);

    /// <summary>The pig that jumps, and the one that stays when it has come to rest.</summary>
    public Image icon = null!,
        mainIcon = null!;
    public PiggyBankPopupContent gauge = null!;
    /// <summary>
    /// The gauge's group lies inside canvasGroup, so the gauge is visible only while both are, and
    /// the closing fade takes it along.
    /// </summary>
    public Group canvasGroup = null!,
        gemCanvasGroup = null!;
    public Node vfx = null!;

    /// <summary>The pig at rest, which leads to the bank.</summary>
    public Button button = null!;

    /// <summary>Plays once the server has said how full the bank is, if the player has one.</summary>
    public void PlayWhenLoaded()
    {
        // If the feature is locked or no bank is left, nothing is fetched and the display stays as
        // it is.
        if (GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_PIGGYBANK) && PiggyBanks.IsOneLeft)
            PiggyBanks.Fetch(this, () => PlayAnim());
    }

    public Tween? PlayAnim()
    {
        // Returns null and changes nothing when there is no current bank, so a caller has to allow
        // for having no tween.
        if (PiggyBanks.Current is not { } bank)
            return null;
        SetUp(bank);
        var pig = icon.Node;
        // Then waits for what came before, while With runs alongside it: the gauge fades in as the
        // pig grows. On landing the pig is squashed to 1.2 by 0.8 and springs back. mainIcon is
        // shown before the last fade, so a pig is in view throughout the change. The steps add up
        // to 2.62 seconds.
        return Tween
            .Sequence(this)
            .Pause(0.35f)
            .Then(canvasGroup.FadeTo(1, 0.22f))
            .Then(gemCanvasGroup.FadeTo(1, 0.3f))
            .With(pig.ScaleTo(1, 0.3f))
            .Pause(0.1f)
            .Then(icon.Box.OffsetTo(Landing, 0.2f))
            .Then(pig.ScaleTo(new Vector2(1.2f, 0.8f), 0.2f))
            .With(vfx.ScaleTo(1, 0.2f))
            .Then(pig.ScaleTo(1, 0.2f))
            .Pause(0.1f)
            .Then(vfx.ScaleTo(0, 0.15f))
            .Then(icon.Box.OffsetTo(Resting, 0.5f))
            .Pause(0.1f)
            .Then(mainIcon.Show)
            .Then(canvasGroup.FadeTo(0, 0.2f))
            .InRealTime();
    }

    /// <summary>
    /// The sequence names only the values to reach, so a second play would start from the end of
    /// the first without this reset.
    /// </summary>
    private void SetUp(PiggyBankUserData bank)
    {
        this.Show();
        mainIcon.Hide();
        icon.Sprite = mainIcon.Sprite = Art.Get($"PiggyBank/IconEndMainStage/p_end_{bank.PackId}");
        icon.Node.LocalScale = vfx.LocalScale = Vector2.Zero;
        icon.Box.Offset = Start;
        canvasGroup.Alpha = gemCanvasGroup.Alpha = 0;
        gauge.SetUp(bank, animation: false);
    }

    /// <summary>
    /// mainIcon stands beside the faded layer and not in it, which is why it outlasts the closing
    /// fade. The whole piece starts hidden until SetUp shows it.
    /// </summary>
    public static Node Build(out PiggyBankEndMainStage display) =>
        Ui.Piece(
            out display,
            made =>
                Ui.Stack(
                        300,
                        340,
                        Ui.Layer(
                                made.vfx = Ui.Icon("Shop/pack_gem_1", 150).At(Spot.Centre, 0, 150),
                                Ui.Icon(out made.icon, size: 190).At(Spot.Centre),
                                PiggyBankPopupContent
                                    .Build(out made.gauge, 240)
                                    .Grouped(out made.gemCanvasGroup)
                                    .Scaled(0.8f)
                                    .At(Spot.Bottom)
                            )
                            .Grouped(out made.canvasGroup),
                        Ui.Icon(out made.mainIcon, size: 190)
                            .With(Ui.Number("HOME_PIGGY").TextScale(0.8f).On(Spot.Bottom))
                            .Clickable(out made.button, nameof(ResultPopup.btn_piggy))
                            .At(Spot.Centre, Resting.X, Resting.Y)
                    )
                    .Hidden()
        );
}
