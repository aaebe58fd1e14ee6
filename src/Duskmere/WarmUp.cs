using System.Runtime;
using System.Runtime.CompilerServices;
using Duskmere.Engine;
using Duskmere.Engine.Desktop;
using kwb;
using kwb.Data;
using kwb.TitleScreen;

namespace Duskmere;

/// <summary>
/// Lets idle cores do, while the window opens and the boot waits, what the first frames would otherwise stop for. Nothing
/// depends on it: a job that fails here fails again where the game needs it.
/// </summary>
internal static class WarmUp
{
    /// <summary>The runtime notes which code a run needs, and at the next start prepares it ahead of its use.</summary>
    public static void Code(string dataFolder)
    {
        ProfileOptimization.SetProfileRoot(dataFolder);
        ProfileOptimization.StartProfile("start.profile");
    }

    public static void Pictures(string icon) =>
        Task.Run(() => Rasteriser.WarmUp(Art.Get(icon), Font.Display.GlyphOf('A')));

    /// <summary>For the scene after the boot, which spends its time waiting.</summary>
    public static void FirstTown(Uri server)
    {
        // For this answer the server hashes every table.
        Task.Run(() => Http.WarmUp(new Uri(server, $"api/v1/game_md5/{AppInfo.Version}")));
        Task.Run(WireJson.LearnRecords);
        Task.Run(() =>
        {
            RuntimeHelpers.RunClassConstructor(typeof(LobbySetUps).TypeHandle);
            RuntimeHelpers.RunClassConstructor(typeof(RunShares).TypeHandle);
            return SoundData.Packaged;
        });
    }
}
