using System.Runtime.CompilerServices;

namespace kwb;

/// <summary>The gold mine's rules and loot, and the buttons that start a play. The day's last play takes a video.</summary>
public sealed class GoldMineUI : Component
{
    private const int BlueprintItem = 2401006;

    public Label challengesLeftText = null!;
    public Button playGoldMineBtn = null!,
        adsPlayBtn = null!;
    public Node notiPlayGoldMine = null!;
    public Label notiText = null!;
    public Button goldBtn = null!,
        designBtn = null!,
        gemBtn = null!;

    /// <summary>Null until the mine's state has come.</summary>
    public static int? FreePlays => GameDataManager.goldMineData is { } mine ? Math.Max(mine.playRemain - 1, 0) : null;

    private static int PlaysLeft => GameDataManager.goldMineData?.playRemain ?? 0;

    public void Init()
    {
        challengesLeftText.Text = LOCHelper.GetLOCText("MENU_EVENT_CHALLENGES_LEFT") + FreePlays;
        notiPlayGoldMine.SetActive(PlaysLeft > 0);
        notiText.Text = FreePlays > 0 ? $"{FreePlays}" : "!";
        playGoldMineBtn.Node.SetActive(PlaysLeft != 1);
        playGoldMineBtn.Image!.Sprite = Theme.Button(PlaysLeft < 1 ? Tone.Muted : Tone.Accent);
        adsPlayBtn.Node.SetActive(PlaysLeft == 1);
    }

    public void PlayGoldMine()
    {
        if (PlaysLeft > 0 && !ModeBattle.IsStarting)
            this.SendChange<GoldMineDataResponse>(
                Protocol_Set.Protocol_PlayGoldMine_Request,
                LoadGamePlayGoldMine,
                Reload
            );
    }

    public void LoadGamePlayGoldMine(GoldMineDataResponse goldMineData)
    {
        GameDataManager.goldMineData = goldMineData.data;
        ModeBattle.Start(PlayMode.GoldMine, GameDataManager.stageGoldMine = ModeBattle.LastWonStage);
    }

    public void GoldDescription() => Explain(ItemIds.Gold, ResourceType.Gold, goldBtn);

    public void DesignDescription() => Explain(BlueprintItem, ResourceType.Design, designBtn);

    public void GemDescription() => Explain(ItemIds.Gem, ResourceType.Gem, gemBtn);

    protected override void OnFirstFrame()
    {
        playGoldMineBtn.AddListener(PlayGoldMine);
        adsPlayBtn.AddListener(PlayForVideo);
        goldBtn.AddListener(GoldDescription);
        designBtn.AddListener(DesignDescription);
        gemBtn.AddListener(GemDescription);
    }

    private static void Reload() => ModeStates.FetchMine();

    private static void Explain(int itemId, ResourceType type, Button at) =>
        Lobby.blockInfo.OnShow(new() { itemId = itemId, type = type }, at.Position);

    private void PlayForVideo()
    {
        if (PlaysLeft > 0)
            this.SendChangeAfterVideo<GoldMineDataResponse>(
                "PlayMysteryMineRewardVideo",
                Protocol_Set.Protocol_PlayGoldMine_Request,
                LoadGamePlayGoldMine,
                Reload
            );
    }

    public static Node Build(out GoldMineUI block) =>
        Ui.Piece(
            out block,
            mine =>
                Ui.Column(
                    Ui.Card(
                        Ui.Body("MINE_RULES"),
                        Ui.Well(
                            Ui.Small("MINE_LOOT"),
                            Ui.Row(
                                Loot(out mine.goldBtn, ResourceType.Gold, Tone.Gold),
                                Loot(out mine.designBtn, ResourceType.Design, Tone.Primary),
                                Loot(out mine.gemBtn, ResourceType.Gem, Tone.Epic)
                            )
                        )
                    ),
                    Ui.Number(out mine.challengesLeftText),
                    Ui.Stack(
                        480,
                        150,
                        Ui.Button(out mine.playGoldMineBtn, "MINE_PLAY", Tone.Accent).Fill(),
                        Ui.Button(out mine.adsPlayBtn, "MINE_PLAY", "Icons/Video").Fill(),
                        mine.notiPlayGoldMine = Ui.Chip(out mine.notiText).On(Spot.TopRight, -12, -8)
                    )
                )
        );

    private static Node Loot(
        out Button button,
        ResourceType type,
        Tone tone,
        [CallerArgumentExpression(nameof(button))] string field = ""
    ) => Ui.IconFrame(Theme.IconOf(type), tone, 140).Clickable(out button, field);
}
