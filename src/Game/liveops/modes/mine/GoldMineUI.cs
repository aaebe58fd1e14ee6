namespace kwb;

/// <summary>The gold mine's rules and loot, and the buttons that start a play. The day's last play takes a video.</summary>
public sealed class GoldMineUI : Component
{
    private static readonly BaseRewardData Gold = new() { itemId = ItemIds.Gold, type = ResourceType.Gold },
        Blueprints = new() { itemId = 2401006, type = ResourceType.Design },
        Gem = new() { itemId = ItemIds.Gem, type = ResourceType.Gem };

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
        challengesLeftText.Text = LOCHelper.Format("MENU_EVENT_CHALLENGES_LEFT", FreePlays);
        notiPlayGoldMine.SetActive(PlaysLeft > 0);
        notiText.Text = FreePlays > 0 ? $"{FreePlays}" : "!";
        playGoldMineBtn.Node.SetActive(PlaysLeft != 1);
        playGoldMineBtn.SetUsable(PlaysLeft > 0, "MINE_NO_PLAYS");
        adsPlayBtn.Node.SetActive(PlaysLeft == 1);
    }

    public void PlayGoldMine() => Play(video: null);

    public void LoadGamePlayGoldMine(GoldMineDataResponse goldMineData)
    {
        GameDataManager.goldMineData = goldMineData.data;
        ModeBattle.Start(this, PlayMode.GoldMine, GameDataManager.stageGoldMine = ModeBattle.LastWonStage);
    }

    public void GoldDescription() => Explain(Gold, goldBtn);

    public void DesignDescription() => Explain(Blueprints, designBtn);

    public void GemDescription() => Explain(Gem, gemBtn);

    protected override void OnFirstFrame()
    {
        playGoldMineBtn.AddListener(PlayGoldMine);
        adsPlayBtn.AddListener(() => Play("PlayMysteryMineRewardVideo"));
        Fill(goldBtn, Gold, GoldDescription);
        Fill(designBtn, Blueprints, DesignDescription);
        Fill(gemBtn, Gem, GemDescription);

        static void Fill(Button button, BaseRewardData line, Action explain)
        {
            var tile = button.Node.Require<BasicItem>();
            tile.SetData(line, callback: explain);
            tile.SetEnable(false);
        }
    }

    private static void Reload() => ModeStates.FetchMine();

    private static void Explain(BaseRewardData line, Button at) => Lobby.blockInfo.OnShow(line, at.Position);

    private void Play(string? video)
    {
        if (PlaysLeft > 0)
            ModeBattle.Pay<GoldMineDataResponse>(
                Protocol_Set.Protocol_PlayGoldMine_Request,
                LoadGamePlayGoldMine,
                Reload,
                video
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
                            Ui.Row(Loot(out mine.goldBtn), Loot(out mine.designBtn), Loot(out mine.gemBtn))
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

    private static Node Loot(out Button button)
    {
        var tile = BasicItem.Build(140);
        button = tile.Require<BasicItem>()._button;
        return tile;
    }
}
