/*
 * Shows a talent's name, effect and text, and on the selling card buys it. Init keeps the stat
 * that UpLevelTalent later charges for. A purchase is booked on the local profile and drawn first,
 * then sent: success goes to UpdateTalent, which loads the server's answer, and failure to
 * RollBack, which books the reverse. When gold is short, CheckHaveOutOfGold chooses between the
 * gold offer and the panel's own notice.
 */
namespace kwb.UI;

/// <summary>The card beside a talent node: what the talent does and, for the next one, the button that buys it.</summary>
public sealed class PopupTalent : Component
{
    /// <summary>Seconds after an out-of-gold offer's end before it is made again.</summary>
    private const int OfferRest = 22 * 3600;

    public Label name = null!,
        effectChange = null!,
        description = null!;

    /// <summary>Absent on the card that only informs.</summary>
    public Button? upLevelBtn;
    public Label? costText;

    /// <summary>The node that opened the card.</summary>
    [Transient]
    public BtnPopupTalent? btnPopupTalent;

    private BonusStat? bonusStat;

    public bool isAllowClick => !this.IsSending;
    public Box rectContentBound => Node.Box();

    private bool checkClickThis => rectContentBound.Contains(Input.Pointer);

    public void Init(BonusStat stat)
    {
        bonusStat = stat;
        var look = TalentLook.Of(stat.statType);
        if (costText is not null)
        {
            // A price equal to the gold held can be paid: with 500 gold, 500 is white and 501 red.
            // UpLevelTalent tests the same way.
            var isTooDear = GameDataManager.LoginData.gold < stat.cost;
            costText.Text = $"<color={(isTooDear ? "red" : "white")}>{stat.cost}</color>";
            upLevelBtn?.ShowAffordable(!isTooDear);
        }
        Open(
            LOCHelper.GetLOCText(look.NameKey),
            look.Effect(stat.bonusValue),
            LOCHelper.GetLOCText(look.NameKey + "_DESCRIPTION")
        );
    }

    /// <summary>Shows the talent as bought at once, and takes that back if the server does not agree.</summary>
    public void UpLevelTalent()
    {
        if (!isAllowClick || bonusStat is not { } talent)
            return;
        var profile = GameDataManager.LoginData;
        if (profile.gold < talent.cost)
            CheckHaveOutOfGold(() => Lobby.talentPanel.ShowPopupNotEnoughGold(talent.cost - profile.gold));
        else
        {
            // Must come before the redraw, because the panel takes the level from the profile and
            // flashes the node at Level - 1. That redraw also hides this card.
            Book(profile, levels: 1, gold: -talent.cost);
            UpdateTalentNoSync();
            HalvoTracking.Instance.TrackCurrencyOutcome("Gold", talent.cost, "Meta");
            this.SendChange<LoginDataResponse>(
                (success, fail) => Protocol_Set.Protocol_LevelUpTalent_Request($"{talent.evolveID}", success, fail),
                UpdateTalent,
                RollBack
            );
        }
        Lobby.uiTutorial.NextStep();

        // On the profile that was charged: one that has replaced it since came from the server, and is right.
        void RollBack()
        {
            Book(profile, levels: -1, gold: talent.cost);
            GameDataManager.ShowBalances();
            Lobby.talentPanel.Redraw();
        }
    }

    public void UpdateTalent(LoginDataResponse answer)
    {
        UpdateEvoTalent(answer);
        LoadoutHelper.RefreshStats(out _);
        LoadoutInitializer.Instance.TakeUpStats();
    }

    public void UpdateEvoTalent(LoginDataResponse answer) => GameDataManager.ReloadLoginData(answer);

    public void UpdateTalentNoSync()
    {
        Lobby.talentPanel.LoadNewDataTalent();
        Lobby.mainGameUI.SetValueCRM(CRMLocationCheckEnum.EXIT_EVOLVE, Lobby.mainGameUI.CheckLoadTut());
    }

    /// <summary>Offers gold for sale, unless that offer rests.</summary>
    public void CheckHaveOutOfGold(Action resting)
    {
        var now = Clock.UnixSeconds;
        Protocol_Set.Protocol_GetOutOfGold_Request(
            check: true,
            answer =>
            {
                // The answer may come when the card is gone; then neither the offer nor the
                // resting action follows. A failed request runs resting without this test.
                if (!this.IsAlive())
                    return;
                // OfferRest is 79,200 seconds, so an offer with Expiry 1,000 is made again from
                // 80,200 on. Until then resting runs, as it does for an empty list.
                if (answer.data is [var offer, ..] && !(now < offer.Expiry + OfferRest))
                    Lobby.outOfGoldPopup.SetUp(true, false);
                else
                    resting();
            },
            resting
        );
    }

    protected override void OnFirstFrame() => upLevelBtn?.AddListener(UpLevelTalent);

    protected override void OnLateFrame()
    {
        // An absent opener counts as not hit, and an active tutorial keeps the card open wherever
        // the click ends.
        if (
            Input.Click.WasReleased
            && !checkClickThis
            && btnPopupTalent?.checkClickBtn != true
            && !Lobby.uiTutorial.active
        )
            this.Hide();
    }

    /// <summary>
    /// Both numbers are added, so RollBack undoes a purchase by turning the signs: levels -1, gold
    /// plus the cost. A profile without evolve is given one first.
    /// </summary>
    private static void Book(LoginData profile, int levels, int gold)
    {
        (profile.evolve ??= new()).currentEvolveID += levels;
        profile.gold += gold;
        GameController.instance?.topUI.UpdateGoldText();
    }

    private void Open(string title, string effect, string text)
    {
        (name.Text, effectChange.Text, description.Text) = (title, effect, text);
        this.Show();
        Node.CancelTweens();
        Node.LocalScale = Vector2.Zero;
        // The height outruns the width: at 0.04 the card has half its height and 27% of its width,
        // at 0.08 its full height but 53% of its width.
        Tween
            .Value(0f, 0.15f, 0.15f, time => Node.LocalScale = new(time / 0.15f, MathF.Min(1, time / 0.08f)))
            .For(Node);
    }

    /// <summary>
    /// With sells false, upLevelBtn and costText stay null, which Init and OnFirstFrame allow for.
    /// The left pivot makes the offset that the panel sets apply to the card's left edge.
    /// </summary>
    public static Node Build(bool sells) =>
        Ui.Piece<PopupTalent>(popup =>
            Ui.Card(
                    Ui.Heading(out popup.name),
                    Ui.Heading(out popup.effectChange).TextScale(0.78f).Tinted(Theme.Good),
                    Ui.Small(out popup.description),
                    sells
                        ? Ui.PriceButton(out popup.upLevelBtn, out popup.costText, Theme.IconOf(ResourceType.Gold))
                        : null
                )
                .Width(660)
                .At(Spot.Bottom)
                .Set<Box>(box => box.Pivot = Spot.Left)
                .Hidden()
        );

    // Nothing in the game calls what follows.

    public void Init(BaseRewardData reward) => Open(reward.name ?? "", "", reward.description ?? "");
}
