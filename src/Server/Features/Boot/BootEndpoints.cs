/*
 * Answers a client's calls up to the moment it holds a session token. The version check and the
 * file list both report whether the version in the path may play, and the list adds the names and
 * MD5 sums by which the files are then fetched. Login turns an access token into an account,
 * replaces its sessions, and loads the player or has NewPlayer build one. It saves the player only
 * at the end, so NewPlayer leaves the saving to it.
 */
namespace Duskmere.Server;

/// <summary>What the game asks for before it has a session: the version gate, the login and the data files.</summary>
internal static class BootEndpoints
{
    private const int SlotsPerKind = 3;

    private sealed record LoginRequest(string? ulmoToken, string? version);

    /// <summary>
    /// A configured PublicUrl wins; without one, the host that the caller used is handed back to
    /// it, port included.
    /// </summary>
    [Get("game_version/{version}")]
    private static GConfigDataResponse Gate(Call call) =>
        new()
        {
            configData = new()
            {
                client_id = call.Tables.Settings.ClientId,
                is_valid = IsCurrent(call),
                server_env = "production",
                server_version = Release.Version,
                server_id = call.World.ServerId,
                server_url = call.World.PublicUrl ?? AddressBy($"{call.Request.Host}"),
            },
        };

    /// <summary>
    /// The version in the path decides only is_valid. The list itself is the same for any version
    /// that parses.
    /// </summary>
    [Get("game_md5/{version}")]
    private static GameVersionDataResponse ListFiles(Call call) =>
        new()
        {
            data = new()
            {
                client_id = call.Tables.Settings.ClientId,
                is_valid = IsCurrent(call),
                configDatas =
                [
                    .. call.Tables.Files.Select(file => new ConfigData
                    {
                        name = file.Name,
                        version = file.Version,
                        md5 = file.Md5,
                    }),
                ],
            },
        };

    /// <summary>Serves the current file, whichever version is asked for.</summary>
    [Get("game_config/{name}/{version}")]
    private static string File(Call call) =>
        call.Tables.FindFile(call.Segment("name"))?.Answer ?? throw Refusal.Unknown("data file");

    /// <summary>Opens a session and ends the player's earlier ones.</summary>
    [Post("login_ulmo")]
    private static LoginDataResponse Login(Call call, LoginRequest request)
    {
        var world = call.World;
        int account = world.Tokens.AccountOf(TokenKind.Access, request.ulmoToken, call.Now);
        // Must come before Issue, or the new token would be among those that expire.
        world.Tokens.ExpireAll(TokenKind.Session, account, call.Now);
        string token = world.Tokens.Issue(TokenKind.Session, account, call.Now, call.Tables.Settings.SessionSeconds);

        var player = world.Players.Find(account) ?? NewPlayer(call, account, request.version);
        player.LoginCount++;
        player.LastLogin = call.Now;
        player.AdsSinceLogin.Clear();
        foreach (var item in player.Inventory.Items.Where(item => !call.Tables.HasItem(item.ItemId)))
            world.Warn(
                $"[Server] Player {account} owns item {item.ItemId}, which no table has. It is kept, but not shown."
            );
        // Built before the save, so a change made to the player on the way is stored too. If
        // building it throws, the save is not reached.
        var answer = call.For(player, token).ProfileAnswer();
        world.Players.Save(player);
        return answer;
    }

    private static Player NewPlayer(Call call, int account, string? version)
    {
        // A version that does not parse is stored as "" and does not stop the login: "1.2" is
        // kept, while "1" has too few parts.
        var player = new Player
        {
            Account = account,
            RegisteredAt = call.Now,
            FirstVersion = ParseVersion(version)?.ToString() ?? "",
        };
        // Energy has been growing since time 0, so it starts full.
        call.For(player, token: "").Grant(call.Economy.Start);

        var inventory = player.Inventory;
        foreach (
            var kind in call.Economy.StartBuildings.Select(call.Tables.Building).GroupBy(building => building.Type)
        )
        {
            var firstSlot =
                kind.Key == EquipmentType.Addon_tower ? EquipmentEquipSlot.Tower1 : EquipmentEquipSlot.Dojo1;
            // The array makes Add run for the whole group. Left lazy, Take would end the query
            // early, and a fourth building would miss the inventory instead of only going without
            // a slot.
            string[] ids = [.. kind.Select(building => inventory.Add(building.Id, building.Rarity).Id)];
            foreach (var (place, id) in ids.Take(SlotsPerKind).Index())
                inventory.Slots[firstSlot + place] = id;
        }
        // Runs once the start goods and slots are in place, but before Login counts the login and
        // saves.
        call.World.PlayerCreated?.Invoke(player);
        return player;
    }

    /// <summary>Games speak plain http on this machine alone, so who calls by any other name comes through a TLS proxy.</summary>
    private static string AddressBy(string host) =>
        Uri.TryCreate($"http://{host}", UriKind.Absolute, out var plain) && plain.IsLoopback
            ? $"http://{host}"
            : $"https://{host}";

    private static bool IsCurrent(Call call) =>
        Release.PlaysWith(ParseVersion(call.Segment("version")) ?? throw Refusal.Invalid("That is not a version."));

    private static Version? ParseVersion(string? text) => Version.TryParse(text, out var version) ? version : null;
}
