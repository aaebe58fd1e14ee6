using Duskmere.Server;

// The server alone: dotnet run --project src/Server -- [--urls URL] [--data FOLDER] [--content FOLDER]
var arguments = new ConfigurationBuilder().AddCommandLine(args).Build();
string appData = Environment.GetFolderPath(
    Environment.SpecialFolder.LocalApplicationData,
    Environment.SpecialFolderOption.Create
);

try
{
    using var server = GameServer.Start(
        new ServerOptions
        {
            Url = arguments["urls"] ?? "http://127.0.0.1:7350",
            DataFolder = arguments["data"] ?? Path.Combine(appData, "DuskmereServer"),
            ContentFolder = arguments["content"],
            StopsOnSignal = true,
        }
    );
    Console.WriteLine($"Duskmere's server is listening on {server.Url}");
    server.WaitForShutdown();
    return 0;
}
catch (Exception problem) when (problem is UnusableDataException or IOException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
