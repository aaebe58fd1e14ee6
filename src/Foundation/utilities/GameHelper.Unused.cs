using System.Globalization;

namespace kwb.Utilities;

public static partial class GameHelper
{
    /// <summary>A new list of the same elements.</summary>
    public static List<T> Clone<T>(List<T> oldList) => [.. oldList];

    public static T GetEnumByIndex<T>(T e, int index)
        where T : struct, Enum => Enum.GetValues<T>()[index];

    public static int GetEnumIndex<T>(T e)
        where T : struct, Enum => Array.IndexOf(Enum.GetValues<T>(), e);

    public static T ParseEnum<T>(string value)
        where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    /// <summary>The two largest units: "01d 02h", "01h 00m" or "59m 59s".</summary>
    public static string ConvertTimeToStringFormat(TimeSpan t) =>
        t.TotalHours < 1 ? FormattableString.Invariant($"{t.Minutes:D2}m {t.Seconds:D2}s") : ToCoarseText(t);

    /// <summary>"01d 02h", or under a day "02h 05m".</summary>
    public static string ToCoarseText(TimeSpan t) =>
        t.Days < 1
            ? FormattableString.Invariant($"{t.Hours:D2}h {t.Minutes:D2}m")
            : FormattableString.Invariant($"{t.Days:D2}d {t.Hours:D2}h");

    /// <summary>Reads a date as file names write it: "2030-01-31 09_30_00".</summary>
    public static DateTime ConvertStringToDateTime(string s) =>
        DateTime.Parse(s.Replace('-', '/').Replace('_', ':'), CultureInfo.InvariantCulture);

    public static DateTime StartOfDay(DateTime date) => date.Date;

    public static string Truncate(string value, int maxChars) =>
        value.Length > maxChars ? value[..maxChars] + "..." : value;

    /// <summary>Halves go to the even neighbour.</summary>
    public static float Round(float value, int digits) => MathF.Round(value, digits);

    public static int CalculateTournamentScoreByResult(int result) =>
        result switch
        {
            0 => 30000,
            1 => 40000,
            _ => 0,
        };

    /// <summary>A result of 1 scores the more the sooner it comes; one of 0 only when it has held out to the last turn.</summary>
    public static int CalculateTournamentScoreByTurn(int result, int turn) =>
        (result, turn) switch
        {
            (1, 1) => 6000,
            (1, >= 2 and <= 11) => 6000 - 500 * turn,
            (0, 12) => 10000,
            _ => 0,
        };

    /// <summary>How much wider the window is than the portrait canvas.</summary>
    public static float GetRatio() => Viewport.Size.X / Viewport.Size.Y / (Viewport.Canvas.X / Viewport.Canvas.Y);

    public static void DeleteAllChilds(Node t) => t.DestroyChildren();

    public static void DeleteDestroyImmediateAllChilds(Node t) => t.DestroyChildren();

    public static void HideAllChilds(Node t) => t.Children.ToList().ForEach(child => child.Hide());

    public static List<Node> GetAllObjectsInScene() => [.. Scene.Roots.SelectMany(root => root.Subtree())];

    /// <summary>Sizes an image to a width, keeping its sprite's proportions.</summary>
    public static void SetSizeFollowWidth(Image img, float maxWidth)
    {
        if (img.Sprite is { } sprite)
            img.Node.Box().Size = sprite.Size * (maxWidth / sprite.Size.X);
    }

    public static void SetSizeFollowHeight(Image img, float maxHeight)
    {
        if (img.Sprite is { } sprite)
            img.Node.Box().Size = sprite.Size * (maxHeight / sprite.Size.Y);
    }

    /// <summary>The uniform scale at which a sprite just fits the screen.</summary>
    public static Vector2 GetSizeScaleOfSprite(Sprite sprite) =>
        new(MathF.Min(Viewport.Size.X / sprite.Size.X, Viewport.Size.Y / sprite.Size.Y));

    public static void StartDelayMethod(Component host, float time, Action? callback) =>
        Extensions.StartDelayMethod(host, time, callback);
}
