namespace kwb.Manager;

public partial class GameDataManager
{
    private static readonly TimeSpan UlmoTokenLifetime = TimeSpan.FromMinutes(45);

    /// <summary>The player's profile. It is replaced whole, so keep no part of it across a request.</summary>
    public static LoginData LoginData = WireJson.Blank<LoginData>();

    /// <summary>The publisher's access token, and the local time at which it was taken.</summary>
    public static string UlmoToken = "";
    public static DateTime UlmoTokenTime = Clock.LocalNow;

    /// <summary>Takes the profile of a login, with its new session token.</summary>
    public static void UpdateLoginData(LoginDataResponse data)
    {
        PlayerDataPrefabs.RecallLevel(data.data.level);
        balances = null;
        ReplaceProfile(data.data);
    }

    public static void ReloadLoginData(LoginDataResponse data) => ReloadLoginData(data.data);

    /// <summary>Takes the profile of any later answer, keeping the session's token. One that has been overtaken is dropped.</summary>
    public static void ReloadLoginData(LoginData? data)
    {
        if (data == null || data == LoginData || data.revision < LoginData.revision)
            return;
        data.token = LoginData.token;
        ReplaceProfile(data);
    }

    public static void CheckUpdateUlmoToken()
    {
        if ((Clock.LocalNow - UlmoTokenTime).Duration() <= UlmoTokenLifetime)
            return;
        UlmoAuthentication.RefreshAccessToken(result =>
        {
            if (result.TryGetValue(out var token))
                (UlmoToken, UlmoTokenTime) = (token.AccessToken ?? "", Clock.LocalNow);
        });
    }

    public static bool isFeatureUnlocked(GameFeatureUnlock feature) =>
        getFeatureStatus(feature) != GameFeatureStatus.LOCK;

    public static GameFeatureStatus getFeatureStatus(GameFeatureUnlock feature) =>
        FindFeature(feature)?.featureStatus ?? GameFeatureStatus.LOCK;

    /// <summary>Notes, here and on the server, that the feature has been announced to the player.</summary>
    public static void UnlockAndShowedFeature(GameFeatureUnlock feature)
    {
        if (FindFeature(feature) is not { } entry)
            return;
        entry.featureStatus = GameFeatureStatus.UNLOCK_SHOWED;
        Protocol_Set.Protocol_SetFeatureListStatus(entry.featureName, entry.featureStatus);
        TutorialManager.onUpdateFeatureLockList.Invoke();
    }

    /// <summary>Ads are offered only once the first stage has been won.</summary>
    public static bool isUnlockAdsFTUE() => LoginData.dataStage?.idStageCurrent > StageIds.First;

    /// <summary>A chapter is being played, and not one of the other modes.</summary>
    public static bool IsCampaign => Instance.playMode == PlayMode.Normal;

    public static bool IsMeteorFall => Instance.playMode == PlayMode.MeteorFall;

    private static GameFeature? FindFeature(GameFeatureUnlock feature)
    {
        string name = feature.ToString();
        return LoginData.gameFeatureList?.Find(entry => entry.featureName == name);
    }

    private static void ReplaceProfile(LoginData profile)
    {
        LoginData = profile;
        EquipmentDataHelper.BindEquipmentDatas();
        if (balances is null || profile.revision > balances.revision)
            balances = BalancesOf(profile);
        ShowBalances();
        TitleScreenController.Instance?.buildingListPanel.LoadDataUIBuildingRow();
    }
}
