/*
 * Sends icons of a claimed reward flying to the counter that shows it, and raises a banner when
 * combat power changes. A claim enters through SetClaimEffect, which finds the counter's position,
 * takes the number of icons from the kind of reward and starts one tween for each, a little later
 * than the one before. The rewards are not added up here, but the new combat power is written to
 * the save data.
 */
namespace kwb.TitleScreen;

// Rewards that fly to where they are counted, and the change of combat power.
public sealed partial class TitleScreenController
{
    private const int MostFliers = 10,
        FewFliers = 5;

    /// <summary>Seconds between two icons, and canvas units by which they scatter before they fly.</summary>
    private const float FlierInterval = 0.07f,
        FlierScatter = 200;

    /// <summary>The parent of the effects, above every popup.</summary>
    public Node lastPanel = null!;
    public CircleFlashes circles = null!;

    private static bool AreCountersCovered => Popups.isPopupActive<WorldMapPanel>();

    /// <summary>
    /// Only the kind of reward is known here, so the value merely reaches the cap: ten icons for
    /// keys, five for energy.
    /// </summary>
    public void SetClaimEffect(int type, Vector2 targetPosition) =>
        SetClaimEffect(new BaseRewardData { type = (ResourceType)type, value = MostFliers }, targetPosition);

    /// <param name="targetPosition">Where rewards fly that have no counter of their own.</param>
    /// <param name="layer">What they fly on, if not above every popup.</param>
    public void SetClaimEffect(BaseRewardData? data, Vector2 targetPosition, Node? layer = null)
    {
        if (data is null || AreCountersCovered)
            return;
        // Read once for the whole claim, so a counter that moves afterwards is not followed.
        var target = CounterOf(data.type)?.Position ?? targetPosition;
        for (var i = 0; i < FliersOf(data); i++)
            Fly(data, target, FlierInterval * i, layer ?? lastPanel);
    }

    public void ShowCircleFadeAtPosition(Vector2 pos, Node? layer = null) => circles.FlashAt(pos, layer);

    /// <summary>
    /// Compares with the power last stored, so a repeated call with the same number shows nothing.
    /// A fall from 1200 to 1150 gives the banner 1200, 50 and false.
    /// </summary>
    public void ShowCombatPowerEffect(int new_combatPower)
    {
        var old = SaveSystem.data.combat_power;
        if (new_combatPower == old)
            return;
        // The banner of the level before may still stand there.
        lastPanel.GetInChildren<EffectLevelUp>()?.Node.Destroy();
        lastPanel.AddChild(EffectLevelUp.Build().As(out EffectLevelUp effect));
        effect.Node.LocalPosition = new Vector2(0, 500);
        effect.SetData(old, Math.Abs(new_combatPower - old), new_combatPower > old);
        SaveSystem.data.combat_power = new_combatPower;
    }

    /// <summary>
    /// Three keys send 3 icons and 60 energy sends 5. Event tokens, event tickets and mount shards
    /// send their own number up to 10, and 5 beyond that. An unlisted kind, such as gold, sends 10
    /// even for a value of 1.
    /// </summary>
    private static int FliersOf(BaseRewardData line) =>
        line.type switch
        {
            ResourceType.Equipment
            or ResourceType.Gadget
            or ResourceType.Sidekick
            or ResourceType.Sidekick_Currency
            or ResourceType.Silver => 0,
            ResourceType.Energy => Math.Min(line.value, FewFliers),
            ResourceType.EventToken or ResourceType.EventTicket or ResourceType.MountShard => line.value > MostFliers
                ? FewFliers
                : line.value,
            ResourceType.Key
            or ResourceType.BuildingKey
            or ResourceType.Design
            or ResourceType.Material
            or ResourceType.ReviveToken
            or ResourceType.Dna
            or ResourceType.PatrolGold => Math.Min(line.value, MostFliers),
            _ => MostFliers,
        };

    /// <summary>
    /// Null sends the icons to the position the caller gave. While the reward popup is active but
    /// not interactable, task points get null at once, and the event milestone popup is not tried.
    /// </summary>
    private Component? CounterOf(ResourceType type) =>
        type switch
        {
            ResourceType.Gold or ResourceType.PatrolGold => GameController.instance.topUI.txt_gold,
            ResourceType.Gem => GameController.instance.topUI.txt_gem,
            ResourceType.Material or ResourceType.MountCurrency => bottomTabGroup.GetBottomTabByIndex(
                BottomTabGroup.Buildings
            ),
            ResourceType.Key
            or ResourceType.BuildingKey
            or ResourceType.Design
            or ResourceType.ReviveToken
            or ResourceType.Dna
            or ResourceType.EventToken
            or ResourceType.EventTicket => mainGameUI.myBagBtn,
            ResourceType.TaskPoint when rewardPopup.active => rewardPopup.interactable ? rewardPopup.iconStar : null,
            ResourceType.TaskPoint when eventMilestonePopup.interactable => eventMilestonePopup.iconStar,
            ResourceType.Shovel_currency => FarmPanel.Instance?.numberShovel,
            _ => null,
        };

    /// <summary>
    /// After its delay an icon travels for 0.5 + 0.13 + 0.55 = 1.18 seconds, so the tenth, delayed
    /// by 0.63, lands after about 1.81.
    /// </summary>
    private void Fly(BaseRewardData line, Vector2 target, float delay, Node layer)
    {
        // Scale 0 keeps it unseen through its delay, since it joins the layer at once.
        var flier = Ui.Icon(out var sheet, size: 72).Named("Flier").With(Ui.Icon(out var picture, size: 72)).Scaled(0);
        picture.Sprite = BasicItem.PictureOf(line);
        if (line.type == ResourceType.Design)
            (sheet.Sprite, picture.Node.LocalScale) = (BasicItem.SheetOf(line), new(0.6f));
        layer.AddChild(flier);
        var sound = line.type == ResourceType.Gem ? SoundName.Currency_Diamond : SoundName.Currency_Gold;
        var scatter = new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)) * FlierScatter;
        Tween
            .Sequence(flier)
            .Pause(delay)
            .Then(() => AudioManager.Instance.PlaySound(sound))
            .Then(flier.ScaleTo(1.5f, 0.5f).Eased(Ease.OutQuad))
            .With(flier.MoveLocalTo(scatter, 0.5f).Eased(Ease.OutQuad))
            .Pause(0.13f)
            .Then(flier.MoveTo(target, 0.55f).Eased(Ease.InCirc))
            .With(flier.ScaleTo(1, 0.55f).Eased(Ease.OutSine))
            // A card choice may stop the game's clock on their way.
            .InRealTime()
            .OnComplete(() =>
            {
                // Asked again because the world map may have opened during the flight.
                if (!AreCountersCovered)
                    ShowCircleFadeAtPosition(target, layer);
                flier.Destroy();
            });
    }
}
