namespace kwb.UI;

/// <summary>
/// Stands over the town while another chapter is selected than the one being played, until the player sets out for it or
/// takes the choice back: a night fought meanwhile would be reported for the wrong chapter.
/// </summary>
public sealed class TravelPrompt : Panel
{
    public Label question = null!,
        energyNote = null!,
        price = null!;
    public Button stayBtn = null!,
        travelBtn = null!;

    /// <summary>The chapter being played is the selected one again.</summary>
    public readonly Signal Stayed = new();

    /// <summary>Something would be lost: a night was held here, or wood was spent.</summary>
    private static bool HasTown =>
        LevelManager.Current is { currentWave: > 1 } or { mainBuilding.current_buildding_level: > 1 }
        || LevelManager.Current.listBuilding.Exists(building => building.current_buildding_level > 0);

    public void Refresh()
    {
        var chosen = SelectedMap.Stage.stageID;
        if (chosen == LevelManager.Current.currentStageID)
        {
            Hide();
            Stayed.Invoke();
            return;
        }
        question.Text = LOCHelper.Format("LOBBY_TRAVEL_QUESTION", Chapters.NameOf(chosen));
        if (HasTown)
            question.Text += $" {LOCHelper.GetLOCText("LOBBY_TRAVEL_LOSES")}";
        ShowEnergy();
        Show();
        GameDataManager.FetchEnergy(this, ShowEnergy);
    }

    public void ShowEnergy()
    {
        var energy = GameDataManager.userEnergyData?.energy ?? 0;
        energyNote.Text = LOCHelper.Format("LOBBY_TRAVEL_ENERGY", energy);
        price.Text = ModeSelectState.Price > 0 ? $"{ModeSelectState.Price}" : LOCHelper.GetLOCText("GLOBAL_FREE");
        travelBtn.SetUsable(energy >= ModeSelectState.Price, "LOBBY_TRAVEL_TIRED", ModeSelectState.Price);
        price.Color = travelBtn.Interactable ? Color.White : new Color(1, 0, 0, 1);
    }

    protected override void OnFirstFrame()
    {
        stayBtn.AddListener(Stay);
        // So that a gamepad's way back is to stay.
        closeButton = stayBtn;
    }

    private static void Stay() =>
        Lobby.StageUI.Choose(
            GameDataManager.stages.listStages.FindLast(stage => stage.stageID == LevelManager.Current.currentStageID)!
        );

    /// <summary>The prompt, hidden.</summary>
    public static Node Build() =>
        Ui.Popup<TravelPrompt>(
                "LOBBY_TRAVEL",
                prompt =>
                    Ui.Column(
                        Ui.Body(out prompt.question),
                        Ui.Small(out prompt.energyNote),
                        Ui.Row(
                            Ui.Button(out prompt.stayBtn, "LOBBY_STAY", Tone.Neutral),
                            Ui.PriceButton(out prompt.travelBtn, out prompt.price, Theme.IconOf(ResourceType.Energy))
                        )
                    ),
                closable: false
            )
            .Hidden();
}
