namespace Duskmere.Server;

/// <summary>One request, as an endpoint sees it.</summary>
internal class Call(World world, HttpRequest request, string body, IReadOnlyDictionary<string, string> segments)
{
    public World World => world;
    public GameTables Tables => world.Tables;
    public Economy Economy => world.Tables.Economy;
    public HttpRequest Request => request;
    public string Body => body;

    /// <summary>Unix seconds, the same throughout the request.</summary>
    public long Now { get; } = world.Time.GetUtcNow().ToUnixTimeSeconds();

    public Period Today => Period.Day(Now);
    public Period ThisWeek => Period.Week(Now);

    public string Header(string name) => request.Headers[name].ToString();

    /// <summary>What stood in the path for {<paramref name="name"/>}.</summary>
    public string Segment(string name) => segments[name];

    public int NumberSegment(string name) =>
        int.TryParse(Segment(name), out int number) ? number : throw Refusal.Invalid($"The {name} is not a number.");

    /// <summary>The same request, made by a known player.</summary>
    public PlayerCall For(Player player, string token)
    {
        var call = new PlayerCall(world, request, body, segments, player, token);
        call.Begin();
        return call;
    }
}
