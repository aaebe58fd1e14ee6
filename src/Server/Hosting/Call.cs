namespace Duskmere.Server;

/// <summary>One request, as an endpoint sees it.</summary>
internal class Call(World world, HttpRequest request, string body, IReadOnlyDictionary<string, string> segments)
{
    public World World => world;
    public GameTables Tables => world.Tables;
    public Economy Economy => world.Tables.Economy;
    public HttpRequest Request => request;
    public string Body => body;
    public string SessionToken => Header("x-access-token");

    /// <summary>Unix seconds, the same throughout the request.</summary>
    public long Now { get; } = world.Time.GetUtcNow().ToUnixTimeSeconds();

    public Period Today => Period.Day(Now);
    public Period ThisWeek => Period.Week(Now);

    public string Header(string name) => request.Headers[name].ToString();

    /// <summary>What stood in the path for {<paramref name="name"/>}.</summary>
    public string Segment(string name) => segments[name];

    public int NumberSegment(string name) =>
        int.TryParse(Segment(name), out int number) ? number : throw Refusal.Invalid($"The {name} is not a number.");

    /// <summary>The body as a record; refuses the request if it is not one.</summary>
    public object Read(Type type)
    {
        try
        {
            return JsonConvert.DeserializeObject(body, type, WireJson.Settings)
                ?? throw Refusal.Invalid("The request needs a body.");
        }
        catch (Exception problem)
            when (problem is JsonException or OverflowException or InvalidCastException or ArgumentException)
        {
            // The reader's own message quotes the body, which may hold a token.
            throw Refusal.Invalid("The body is not the JSON that this request takes.");
        }
    }

    /// <summary>The same request, made by a known player.</summary>
    public PlayerCall For(Player player, string token)
    {
        var call = new PlayerCall(world, request, body, segments, player, token);
        call.Begin();
        return call;
    }
}
