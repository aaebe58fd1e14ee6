namespace kwb.UI;

/// <summary>Back in the campaign, takes the player to the screen of the mode that he was in. The mine has no landing.</summary>
public static class ModeLanding
{
    /// <summary>The town is about to be covered.</summary>
    public static bool IsDue =>
        GameDataManager.ShowTrialsPanel || PlayerDataPrefabs.ShowDailyChallenge || PlayerDataPrefabs.ShowMeteorFall;

    /// <summary>Called as a mode's battle begins.</summary>
    public static void Expect(PlayMode mode)
    {
        GameDataManager.ShowTrialsPanel = mode == PlayMode.Trials;
        PlayerDataPrefabs.ShowDailyChallenge = mode == PlayMode.DailyChallenge;
        PlayerDataPrefabs.ShowMeteorFall = mode == PlayMode.MeteorFall;
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        if (GameDataManager.IsCampaign)
            lobby.Started.Add(() => lobby.Run(Land(lobby)));
        else
            lobby.bottomTabGroup.Hide();
    }

    private static IEnumerator<Wait> Land(TitleScreenController lobby)
    {
        Action? open =
            GameDataManager.ShowTrialsPanel ? TrialsPanel.Open
            : PlayerDataPrefabs.ShowDailyChallenge ? DailyChallengePanel.Open
            : PlayerDataPrefabs.ShowMeteorFall ? MeteorFallPanel.Open
            : null;
        if (open is null)
            yield break;

        // The day would not begin behind another tab.
        yield return Wait.Until(() => !lobby.IsOpening && LevelManager.Current.hasDayBegun);
        GameDataManager.ShowTrialsPanel =
            PlayerDataPrefabs.ShowDailyChallenge =
            PlayerDataPrefabs.ShowMeteorFall =
                false;
        if (LevelManager.Current.nightMode || !lobby.bottomTabGroup.Node.IsActive)
            yield break;
        lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Modes);
        open();
    }
}
