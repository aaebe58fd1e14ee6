namespace Duskmere.Playtest;

/// <summary>Stands between the game and its server, and drops, delays, repeats and garbles what passes.</summary>
internal sealed class BadNetwork
{
    /// <summary>The share of the requests that meet a fault, and of the journeys that are slow.</summary>
    private const float FaultRate = 0.15f,
        LagRate = 0.15f;

    /// <summary>The answers after which the player can only quit: the share of the starts, and of the game's requests.</summary>
    private const float OutdatedRate = 0.06f,
        SessionOverRate = 0.0007f;

    /// <summary>An outage, in which every request is dropped, lasts up to this many requests.</summary>
    private const int LongestOutage = 12;

    private enum Fault
    {
        None,
        DropRequest,
        DropAnswer,
        GarbleRequest,
        GarbleAnswer,
        Repeat,
        Overload,
        Outage,
        DiskFull,
    }

    private readonly Ledger ledger;
    private readonly Journal journal;
    private readonly Random random;
    private readonly bool isFaulty;
    private readonly Dictionary<HttpCall, int> servedAt = [];

    /// <summary>The request whose answer was spoilt last. If the game sends it again by itself, that is a repeat.</summary>
    private HttpCall? unanswered;
    private HttpCall? resend;
    private bool hasJustFailed;
    private bool isSessionOver;
    private int outage;
    private int journeys;

    /// <param name="isFaulty">Otherwise it only lets the ledger listen.</param>
    public BadNetwork(Ledger ledger, Journal journal, Random random, bool isFaulty)
    {
        (this.ledger, this.journal, this.random, this.isFaulty) = (ledger, journal, random, isFaulty);
        Http.Intercept = Carry;
        Http.Lag = NextLag;
        Http.Ended += call =>
        {
            journeys -= 2;
            if (servedAt.Remove(call, out var version) && version != ledger.Version)
                ledger.NoteMissedAnswer();
            hasJustFailed = call == unanswered;
            Loop.Post(() => hasJustFailed = false);
        };
    }

    /// <summary>Raised once the server has taken a request, before the game knows.</summary>
    public event Action<HttpCall>? Served;

    public bool HasRefusedVersion { get; private set; }

    public bool IsIdle => journeys == 0 && Background.InFlight == 0 && Reachability.IsOnline;

    /// <summary>Now and then pulls the plug for some seconds.</summary>
    public void MaybeGoOffline()
    {
        if (!isFaulty || !Reachability.IsOnline || random.Next(12) > 0)
            return;
        journal.Write(Entry.Fault, "Offline");
        Reachability.IsOnline = false;
        var backAt = Clock.RealTime + 20 * random.NextSingle();
        Loop.Post(ComeBackIfDue);

        void ComeBackIfDue()
        {
            if (Clock.RealTime < backAt)
                Loop.Post(ComeBackIfDue);
            else
            {
                Reachability.IsOnline = true;
                ledger.NoteMissedAnswer();
            }
        }
    }

    private float NextLag(HttpCall call)
    {
        journeys++;
        if (hasJustFailed && call != unanswered && call.Url == unanswered!.Url && call.BodyText == unanswered.BodyText)
            resend = call;
        // Mostly a second or two, now and then longer than the wait screen stays up.
        return isFaulty && random.NextSingle() < LagRate ? 0.2f + 14 * MathF.Pow(random.NextSingle(), 6) : 0;
    }

    private HttpAnswer Carry(HttpCall call)
    {
        if (isFaulty && LastWord(call) is { } lastWord)
            return lastWord;
        var fault = NextFault();
        if (fault != Fault.None)
        {
            journal.Write(Entry.Fault, $"{fault} {new Uri(call.Url).AbsolutePath}");
            ledger.NoteMissedAnswer();
        }
        if (fault == Fault.Outage)
            outage = random.Next(LongestOutage);
        if (fault is Fault.DropRequest or Fault.Outage)
            throw new HttpRequestException("The request was dropped.");
        if (fault == Fault.Overload)
            return new HttpAnswer(503, "<html>Service unavailable</html>");
        if (fault == Fault.DiskFull)
            return new HttpAnswer(507, """{"errorCode":507}""");
        if (fault == Fault.GarbleRequest && call.Body.Length > 2)
            return ServeGarbled(call);

        var answer = ledger.Serve(call, isRepeat: call == resend);
        if (call.Url.Contains("/api/"))
            servedAt[call] = ledger.Version;
        Served?.Invoke(call);
        if (fault == Fault.Repeat)
            return ledger.Serve(call, isRepeat: true);
        if (fault is not (Fault.DropAnswer or Fault.GarbleAnswer))
            return answer;

        if (answer.IsSuccess && call.Method != HttpMethod.Get && call.Url.Contains("/api/"))
            unanswered = call;
        return fault == Fault.GarbleAnswer
            ? new HttpAnswer(answer.Status, Garbled(answer.Body))
            : throw new TimeoutException();
    }

    /// <summary>Now and then the server turns the version away, or ends the login.</summary>
    private HttpAnswer? LastWord(HttpCall call)
    {
        var path = new Uri(call.Url).AbsolutePath;
        if (path.Contains("/game_version/") && random.NextSingle() < OutdatedRate)
        {
            journal.Write(Entry.Fault, $"Outdated {path}");
            HasRefusedVersion = true;
            return new HttpAnswer(
                200,
                WireJson.Write(new GConfigDataResponse { configData = WireJson.Blank<GConfigData>() })
            );
        }
        if (call.Header("x-access-token") is [_, ..] && (isSessionOver |= random.NextSingle() < SessionOverRate))
        {
            journal.Write(Entry.Fault, $"SessionOver {path}");
            return new HttpAnswer(401, $$"""{"errorCode":{{ErrorCodes.ForceQuit}}}""");
        }
        return null;
    }

    private Fault NextFault() =>
        outage-- > 0 ? Fault.DropRequest
        : isFaulty && random.NextSingle() < FaultRate ? (Fault)random.Next(1, Enum.GetValues<Fault>().Length)
        : Fault.None;

    private HttpAnswer ServeGarbled(HttpCall call)
    {
        var body = call.Body;
        call.Body = Garbled(body);
        try
        {
            return ledger.Serve(call, isRepeat: false);
        }
        finally
        {
            call.Body = body;
        }
    }

    /// <summary>Damage that can be told from the real thing. One digit turned into another is for the transport's checksums.</summary>
    private byte[] Garbled(byte[] body)
    {
        var noise = new byte[random.Next(1, 200)];
        random.NextBytes(noise);
        return random.Next(8) switch
        {
            0 => [],
            1 => [.. "null"u8],
            2 => [.. "{}"u8],
            3 => [.. """{"data":null}"""u8],
            4 => [.. "<html>Please log in to this network.</html>"u8],
            5 => noise,
            6 => body[random.Next(body.Length)..][Math.Min(1, body.Length)..],
            _ => body[..random.Next(body.Length)],
        };
    }
}
