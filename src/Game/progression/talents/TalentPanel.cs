namespace kwb.UI;

/// <summary>The ladder of talents, which are bought with gold from the bottom up.</summary>
public sealed class TalentPanel : Panel
{
    /// <summary>Canvas units from one node to the next.</summary>
    public const float Step = 290;

    /// <summary>Canvas units: the nodes' column, the first node's height, and how far the light reaches over the last one bought.</summary>
    private const float NodeX = -340,
        FirstNodeY = Step + 100,
        LightReach = 150,
        PopupGap = 140;

    /// <summary>Canvas units on either side of the column, in which the light fades. Only a wide window shows them.</summary>
    private const float Fade = 200;
    private const float FocusSpeed = 1.5f;
    private const float RiseSeconds = 0.3f;

    public PopupTalent popupTalentLevelup = null!,
        popupTalentInfo = null!;

    /// <summary>The first is copied for the rest of the ladder.</summary>
    public List<StatTalent> _bonusLevelTalents = [];
    public TalentInfoUI talentInfo = null!;
    public ScrollView scrollRect = null!;
    public Image lineEvo = null!,
        bgYellow = null!;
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

    /// <summary>Canvas units up to which the ladder is lit: the ground, its edge and the nodes' line rise as one.</summary>
    private float LitHeight
    {
        get => borderLine.Box().Offset.Y;
        set
        {
            borderLine.Box().Offset = new(0, value);
            bgYellow.Fill = value / scrollRect.Content.Height;
            lineEvo.Fill = Maths.InverseLerp(HeightOf(0), HeightOf(Ladder.Count - 1), value - LightReach);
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
        rise = Tween.To(
            this,
            () => LitHeight,
            height => LitHeight = height,
            bought > 0 ? HeightOf(bought - 1) + LightReach : 0,
            RiseSeconds
        );
    }

    /// <summary>Marks the next talent if the player can pay for it, and says whether that is so.</summary>
    public bool UpdateNotification()
    {
        var next = TalentHelper.Level;
        var isAffordable = Ladder.ElementAtOrDefault(next)?.cost <= GameDataManager.LoginData.gold;
        notiImg.SetActive(isAffordable);
        if (isAffordable && Next is { } node)
            notiImg.Box().Offset = new Vector2(NodeX, HeightOf(next)) + node.statBtn.Box.Size * 0.36f;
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
        var popup = popupTalentInfo.Node.IsActive ? popupTalentInfo : popupTalentLevelup;
        if (scrollCoroutinCount == 0 && popup.Node.IsActive)
            FocusTalent(popup.rectContentBound);
    }

    private static float HeightOf(int index) => FirstNodeY + Step * index;

    private void GrowLadder()
    {
        while (_bonusLevelTalents.Count < Ladder.Count)
            _bonusLevelTalents.Add(GameDataManager.InitObject(_bonusLevelTalents[0]));
        foreach (var (index, node) in _bonusLevelTalents.Index())
        {
            node.Node.SetActive(index < Ladder.Count);
            node.Node.Box().Offset = new(NodeX, HeightOf(index));
        }
        scrollRect.Content.Height = HeightOf(Ladder.Count);
        lineEvo.Node.Parent!.Box().Height = Step * Math.Max(0, Ladder.Count - 1);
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
                        Ui.Row(TalentInfoUI.Build().As(out panel.talentInfo)).Pad(TabScreen.Margin, 0),
                        Ui.Scroll(BuildLadder(panel))
                            .As(out panel.scrollRect)
                            // It would lie on the page's frame.
                            .Set<ScrollView>(view => view.Thumb = null)
                            .Set<Box>(box => box.Extent += new Vector2(2 * Fade, 0))
                    )
                    .Gap(8)
                    // The light on the ladder reaches from edge to edge.
                    .Fill(new Padding(-TabScreen.Margin, 0)),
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
                Rising(out panel.bgYellow, gold.WithAlpha(0.16f), "Talent/Light"),
                panel.borderLine = Ui.Surface("Border", "Ui/Plate", gold).Size(Viewport.Canvas.X, 8).At(Spot.Bottom),
                Ui.Blank("Track")
                    .With(new Image { Color = Theme.Night })
                    .Size(44, 0)
                    .At(Spot.Bottom, NodeX, FirstNodeY)
                    .With(Rising(out panel.lineEvo, Theme.ColorOf(Tone.Accent))),
                Ui.Layer(firstNode),
                Ui.Badge(out panel.notiImg, News.Choice).On(Spot.Bottom),
                // On a layer like the nodes', whose local positions they take.
                Ui.Layer(
                    PopupTalent.Build(sells: true).As(out panel.popupTalentLevelup),
                    PopupTalent.Build(sells: false).As(out panel.popupTalentInfo)
                )
            )
            .Wide();

        static Node Rising(out Image fill, Color color, string? picture = null) =>
            Ui.Blank("Fill")
                .With(
                    new Image
                    {
                        Sprite = picture is null ? null : Art.Get(picture),
                        Color = color,
                        FillFrom = FillFrom.Bottom,
                        Fill = 0,
                    },
                    out fill
                )
                .Fill();
    }

    // Nothing in the game calls what follows.

    /// <summary>Key talents lie on the one ladder with the others.</summary>
    public void LoadNewDataKeyEvoTalent() => LoadNewDataTalent();

    public bool CheckGoldAndDNA(int gold, int dna) => false;
}
