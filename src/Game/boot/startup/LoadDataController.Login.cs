using static kwb.LOADING_STEP;

namespace kwb;

// From the version gate to the player's profile.
public sealed partial class LoadDataController
{
    private const int MostLoginFailures = 6;

    private bool isCalledGetUlmoToken;
    private int retryUlmoCount;

    private static string baseHttpURL => AppInfo.Server.AbsoluteUri.TrimEnd('/');

    /// <summary>Goes straight out, past the game-server client: the gate is what tells that client its address.</summary>
    private void GameConfigRequest()
    {
        doneSteps.Clear();
        new HttpCall(HttpMethod.Get, $"{baseHttpURL}/api/v1/game_version/{AppInfo.Version}", ResponseGameConfig).Send();
    }

    private void ResponseGameConfig(HttpCall request)
    {
        // A resume asks again while the first answer is on its way; going through twice would undo the files that are read.
        if (IsDone(GAME_CONFIG))
            return;
        if (request.Answer is not { IsSuccess: true } answer)
        {
            OfferRetry(
                LOCHelper.Format(
                    "BOOT_NO_SERVER_BECAUSE",
                    request.Answer is { Status: var status } ? $"HTTP {status}" : request.Error
                ),
                GameConfigRequest
            );
            return;
        }
        switch (Protocol_Set.Read<GConfigDataResponse>(answer.Text))
        {
            case { errorCode: not 0 and var code }:
                OfferRetry(LOCHelper.Format("BOOT_CONFIG_REFUSED", code), GameConfigRequest);
                break;
            case { configData: { } config }:
                InitGame(config);
                break;
            default:
                OfferRetry(LOCHelper.GetLOCText("BOOT_CONFIG_UNREADABLE"), GameConfigRequest);
                break;
        }
    }

    private void InitGame(GConfigData config)
    {
        if (!config.is_valid)
        {
            string page = AppSettings.Load().storeURL;
            networkErrorPanel.SetData(
                "",
                NetworkErrorPanel.NetworkPanelType.UPGRADE,
                goNowCallback: page == "" ? null : () => Device.OpenLink(page),
                titleKey: "CONNECTION_UPGRADE_TITLE"
            );
            return;
        }
        if (!Version.TryParse(config.server_version, out var version) || !Release.PlaysWith(version))
        {
            OfferRetry(LOCHelper.GetLOCText("BOOT_OLD_SERVER"), GameConfigRequest);
            return;
        }
        if (Prefs.IsVisit && Guid.TryParse(config.server_id, out var server) && Prefs.Recognise(server))
        {
            Ulmo.Initialize();
            SaveSystem.Load();
            DailyResetPrefs.ResetOnNewDay();
        }
        // What a proxy calls the server by may be all that this knows to name, or lack the proxy's port.
        bool isProxied =
            AppInfo.Server.Scheme == "https"
            && Uri.TryCreate(config.server_url, UriKind.Absolute, out var named)
            && (named.Scheme == "http" || named.Host == AppInfo.Server.Host);
        string address = isProxied ? baseHttpURL : config.server_url;
        if (config.server_env is not ("development" or "alpha" or "production") || !Http.IsAllowed(address, out _))
        {
            OfferRetry(LOCHelper.GetLOCText("BOOT_NO_SERVER"), GameConfigRequest);
            return;
        }
        if (config.server_env == "development")
            Ulmo.ChangeEnv(UlmoEnv.Alpha);
        debugOverlays.SetActive(config.server_env != "production");

        GameDataManager.TestURL = address;
        doneSteps.Add(GAME_CONFIG);
        Run(WaitUlmoMMPInit());
    }

    private IEnumerator<Wait> WaitUlmoMMPInit()
    {
        yield return Wait.Until(Tracking.IsMMPInitialized);
        Tracking.Track_1st_Open();
        Tracking.Track_1st_Loading_Start();
        Tracking.Track_Client_Account_Login_Popup();
        LoginToUlmoService();
    }

    private void LoginToUlmoService() => LoginToUlmoService(0);

    private void LoginToUlmoService(int failures)
    {
        doneSteps.RemoveWhere(step => step > GET_MD5_DATA);
        isCalledGetUlmoToken = true;
        UlmoAuthentication.GetOAuthToken(IdType.Guest, "", null, result => OnUlmoToken(result, failures));
    }

    private void OnUlmoToken(UlmoResult<AuthToken> result, int failures)
    {
        if (!result.TryGetValue(out var token))
        {
            Tracking.TrackLoginFailed();
            Repeat(LOGIN_ULMO, failures, LoginToUlmoService);
            return;
        }
        Tracking.Track_Client_Account_Login_Success(nameof(IdType.Guest), "");
        GameDataManager.UlmoToken = token.AccessToken!;
        GameDataManager.UlmoTokenTime = Clock.LocalNow;
        doneSteps.Add(LOGIN_ULMO);
        LoginToUlmoService2();
    }

    private void LoginToUlmoService2()
    {
        if (IsDone(LOGIN_ULMO_2))
            return;
        Protocol_Set.CallPostGetUlmoID(
            GameDataManager.UlmoToken,
            _ =>
            {
                LoginToGameServer();
                doneSteps.Add(LOGIN_ULMO_2);
            }
        );
    }

    // A login within 2 s of the last fails without being sent, so one quick failure runs through all the tries at once.
    private void LoginToGameServer() =>
        Protocol_Set.CallLoginUlmoConnect(GameDataManager.UlmoToken, OnLoginDone, OnGuestConnectFailRetry);

    private void OnGuestConnectFailRetry()
    {
        if (!IsDone(LOGIN_GAMESERVER) && RequireInternet(ReloadData))
            Protocol_Set.CallLoginUlmoConnect(GameDataManager.UlmoToken, OnLoginDone, OnGuestConnectFail);
    }

    private void OnGuestConnectFail()
    {
        if (IsDone(LOGIN_GAMESERVER) || !RequireInternet(ReloadData))
            return;
        if (++retryUlmoCount < MostLoginFailures)
        {
            LoginToGameServer();
            return;
        }
        OfferRetry(
            LOCHelper.GetLOCText("BOOT_NO_LOGIN"),
            () =>
            {
                retryUlmoCount = 0;
                // From the token on, which may have run out while the dialog was up.
                doneSteps.ExceptWith([LOGIN_ULMO, LOGIN_ULMO_2]);
                LoginToUlmoService();
            }
        );
    }

    private void OnLoginDone(LoginDataResponse response)
    {
        if (response.data is null)
        {
            OnGuestConnectFail();
            return;
        }
        // A resume during the login fails by the throttle and raises the dialog, while the first login is still on its way.
        networkErrorPanel.Hide();
        Prefs.Player.SetString("user_id", response.data.playerID);
        GameDataManager.UpdateLoginData(response);
        Tracking.TrackLoginSuccess();
        doneSteps.Add(LOGIN_GAMESERVER);
        versionTextInfo.Text = $"{AppInfo.Version}-{response.data.seq_id}";
        GetGameDataMD5();
    }
}
