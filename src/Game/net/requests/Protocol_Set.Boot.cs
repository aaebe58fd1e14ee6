/*
 * Builds the token-free start-up requests: the game_md5 record for this app version, each data
 * file, and the login. A data file has its own response handler, which hands the call to
 * Protocol_Data_Response_SaveFile. If that reports failure, unreadable runs only when it was
 * given, the answer was a success and the MD5 of its text equals data.md5; otherwise the plain
 * failure runs. Logins share one static time stamp that holds back a second try made too soon.
 */
namespace kwb.Common;

// The start-up: data files and the login.
public partial class Protocol_Set
{
    private static readonly TimeSpan LoginInterval = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Time of the latest login let through, despite the name. The epoch lies far more than two
    /// seconds back, so the first login passes.
    /// </summary>
    private static DateTime firstTimeCallLoginUlmo = DateTime.UnixEpoch;

    public static void Protocol_GetGameDataMD5_Request(Action<GameVersionDataResponse>? success, Action? fail = null) =>
        Get($"game_md5/{AppInfo.Version}").WithoutToken().Send(success, fail);

    /// <summary>Downloads a data file, and keeps it with its hash.</summary>
    /// <param name="unreadable">Takes the place of <paramref name="fail"/> when the listed file came whole: asking again is no use.</param>
    public static void Protocol_GetGameConfig_Request<T>(
        ConfigData data,
        Action<T>? success,
        Action? fail = null,
        Action? unreadable = null
    )
        where T : class =>
        Get($"game_config/{Segment(data.name)}/{Segment(data.version)}")
            .WithoutToken()
            .Send(
                success,
                fail,
                (call, saved, failed) =>
                    Instance.Protocol_Data_Response_SaveFile(
                        call,
                        data.name,
                        saved,
                        () =>
                            (
                                unreadable is not null
                                && call.Answer is { IsSuccess: true } answer
                                && CalculateMD5Hash(answer.Text) == data.md5
                                    ? unreadable
                                    : failed
                            )?.Invoke()
                    )
            );

    /// <summary>Sends nothing, and answers at once with an empty record.</summary>
    public static void CallPostGetUlmoID(string ulmoToken, Action<UlmoIDDataResponse>? success, Action? fail = null) =>
        success?.Invoke(WireJson.Blank<UlmoIDDataResponse>());

    /// <summary>A login within two seconds of the last one fails at once, without being sent.</summary>
    public static void CallLoginUlmoConnect(string ulmoToken, Action<LoginDataResponse>? success, Action? fail = null)
    {
        // Duration drops the sign, so a clock set back an hour counts as an hour's gap. A bare
        // negative span would block logins until the clock caught up.
        if ((Clock.UtcNow - firstTimeCallLoginUlmo).Duration() < LoginInterval)
        {
            // The stamp is left alone, so refused tries do not lengthen the wait.
            fail?.Invoke();
            return;
        }
        // Stamped before sending, so a login that fails also starts the interval.
        firstTimeCallLoginUlmo = Clock.UtcNow;

        // Dropping the dots turns version 1.2.3 into client_version 123; a letter in the version
        // would make long.Parse throw before anything is sent.
        var body = new
        {
            ulmoToken,
            version = AppInfo.Version,
            device_id = Ulmo.DeviceUniqueIdentifier,
            os = Tracking.platform,
            os_version = Tracking.OS_VERSION,
            client_version = long.Parse(AppInfo.Version.Replace(".", "")),
            tracker_name = Tracking.trackName,
            network = Tracking.netWork,
            Tracking.campaign,
            Tracking.adgroup,
            Tracking.creative,
            locale = Device.LanguageName,
            timezone_offset = Math.Abs(Device.UtcOffset.Hours),
            ip_address = Tracking.ipAddress,
            country = Tracking.nameCountry,
            state = Tracking.namestate,
            city = Tracking.nameCity,
            device_name = Device.Name.Replace('"', '_'),
            language = Device.LanguageName,
            login_type = NotificationScript.lastPNID == -1 ? "default" : "push_notification",
            context_id = Tracking.contextIDPN,
        };
        Post("login_ulmo", body).WithoutToken().Send(success, fail);
    }
}
