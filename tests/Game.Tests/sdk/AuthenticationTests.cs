/*
 * Checks guest login, token refresh and stored data against scripted server answers. A test sets
 * Answer first and then calls LogIn, which adds the outcome to results and runs a few frames so
 * that the exchange can finish. Account and the storage classes are shared statics, started by the
 * constructor through Ulmo.Initialize.
 */
namespace Duskmere.Game.Tests;

public sealed class AuthenticationTests : ScriptedServerTest
{
    private readonly List<UlmoResult<AuthToken>> results = [];

    public AuthenticationTests() => Ulmo.Initialize();

    private static AuthenticationBehaviour Account => AuthenticationBehaviour.Instance!;

    [Fact]
    public void AGuestLoginSendsTheDeviceAndStoresTheTokenEncrypted()
    {
        // Debug logging is on so that the search for secrets in the log covers the detailed lines
        // too.
        UlmoLog.SetDebug(true);
        Answer = _ => Token("secret-token", lifetime: 3600);
        LogIn();

        Assert.Equal(
            $$"""{"grantType":"authorization_code","idType":"GUEST","deviceType":"ANDROID","deviceId":"{{Device.Id}}","identifier":"","email":null}""",
            Requests.Single().BodyText
        );
        Assert.True(SharedPreferences.TryLoadData<UlmoData>("UlmoData", out var stored));
        Assert.Equal(("secret-token", IdType.Guest), (stored!.AuthInfo!.AccessToken, stored.LastAuthType));
        // The raw preference is read here, past the decryption that TryLoadData has just done.
        Assert.DoesNotContain("secret-token", Prefs.Player.GetString("UlmoData"));
        // The device's id is a guest's only secret.
        Assert.DoesNotContain(Logged, line => line.Contains(Device.Id) || line.Contains("secret-token"));
    }

    /// <summary>
    /// Only a connection that throws is tried again, three times in all; an HTTP answer of whatever
    /// status gets one try. A body that cannot be used is reported as 1001, while a status code
    /// inside the body is passed on.
    /// </summary>
    [Theory]
    [InlineData(200, "<html>", 1, 1001)]
    [InlineData(200, "{}", 1, 1001)]
    [InlineData(500, "[1]", 1, 1001)]
    [InlineData(401, """{"statusCode":401}""", 1, 401)]
    [InlineData(0, "", 3, 0)]
    public void EveryFailureIsReportedOnceAndFreesTheSlot(int status, string body, int tries, int reported)
    {
        Answer = _ => status == 0 ? throw new HttpRequestException("refused") : new HttpAnswer(status, body);
        LogIn();
        // The second login shows that the first failure freed the slot: it gets its own result and
        // as many tries, so a refused connection makes 2 x 3 = 6 requests.
        LogIn();

        Assert.Equal([reported, reported], results.Select(result => result.Error!.StatusCode));
        Assert.Equal(2 * tries, Requests.Count);
    }

    [Fact]
    public void AnOperationWaitsForADueRefreshAndALogoutEndsRefreshing()
    {
        Answer = _ => Token("old", lifetime: 600);
        LogIn();
        Answer = _ => Token("new", lifetime: 600);
        // A token with 600 seconds left is already due for refresh. The three requests are
        // therefore the login and the refresh, both without a bearer, and then the logout with the
        // new token.
        Account.Logout(null, null);
        // The new token would be due as well, so a refresh that outlived the logout would add a
        // fourth request in this time.
        RunFor(130);

        Assert.Equal([null, null, "Bearer new"], Requests.Select(request => request.Header("Authorization")));
        Assert.False(Ulmo.IsSessionActive);
    }

    /// <summary>
    /// Offline mode helps only when the network is gone. Online, a refused connection remains a
    /// failure even with the mode switched on.
    /// </summary>
    [Theory]
    [InlineData(false, true, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void OfflineModeAnswersOnlyWithoutANetwork(bool online, bool offlineMode, bool succeeds)
    {
        (Reachability.IsOnline, Ulmo.Settings.Core.OfflineMode) = (online, offlineMode);
        Answer = _ => throw new HttpRequestException("refused");
        LogIn();

        Assert.Equal(succeeds, results.Single().IsSuccess);
    }

    [Theory]
    [InlineData("""{"UserId":"plain"}""", "plain")]
    [InlineData("not a record", "")]
    public void AStoredRecordThatDoesNotDecryptIsReadAsJsonOrStartedAfresh(string stored, string userId)
    {
        Prefs.Player.SetString("UlmoData", stored);
        Assert.Equal(userId, UlmoDataStorage.UserId);
    }

    [Fact]
    public void SecurePreferencesNeverFallBackToPlainTextNorTouchOtherKeys()
    {
        Prefs.Machine.SetString("gamedata.json", "battle");
        // Copied into a list, because the comparison needs the keys as they were before the
        // writes.
        var before = Prefs.Machine.Keys.ToList();

        // With an unusable IV the value is not stored at all, so the keys stay the same.
        new DefaultSecurePrefsHandler(new StorageSettings { PrefsIV = "too short" }).SetString("name", "value");
        Assert.Equal(before, Prefs.Machine.Keys);

        SecurePrefs.SetFloat("share", 0.5f);
        Assert.Equal(0.5f, SecurePrefs.GetFloat("share", 0));
        // The entry is found as the one key that was not there before, and its content is replaced
        // by something that does not decrypt. Reading it must give the default instead of
        // throwing.
        Prefs.Machine.SetString(Prefs.Machine.Keys.Except(before).Single(), "AAAA");
        Assert.Equal("default", SecurePrefs.GetString("share", "default"));

        SecurePrefs.DeleteAll();
        Assert.Equal(before, Prefs.Machine.Keys);
    }

    /// <summary>
    /// The expiry is a point in time, counted from the clock at the moment the answer is made, so
    /// lifetime is in seconds from the request.
    /// </summary>
    private static HttpAnswer Token(string token, int lifetime) =>
        new(
            200,
            $$"""{"accessToken":"{{token}}","refreshToken":"r","expiresAtSec":{{Clock.UnixSeconds + lifetime}}}"""
        );

    private void LogIn()
    {
        UlmoAuthentication.GetOAuthToken(IdType.Guest, "", null, results.Add);
        RunFrames(5);
    }
}
