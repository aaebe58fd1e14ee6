/*
 * Shows a popup with one of two columns: buy the card, or use a free revive. Show picks the column
 * by whether the card is on offer, and a purchase ends in ReloadData, which calls Show again so
 * that the choice is made afresh. Revival raises the hero, while CloseRevive moves the game to
 * PlayerDeadState; both hide the popup first and unpause the battle themselves.
 */
namespace kwb.UI;

/// <summary>Offers a fallen hero the super monthly card's free revive, or the card itself to those who lack it.</summary>
public sealed class RevivalSuperMonthlyCardUI : Panel
{
    private const string PopupName = "respawn_super_monthly_card";

    public Node buySMC = null!;
    public Node reviveSMC = null!;
    public Label instantText = null!;
    public Label dailyText = null!;
    public PriceButton price = null!;
    public Label reviveText = null!;
    public Button reviveBtn = null!;
    public Button closeBtn = null!;

    protected override Node Layer => UIUtils.SharedInstance.below_header_transform;

    private static IAPMonthlyCardData? Card => MonthlyCards.At(MonthlyCards.Monthly);
    private static GameController Game => GameController.instance;
    private static HalvoTracking Tracking => HalvoTracking.Instance;

    public override void Show()
    {
        base.Show();
        var card = Card;
        var canBuy = MonthlyCards.IsOnOffer(MonthlyCards.Monthly);
        buySMC.SetActive(canBuy);
        reviveSMC.SetActive(!canBuy);
        // Set before the null check below, so the count of free revives is filled in even when
        // there is no card data.
        reviveText.Text = $"{Game.playerReviveChecking.free_stack}";
        if (card is null)
            return;
        // Only the first entry of each reward list is shown, so both lists need at least one.
        instantText.Text = "x" + UtilityGame.ConvertKMT(card.itemList[0].value);
        dailyText.Text = "x" + UtilityGame.ConvertKMT(card.dailyReward[0].value);
        price.SetMoney(IAPManager.Instance.FindIapPack_Price(card.packID));
    }

    /// <summary>
    /// Revival and CloseRevive both come through here, so each logs a "close" before its own
    /// "click".
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        Track(PopupName, "close");
    }

    /// <summary>Refusing the revive gives the stage up.</summary>
    public void CloseRevive()
    {
        Hide();
        Track(PopupName, "click");
        PauseController.SharedInstance.UnPause();
        Game.ChangeState<PlayerDeadState>();
    }

    public void BuyMonthyCard()
    {
        if (Card is not { } card)
            return;
        Track(PopupName, "click");
        Tracking.Track_Client_Click_Item(
            "RevivePopUp",
            $"{card.packID}",
            null,
            0,
            card.price.priceType,
            card.price.value
        );
        // The popup is not hidden here; ReloadData is passed along to receive the response and
        // refresh it.
        this.BuyPack<MonthlyCardRewardResponse>(card.packID, Protocol_Set.Protocol_BuyMonthlyCard_Request, ReloadData);
    }

    /// <summary>Raises the hero in a blast that hurts every enemy and sweeps their shots away.</summary>
    public void Revival()
    {
        Hide();
        Track("Revival_Free", "click");
        Tracking.Track_Client_Respawn("super_monthly_card", 0, 0);
        Track(PopupName, "click");
        Game.playerReviveChecking.free_stack--;

        var hero = Game.hero;
        hero.Revive(showEffect: true, percent_hp: 1, is_night_mod: true);
        PauseController.SharedInstance.UnPause();
        // The timer plays only while the list holds no boss: with one boss among ten enemies,
        // Exists is true and IsPlaying becomes false.
        GameTimer.SharedInstance.IsPlaying = !AIController.aiComponents.Exists(enemy =>
            enemy.enemyType == EnemyType.Boss
        );
        Game.flashScreen.Flash(1, 0.5f);
        Blast(hero);

        // UnFlip undoes this Flip one second later; the two must stay paired, or the hero's
        // invincibility would not be taken back.
        hero.playerHealth.isInvincible.Flip();
        Alarm.After(1, hero.playerHealth.isInvincible.UnFlip, owner: hero);
    }

    /// <summary>
    /// The listeners are bound here, not on construction, because Build fills the button fields
    /// only once the component exists.
    /// </summary>
    protected override void OnFirstFrame()
    {
        price.button.AddListener(BuyMonthyCard);
        reviveBtn.AddListener(Revival);
        closeBtn.AddListener(CloseRevive);
    }

    /// <summary>
    /// The buy column starts hidden and the revive column does not; Show then sets both, so exactly
    /// one is active.
    /// </summary>
    [Template("Popups/" + nameof(RevivalSuperMonthlyCardUI))]
    private static Node Build() =>
        Ui.Popup<RevivalSuperMonthlyCardUI>(
            "INGAME_FREE_REVIVE",
            popup =>
                Ui.Column(
                    Ui.Stack(300, 240, Ui.Rays(320), Ui.Icon("Icons/Heart", 200)),
                    Ui.Column(
                            Ui.Body("INGAME_FREE_REVIVE_OFFER"),
                            Ui.Row(
                                    Gems("INGAME_FREE_REVIVE_NOW", out popup.instantText),
                                    Gems("INGAME_FREE_REVIVE_DAILY", out popup.dailyText)
                                )
                                .Gap(64),
                            PriceButton.Build(out popup.price, "buyBtn")
                        )
                        .As(out popup.buySMC)
                        .Hidden(),
                    Ui.Column(
                            Ui.Amount(out popup.reviveText, "Currency/5"),
                            Ui.Button(out popup.reviveBtn, "INGAME_FREE_REVIVE_USE", Tone.Confirm)
                        )
                        .As(out popup.reviveSMC)
                ),
            close: (popup, button) => popup.closeBtn = button
        );

    private static Node Gems(string key, out Label amount) =>
        Ui.Row(Ui.Small(key).Hug(), Ui.Amount(out amount, "Currency/1")).Gap(12).Hug();

    private static void Track(string popup, string action) => Tracking.Track_Client_Popup(popup, action, "", "");

    private static void Blast(PlayerController hero)
    {
        // With no crate list, or no bomb crate in it, the modifier is 0.
        var bomb =
            GameDataManager.rewardInGame.listCrateReward?.Find(crate => crate.crateType == CrateType.Bomb)?.value ?? 0;
        // The cast drops the fraction and Hurt gets the amount negated, so a result of 250.7 is
        // passed as -250.
        var damage = (int)hero.stats[StatType.BulletDamage].ModifyMultiplier(bomb);
        // Both loops walk a copy made by ToList, so hurting an enemy or hiding a shot cannot
        // disturb the enumeration. Enemies without a Health are skipped.
        foreach (var enemy in Scene.FindAllByTag(GAME_TAGE.Enemy).ToList())
            enemy.Get<Health>()?.Hurt(-damage, _sender: hero);
        foreach (var shot in Scene.FindAllByTag(GAME_TAGE.EProjectile).ToList())
            shot.Hide();
    }

    /// <summary>
    /// The response must be taken in before Show, which asks again whether the card is on offer.
    /// </summary>
    private void ReloadData(MonthlyCardRewardResponse response)
    {
        MonthlyCards.Take(response.data);
        Show();
    }
}
