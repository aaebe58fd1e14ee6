namespace kwb;

/// <summary>Every move between lobby and battle is a full reload of the one scene that holds both.</summary>
public static class ControlMoveScene
{
    public static void MoveToBattle()
    {
        BattleDeeds.Report();
        LoadResourcesController.Instance.ClearCache();
        GC.Collect();
        Tween.CancelAll();
        Scene.Load(BattleScene.TransitName);
    }

    public static void MoveToTitleScreen() => MoveToBattle();

    /// <summary>Loads the chapter's present day as it was saved last.</summary>
    public static void LoadMorning()
    {
        GameDataManager.Instance.isLoadStageProgress = true;
        Lobby.loadingScenePanel.Show();
        MoveToBattle();
    }
}
