/*
 * Starts the server from the command line and blocks until it shuts down; bad arguments and the
 * failures caught below end as one line on the error stream and exit code 1.
 */
using System.Net.Sockets;
using Duskmere.Server;

if (args.Contains("--help"))
{
    Console.WriteLine(CommandLine.Help);
    return 0;
}
if (!CommandLine.TryParse(args, out var options, out string mistake))
    return Refuse($"{mistake} Try --help.");

try
{
    using var server = GameServer.Start(options);
    // Prints server.Url, not options.Url, because port 0 there takes any free port.
    Console.WriteLine($"Duskmere's server is listening on {server.Url}");
    server.WaitForShutdown();
    return 0;
}
catch (Exception problem) when (problem is UnusableDataException or IOException)
{
    return Refuse(problem.Message);
}
catch (Exception problem) when (problem is SocketException or InvalidOperationException)
{
    return Refuse($"The server cannot listen on {options.Url}: {problem.Message}");
}

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 1;
}
