/*
 * Gathers lookups by number, file helpers, packaged version reading and searches through node
 * trees. CreateFile relies on CreateDir, and GetApplicationInfo adds a platform name to what
 * GetVersionInfo reads. The two version methods report failure by returning false rather than by
 * throwing on malformed text.
 */
using System.Security.Cryptography;

namespace kwb.Utilities;

public static partial class GameUtilities
{
    private const int FileBufferBytes = 2048;

    public static int RarityPointRatio(int rare) =>
        rare switch
        {
            1 => 20,
            2 => 30,
            3 => 45,
            4 => 60,
            _ => 0,
        };

    public static string TypeWarrior(int number) =>
        number switch
        {
            1 or 4 or 7 => "Attack",
            2 or 6 or 8 => "Tank",
            3 or 5 or 9 => "Support",
            _ => "",
        };

    /// <summary>
    /// A missing name is replaced by the ends of the address: "0123456789" gives
    /// "user_0123...6789". The address must then have at least four characters, or the slices
    /// throw.
    /// </summary>
    public static string GetPlayerName(string? name, string address) =>
        string.IsNullOrEmpty(name) ? $"user_{address[..4]}...{address[^4..]}" : name;

    public static void CreateDir(string dir) => Directory.CreateDirectory(dir);

    public static FileStream CreateFile(string filePath)
    {
        // File.Create does not make missing folders, so they are made first. The full path is
        // taken because a bare file name has no directory part. An existing file is overwritten,
        // and the caller must dispose the stream.
        CreateDir(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
        return File.Create(filePath, FileBufferBytes);
    }

    /// <summary>
    /// Gives 32 lowercase hex digits. The whole file is read into memory first.
    /// </summary>
    public static string CalculateMD5(string filePath) =>
        Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(filePath)));

    /// <summary>Reads the packaged "server|data" pair of versions; false when there is none.</summary>
    public static bool GetVersionInfo(out int serverVersion, out int dataVersion)
    {
        // A missing file becomes an empty text, which still splits into one element, so index 0
        // exists.
        string[] versions = (Content.ReadText("config/version_info.txt") ?? "").Split('|');
        // The single & runs both parses, so both out values are set even when the first fails. The
        // text "7" gives 7 and 0, and returns false.
        return int.TryParse(versions[0], out serverVersion)
            & int.TryParse(versions.ElementAtOrDefault(1), out dataVersion);
    }

    public static bool GetApplicationInfo(out int serverVersion, out int dataVersion, out string platform)
    {
        // A system that is neither a browser nor iOS is reported as android, desktops included.
        platform =
            OperatingSystem.IsBrowser() ? "web"
            : OperatingSystem.IsIOS() ? "ios"
            : "android";
        return GetVersionInfo(out serverVersion, out dataVersion);
    }

    /// <summary>The first node of that name at or below <paramref name="obj"/>, hidden ones included.</summary>
    public static Node? GetNodeByName(Node obj, string name) => obj.Subtree().FirstOrDefault(node => node.Name == name);

    /// <summary>
    /// Searches hidden nodes too, and gives null when no component of that type sits on a node of
    /// that name.
    /// </summary>
    public static T? GetComponentByName<T>(Node obj, string name)
        where T : Component =>
        obj.GetAllInChildren<T>(includeInactive: true).Find(component => component.Node.Name == name);

    /// <summary>The node's scale with its "x" or "y" replaced. Nodes are flat, so "z" changes nothing.</summary>
    public static Vector2 SetVector3Scale(string type, Node tr, float scale) =>
        type switch
        {
            "x" => tr.LocalScale.WithX(scale),
            "y" => tr.LocalScale.WithY(scale),
            "z" => tr.LocalScale,
            _ => Vector2.One,
        };

    /// <summary>
    /// Particles on nodes named in the exceptions get minOrder instead of order.
    /// </summary>
    public static void SetParticleOrder(Node vfx, int order, IReadOnlyCollection<string> except, int minOrder)
    {
        foreach (var particles in vfx.GetAllInChildren<Particles>())
            particles.Order = except.Contains(particles.Node.Name) ? minOrder : order;
    }

    public static void StartDelayMethodRealTime(Component host, float time, Action callback) =>
        Extensions.StartDelayMethodRealTime(host, time, callback);
}
