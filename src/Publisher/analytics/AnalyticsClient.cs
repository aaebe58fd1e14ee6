/*
 * Posts event texts over HTTP and keeps a short queue of those that failed. SendEvent starts at
 * attempt 0; Upload chooses what goes out, SignedRequest builds the call, and OnUploaded clears
 * the delivered texts, schedules another Upload or parks the text. The queue lives in memory only,
 * and parked texts wait there until a later event is sent.
 */
namespace UlmoSDK.Analytics;

/// <summary>Uploads event texts as signed batches, trying each a few times before it is parked.</summary>
public sealed class AnalyticsClient : MonoSingleton<AnalyticsClient>
{
    private const string AEHttpMethod = "POST";
    private const string AEContentType = "application/json; charset=utf-8";
    private const string Algorithm = "HALVO1-HMAC-SHA256";
    private const int MaxRetryCount = 5;

    // Milliseconds of game time.
    private const int DefaultWaitInterval = 50;
    private const int MaxWaitInterval = 2000;

    private readonly PendingEvent pending = new();

    public void SendEvent(string body) => Upload(body, attempt: 0);

    private static HttpCall SignedRequest(string batch, Action<HttpCall> completed)
    {
        var settings = Ulmo.Settings.Analytics;
        var date = RequestSigning.TimeText(Clock.UtcNow);
        // The signature covers the date and the batch, so the same two values must go into the
        // header and the body. A second reading of the clock or a reformatted batch would no
        // longer match it.
        var authorization = RequestSigning.Authorization(
            Algorithm,
            (AEHttpMethod, settings.EventPath, date, batch),
            [("content-type", AEContentType), ("host", settings.EventEndPoint), ("x-halvo-date", date)],
            settings.SigningPrefix + settings.AnalyticsSecretKey,
            [date[..8], settings.AppName, Ulmo.CurrentEnv == UlmoEnv.Production ? "prod" : "qa", "halvo1_request"],
            settings.AnalyticsAccessKey
        );

        var url = UlmoUtility.AddressOf(settings.EventEndPoint) + settings.EventPath;
        UlmoLog.Log($"[ULMO] SendEvent: {url} with {batch.Length} letters");
        return new HttpCall(HttpMethod.Parse(AEHttpMethod), url, completed) { BodyText = batch }
            .SetHeader("Content-Type", AEContentType)
            .SetHeader("X-Halvo-Date", date)
            .SetHeader("Authorization", authorization);
    }

    private void Upload(string body, int attempt)
    {
        // With an empty queue the text goes alone and is not queued. Otherwise it joins at the end
        // and the whole queue goes, at most five texts.
        string[] batch = [body];
        if (pending.IsPending)
        {
            pending.PutPending(body);
            batch = pending.ToArray();
        }
        SignedRequest($"[{string.Join(',', batch)}]", call => OnUploaded(call, body, batch, attempt)).Send();
    }

    private void OnUploaded(HttpCall call, string body, string[] batch, int attempt)
    {
        if (call.Answer is { IsSuccess: true } answer)
        {
            UlmoLog.Log("[ULMO] SendEvent success: " + answer.Text);
            // Takes out only what this batch held; texts parked while the call was under way stay.
            pending.Remove(batch);
            return;
        }
        UlmoLog.Log("[ULMO] SendEvent failed: " + (call.Answer is { } refusal ? $"HTTP {refusal.Status}" : call.Error));
        // Attempts 0 to 3 are followed by waits of 50, 100, 200 and 400 ms. When attempt 4, the
        // fifth try, fails, the text is parked.
        if (attempt + 1 < MaxRetryCount)
            Alarm.After(
                Math.Min(DefaultWaitInterval << attempt, MaxWaitInterval) / 1000f,
                () => Upload(body, attempt + 1),
                owner: this
            );
        else
            pending.PutPending(body);
    }
}
