namespace kwb.UI;

/// <summary>The ladder of talents, which are bought with gold from the bottom up.</summary>
public sealed class TalentPanel : Panel
{
    /// <summary>Canvas units from one node to the next, up and across.</summary>
    public const float Step = 290,
        Pitch = 940;

    /// <summary>
    /// Canvas units: how far the nodes stand to the left, for their texts; the first one's height, and how far the light
    /// reaches over the last one bought.
    /// </summary>
    private const float NodeX = -340,
        FirstNodeY = Step + 100,
        LightReach = 150,
        PopupGap = 140;
    private const float FocusSpeed = 1.5f;
    private const float RiseSeconds = 0.3f;

    public PopupTalent popupTalentLevelup = null!,
        popupTalentInfo = null!;

    /// <summary>The first is copied for the rest of the ladder.</summary>
    public List<StatTalent> _bonusLevelTalents = [];
    public TalentInfoUI talentInfo = null!;
    public ScrollView scrollRect = null!;
    public BroadPlace width = null!;
    public Image bgYellow = null!;
    public Node borderLine = null!,
        notiImg = null!;
    public Panel popupGold = null!;
    public Label descriptionGold = null!;
    public Button goNowGoldBtn = null!;

    private int scrollCoroutinCount;
    private Tween? rise;

    public Image? img_tut => _bonusLevelTalents[0].statBtn.Image;

    /// <summary>The one that can be bought.</summary>
    private StatTalent? Next => _bonusLevelTalents.Take(Ladder.Count).ElementAtOrDefault(TalentHelper.Level);

    private static List<BonusStat> Ladder => TalentHelper.Ladder;

    private PopupTalent? OpenCard =>
        popupTalentInfo.Node.IsActive ? popupTalentInfo
        : popupTalentLevelup.Node.IsActive ? popupTalentLevelup
        : null;

    /// <summary>How many nodes are lit: the ground, its edge and the way from node to node brighten as one.</summary>
    private float Lit
    {
        get;
        set
        {
            field = value;
            var height = Maths.Lerp(LitHeight((int)value), LitHeight((int)MathF.Ceiling(value)), value % 1);
            borderLine.Box().Offset = new(0, height);
            bgYellow.Fill = height / scrollRect.Content.Height;
            foreach (var (index, node) in _bonusLevelTalents.Index())
                node.Lit = value - 1 - index;
        }
    }

    public override void Show()
    {
        base.Show();
        popupGold.Hide();
        HidePopups();
        SetUITalent();
        rise?.Complete();
    }

    /// <summary>From the middle of the ladder's foot.</summary>
    public static Vector2 SpotOf(RoadPlace place) => new(NodeX + place.Across * Pitch, FirstNodeY + Step * place.Line);

    public void SetUITalent()
    {
        GrowLadder();
        var focus = _bonusLevelTalents[0];
        foreach (var (node, stat) in _bonusLevelTalents.Zip(Ladder))
        {
            var isBought = TalentHelper.Level >= stat.evolveID;
            node.SetStat(stat, isBought);
            if (isBought)
                focus = node;
        }
        gamepadDefaultSelectable = Next?.statBtn;
        UpdateLineEvo();
        UpdateNotification();
        talentInfo.RefreshStats();
        scrollRect.FocusOnItem(focus.Node.Box());
    }

    public void UpdateLineEvo()
    {
        var bought = Math.Clamp(TalentHelper.Level, 0, Ladder.Count);
        borderLine.SetActive(bought > 0);
        rise?.Cancel();
        rise = Tween.To(this, () => Lit, lit => Lit = lit, bought, RiseSeconds);
    }

    /// <summary>Marks the next talent if the player can pay for it, and says whether that is so.</summary>
    public bool UpdateNotification()
    {
        var next = TalentHelper.Level;
        var isAffordable = Ladder.ElementAtOrDefault(next)?.cost <= GameDataManager.LoginData.gold;
        notiImg.SetActive(isAffordable);
        if (isAffordable && Next is { } node)
            notiImg.Box().Offset = node.Node.Box().Offset + node.statBtn.Box.Size * 0.36f;
        return isAffordable;
    }

    /// <summary>Opens the card of the node at this place of the ladder.</summary>
    public void ShowPopupTalent(float x, float y, BonusStat stat)
    {
        HidePopups();
        var popup = stat.evolveID == TalentHelper.Level + 1 ? popupTalentLevelup : popupTalentInfo;
        popup.btnPopupTalent = _bonusLevelTalents.Find(node => node.Stat == stat)?.statBtn.Get<BtnPopupTalent>();
        popup.Init(stat);
        popup.rectContentBound.Offset = new(x + PopupGap, y);
        scrollCoroutinCount = 0;
        Lobby.uiTutorial.NextStep();
    }

    /// <param name="gold">The amount that is missing.</param>
    public void ShowPopupNotEnoughGold(int gold)
    {
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        descriptionGold.Text = LOCHelper.Format("TALENT_GOLD_LACKING", gold);
        popupGold.Show();
    }

    public void LoadNewDataTalent()
    {
        AudioManager.Instance.PlaySound(SoundName.Talent_Accquire);
        Redraw();
        _bonusLevelTalents.ElementAtOrDefault(TalentHelper.Level - 1)?.UpLevel();
        Next?.statBtn.Select();
    }

    /// <summary>Brings the ladder and the tab's badge in step with the profile.</summary>
    public void Redraw()
    {
        HidePopups();
        SetUITalent();
        this.PostNotification(BottomTabGroup.BottomNotification, ScreenType.Evolve);
    }

    public void FocusTalent(Box rect)
    {
        scrollCoroutinCount++;
        Run(scrollRect.FocusOnItemCoroutine(rect, FocusSpeed));
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        goNowGoldBtn.AddListener(GoToShop);
        if (!active)
            Hide();
    }

    /// <summary>Each card is scrolled to once, as it opens: one at the ladder's edge would be cut off.</summary>
    protected override void OnStep()
    {
        if (scrollCoroutinCount == 0 && OpenCard is { } card)
            FocusTalent(card.rectContentBound);
    }

    private RoadPlace PlaceOf(int index) => new(index, width.Columns);

    /// <summary>How far up the light reaches with so many nodes bought.</summary>
    private float LitHeight(int bought) => bought > 0 ? SpotOf(PlaceOf(bought - 1)).Y + LightReach : 0;

    private void GrowLadder()
    {
        while (_bonusLevelTalents.Count < Ladder.Count)
            _bonusLevelTalents.Add(GameDataManager.InitObject(_bonusLevelTalents[0]));
        foreach (var (index, node) in _bonusLevelTalents.Index())
        {
            node.Node.SetActive(index < Ladder.Count);
            node.Stand(PlaceOf(index), isLast: index == Ladder.Count - 1);
        }
        scrollRect.Content.Height = SpotOf(PlaceOf(Ladder.Count - 1)).Y + Step;
    }

    /// <summary>The window has been given another width: an open card goes along with its node.</summary>
    private void Rewind()
    {
        // Whoever opens it draws it anyway.
        if (!active)
            return;
        // It may still be gliding to where the card was.
        StopAllRoutines();
        SetUITalent();
        rise?.Complete();
        if (OpenCard is not { btnPopupTalent: { } button } card)
            return;
        card.rectContentBound.Offset = button.Node.GetInParents<StatTalent>()!.CardSpot + new Vector2(PopupGap, 0);
        scrollRect.FocusOnItem(card.rectContentBound);
    }

    private void HidePopups()
    {
        popupTalentLevelup.Hide();
        popupTalentInfo.Hide();
    }

    private void GoToShop()
    {
        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SHOP))
            return;
        popupGold.Hide();
        Lobby.ShowpanelByType(ScreenType.GoldPackShop);
        HalvoTracking.Instance.Track_Client_Enter_Shop(ShopPanel.TrackingId);
    }

    [Template("Popups/TalentPanel")]
    private static Node Build() =>
        TabScreen.Build<TalentPanel>(panel =>
            Ui.Layer(
                Ui.Column(
                        Ui.Ribbon("EVOLVE_TITLE"),
                        TalentInfoUI.Build().As(out panel.talentInfo),
                        Ui.Scroll(BuildLadder(panel))
                            .As(out panel.scrollRect)
                            // It would lie on the page's frame.
                            .Set<ScrollView>(view => view.Thumb = null)
                            .Set<Box>(box => box.Extent += new Vector2(2 * WindowLayer.Reach, 0))
                            .Broad(3, Pitch - Theme.Gap)
                            .As(out panel.width)
                            .Set<BroadPlace>(place => place.Changed.Wire(panel.Rewind))
                    )
                    .Gap(8)
                    .Fill(),
                Ui.Popup<Panel>(
                        "EVOLVE_NOT_ENOUGH_GOLD",
                        _ =>
                            Ui.Column(
                                Ui.Stack(
                                    360,
                                    260,
                                    Ui.Rays(360),
                                    Ui.IconFrame(Theme.IconOf(ResourceType.Gold), size: 200)
                                ),
                                Ui.Body(out panel.descriptionGold),
                                Ui.Small("BUY_MORE_Gold"),
                                Ui.Button(out panel.goNowGoldBtn, "MENU_SHOP_GO_NOW", Tone.Confirm)
                            )
                    )
                    .OverBars()
                    .As(out panel.popupGold)
            )
        );

    private static Node BuildLadder(TalentPanel panel)
    {
        var gold = Theme.ColorOf(Tone.Gold);
        var firstNode = StatTalent.Build().At(Spot.Bottom).As(out StatTalent node);
        panel._bonusLevelTalents = [node];
        return Ui.Stack(
                0,
                Step,
                Ui.Blank("Light")
                    .With(
                        new Image
                        {
                            Color = gold.WithAlpha(0.16f),
                            FillFrom = FillFrom.Bottom,
                            Fill = 0,
                        },
                        out panel.bgYellow
                    )
                    .Fill(),
                panel.borderLine = Ui.Surface("Border", "Ui/Plate", gold).Height(8).Wide().At(Spot.Bottom),
                Ui.Layer(firstNode),
                Ui.Badge(out panel.notiImg, News.Choice).On(Spot.Bottom),
                // On a layer like the nodes', whose local positions they take.
                Ui.Layer(
                    PopupTalent.Build(sells: true).As(out panel.popupTalentLevelup),
                    PopupTalent.Build(sells: false).As(out panel.popupTalentInfo)
                )
            )
            .Wide();
    }

    // Nothing in the game calls what follows.

    /// <summary>Key talents lie on the one ladder with the others.</summary>
    public void LoadNewDataKeyEvoTalent() => LoadNewDataTalent();

    public bool CheckGoldAndDNA(int gold, int dna) => false;
}
