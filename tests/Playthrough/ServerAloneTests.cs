/*
 * Runs the server program by itself, first with options that it must refuse and then behind a
 * pretended proxy. Each case has its own data folder.
 */
namespace Duskmere.Playthrough;

public sealed class ServerAloneTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("duskmere-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("--urls", "https://127.0.0.1:7350", "TLS proxy")]
    [InlineData("--urls", "127.0.0.1:lots", "such as")]
    [InlineData("--urls", "http://localhost:0", "cannot listen")]
    [InlineData("--urls", "http://203.0.113.1:7350", "cannot listen")]
    [InlineData("--public-url", "http://town.example", "https")]
    [InlineData("--public-url", "https://town.example/duskmere", "path")]
    [InlineData("--content", "nowhere", "nowhere")]
    public void ABadOptionGetsOneLine(string option, string value, string hint)
    {
        using var server = Launched.Ours("Server", ["--data", folder, option, value]);
        // A server that accepts the option would run on, so the limit is one minute instead of the
        // usual fifteen.
        var (code, _, errors) = server.Finish(withinSeconds: 60);
        Assert.Contains(hint, Assert.Single(errors.Trim().Split('\n')));
        Assert.Equal(1, code);
    }

    [Fact]
    public async Task BehindAProxyTheGateNamesThePublicAddress()
    {
        // Port 0 lets the system choose a free one. The public address is given with a slash at
        // its end, and must be reported without it.
        using var server = Launched.Ours(
            "Server",
            ["--data", folder, "--urls", "http://127.0.0.1:0", "--public-url", "https://town.example/"]
        );
        // The first line ends with the address, the only place to learn the chosen port; reading
        // it also waits for the server.
        string address = (await server.Output.ReadLineAsync())!.Split(' ')[^1];
        using var client = new HttpClient();
        Assert.Contains(
            "\"server_url\":\"https://town.example\"",
            await client.GetStringAsync(address + "/api/v1/game_version/1.0")
        );
    }
}
