using System.Globalization;

namespace kwb;

/// <summary>Reads the time, in UTC, from the "date" header of a web answer.</summary>
public sealed class TimeManager : SingletonMono<TimeManager>
{
    /// <summary>The second is asked when the first refuses. Both are the game's own server unless set.</summary>
    public string firstSite = $"{AppInfo.Server}time";
    public string secondSite = $"{AppInfo.Server}time";

    public DateTime currentTime { get; private set; }

    /// <summary>Whether a time was ever read.</summary>
    public bool check { get; private set; }

    public void UpdateTime() => Run(GetTime(null));

    public IEnumerator<Wait> GetTime(Action<bool>? callBack)
    {
        var call = Ask(firstSite);
        yield return Wait.Until(() => call.IsDone);
        if (call.Answer is { IsSuccess: false })
        {
            call = Ask(secondSite);
            yield return Wait.Until(() => call.IsDone);
        }

        if (call.Answer is { IsSuccess: true } answer)
        {
            yield return Wait.RealSeconds(0.1f);
            const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
            if (DateTime.TryParseExact(answer.Date, "R", CultureInfo.InvariantCulture, utc, out var time))
                (currentTime, check) = (time, true);
        }
        callBack?.Invoke(check);
    }

    protected override void OnCreate() => UpdateTime();

    private static HttpCall Ask(string site)
    {
        var call = new HttpCall(HttpMethod.Get, site, static _ => { });
        call.Send();
        return call;
    }
}
