/*
 * Keeps a strip of balances in step by polling: each late frame compares the profile and the
 * stored level with what was last drawn, and a difference redraws the lot through UpdateResources.
 * Code that changes a balance therefore need not call the strip. Energy also has a path of its
 * own: FetchEnergy asks for the record, UpdateEnergyUI draws it and sets the countdown, and
 * FollowEnergy moves that on from the same late frame. Build fills the control fields and leaves
 * the strip hidden; enabling it asks for the energy anew.
 */
namespace kwb.UI;

/// <summary>The player's level, energy, gold and gems, over the screens that cover the battle's top bar.</summary>
public sealed partial class Header : Component
{
    public const int MAX_PLAYER_LEVEL = 49;

    public Label goldTxt = null!,
        gemTxt = null!,
        levelUser = null!,
        dnaText = null!;
    public Image fillLevel = null!;
    public Button addGoldBtn = null!,
        addGemBtn = null!;
    /// <summary>
    /// Lies inside the energy pill and fills it, so showing it covers the energy without hiding
    /// that pill.
    /// </summary>
    public Node uiDna = null!;

    /// <summary>What was last drawn: balances change with any answer, and tell nobody.</summary>
    private (int Gold, int Gems, int Level, float Exp, int LevelSeen)? shown;

    /// <summary>
    /// Looked up at each use, so login data that has been replaced as a whole is picked up by the
    /// next comparison.
    /// </summary>
    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>Full while a level-up has yet to be announced.</summary>
    private static float LevelProgress =>
        !LevelUpPanel.IsDue
        && GameDataManager.playerAccountLevelData?.config?.ElementAtOrDefault(PlayerDataPrefabs.levelPlayer)
            is { exp_required: > 0 } level
            ? Maths.Clamp01(Profile.exp / (float)level.exp_required)
            : 1;

    /// <summary>
    /// The level goes first, because UpdateInfoUser may lower it in the profile. The energy drawn
    /// here is the profile's; the countdown is left as it runs. The battle's top bar is brought up
    /// to date along with the strip.
    /// </summary>
    public void UpdateResources()
    {
        UpdateInfoUser();
        Lobby.bottomTabGroup.CheckGoldAndDNA(Profile.gold, Profile.dna);
        IncreaseValueGoldTxt(Profile.gold);
        IncreaseValueGemTxt(Profile.gem);
        ShowEnergy(Profile.energy);
        GameController.instance.topUI.UpdateGemText();
        GameController.instance.topUI.UpdateGoldText();
    }

    public void UpdateInfoUser()
    {
        // The cap is written back to the profile as well as the stored level: 52 becomes 49 in
        // both. The next late frame sees that as one more change and redraws once, after which the
        // two agree.
        if (Profile.level > MAX_PLAYER_LEVEL)
            PlayerDataPrefabs.levelPlayer = Profile.level = MAX_PLAYER_LEVEL;
        // A new level brings energy.
        if (LevelUpPanel.IsDue && Profile.level < MAX_PLAYER_LEVEL)
            FetchEnergy();
        (fillLevel.Fill, levelUser.Text) = (LevelProgress, $"{PlayerDataPrefabs.levelPlayer}");
    }

    /// <summary>Shows what the profile holds, whatever the <paramref name="value"/>.</summary>
    public void IncreaseValueGemTxt(int value) => gemTxt.Text = UtilityGame.ConvertKMT(Profile.gem);

    /// <inheritdoc cref="IncreaseValueGemTxt"/>
    public void IncreaseValueGoldTxt(int value) => goldTxt.Text = UtilityGame.ConvertKMT(Profile.gold);

    public void ShowShopGold() => LeaveForShop(ScreenType.GoldPackShop);

    public void ShowShopGem() => LeaveForShop(ScreenType.GemPackShop);

    protected override void OnEnable()
    {
        // The record may have aged while the strip was hidden, so each showing asks again.
        FetchEnergy();
        // A chest opened by day: the town's bar counts its gold already, so these screens must let it be spent.
        if (BattlePickups.Pending(ItemIds.Gold) + BattlePickups.Pending(ItemIds.Gem) > 0)
            BattlePickups.Settle();
    }

    protected override void OnFirstFrame()
    {
        addEnergyBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<EnergyPanel>());
        addGoldBtn.AddListener(ShowShopGold);
        addGemBtn.AddListener(ShowShopGem);
    }

    protected override void OnLateFrame()
    {
        // Both levels are compared, the profile's and the stored one, since the bar and its number
        // depend on the stored level and can change while the profile stands still.
        var held = (Profile.gold, Profile.gem, Profile.level, Profile.exp, PlayerDataPrefabs.levelPlayer);
        if (held != shown)
        {
            // Noted before the redraw, so that a value UpdateResources itself changes still
            // differs on the next frame. As this starts out null, the first frame draws in any
            // case.
            shown = held;
            UpdateResources();
        }
        // Outside the comparison, because the countdown moves with the clock even when no balance
        // does.
        FollowEnergy();
    }

    private static void LeaveForShop(ScreenType section)
    {
        HalvoTracking.Instance.Track_Client_Enter_Shop("0");
        Lobby.ShowpanelByType(section);
    }

    /// <summary>
    /// Reached through its attribute: LobbySetUps makes a delegate of it, so it has to stay static,
    /// with the controller as its one parameter.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) => lobby.KeepFresh(lobby.header.FetchEnergy);

    /// <summary>The strip, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<Header>(header =>
                Ui.Row(
                    Ui.Stack(
                        236,
                        96,
                        Ui.Column(
                                Ui.Number("UI_LEVEL").TextScale(0.7f),
                                Ui.Bar(out header.fillLevel, Tone.Gold, 30).Tinted(Theme.Night)
                            )
                            .Gap(2)
                            .Width(150)
                            .At(Spot.Right),
                        Ui.Icon("Account/Crest", 100)
                            .With(Ui.Number(out header.levelUser).TextScale(0.9f).At(Spot.Centre, 0, 2))
                            .At(Spot.Left, -6)
                    ),
                    Balance(out header.energyText, ResourceType.Energy, 276)
                        .With(
                            Plus(out header.addEnergyBtn, nameof(addEnergyBtn))
                                .With(Ui.Badge(out header.notiEnergyHeader, News.Choice).Size(36, 36)),
                            Ui.Number(out header.timeRestoreText).TextScale(0.62f).On(Spot.Bottom, 0, -12),
                            header.uiDna = Ui.Pill(out header.dnaText, Theme.IconOf(ResourceType.Dna)).Fill().Hidden()
                        ),
                    Balance(out header.goldTxt, ResourceType.Gold, 244)
                        .With(Plus(out header.addGoldBtn, nameof(addGoldBtn))),
                    Balance(out header.gemTxt, ResourceType.Gem, 234)
                        .With(Plus(out header.addGemBtn, nameof(addGemBtn)))
                )
            )
            .Gap(20)
            .At(Spot.Top, 0, -14)
            .Hidden();

    /// <summary>A pill that leaves room for a <see cref="Plus"/>.</summary>
    private static Node Balance(out Label amount, ResourceType currency, float width)
    {
        var pill = Ui.Pill(out amount, Theme.IconOf(currency), width).Tinted(Theme.Night);
        // The 68 on the amount's one side equals the size of the button that Plus makes; a larger
        // button needs more room here, or it covers the digits.
        amount.Node.TextScale(0.86f).Fill(new Padding(62, 0, 68, 0));
        return pill;
    }

    private static Node Plus(out Button button, string name) =>
        Ui.IconButton(out button, "Icons/Plus", Tone.Confirm, 68, name).Means(Role.Page).At(Spot.Right, 2);
}
