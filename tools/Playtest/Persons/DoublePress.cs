using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>
/// Presses a control, and once more. The second press may repeat the first, but not undo it, nor buy anything else. Before
/// anybody can have read what the first has brought, it must not choose or close anything else either.
/// </summary>
/// <param name="device">"mouse", "enter" for the key alone, "tab" for the key on a ring that it has led, or "pad".</param>
/// <param name="gap">Seconds from when the first press goes down until the second does.</param>
internal sealed class DoublePress(PlaytestGame game, Sight sight, string device, float gap)
{
    /// <summary>Seconds for which the player looks on before and afterwards.</summary>
    private const float Rest = 0.7f;
    private const int HoldFrames = 4,
        AfterFrames = 2;

    /// <summary>Seconds after which he may have read what lies there, and mean it.</summary>
    private const float ReadingTime = 0.3f;

    /// <summary>The most words on a button. A card has more.</summary>
    private const int LongestCaption = 3;

    private readonly Key submit = device == "pad" ? Key.PadSouth : Key.Enter;

    private string How => $" ({device}, {gap} s)";

    /// <summary>Null if the second press has done no harm.</summary>
    public string? FaultOn(Selectable? control)
    {
        if (control is not null)
            GoTo(control);
        game.RunFor(Rest);
        // Before the town there is nothing to spend.
        bool hasSave = Scene.Name == BattleScene.Name;
        var before = hasSave ? Saved() : [];
        var first = Press();
        if (first is not { } meant)
            return null;
        game.RunFrames(Maths.Round(gap / EngineTest.FrameTime) - HoldFrames - AfterFrames);
        var once = hasSave ? Saved() : [];
        var held = hasSave ? BlindPresses.HeldIn(game) : null;
        var second = Press();
        game.RunFor(Rest);
        if (second is not { } other)
            return null;
        bool isRepeated = other.Repeats(meant);
        string spent = held is null ? "" : BlindPresses.HeldIn(game).SpentSince(held);
        if (spent != "" && !(isRepeated && gap > ReadingTime))
            return $"a second press on {meant} goes to {other} and takes {spent}{How}";
        if (hasSave && PutBack(before, once, Saved()) is [_, ..] undone)
            return $"a second press on {meant} goes to {other} and undoes {string.Join(", ", undone)}{How}";
        return isRepeated || gap > ReadingTime ? null : $"a second press on {meant} goes to {other}{How}";
    }

    /// <summary>What the first press has changed in the save, and the second has changed back.</summary>
    private static List<string> PutBack(
        Dictionary<string, string> before,
        Dictionary<string, string> once,
        Dictionary<string, string> twice
    ) =>
        [
            .. from name in before.Keys.Union(once.Keys)
            let was = before.GetValueOrDefault(name)
            where once.GetValueOrDefault(name) != was && twice.GetValueOrDefault(name) == was
            select name,
        ];

    private Dictionary<string, string> Saved() =>
        JObject
            .Parse(JsonConvert.SerializeObject(game.Server.ReadPlayer(), WireJson.Settings))
            .Descendants()
            .OfType<JValue>()
            .ToDictionary(value => value.Path, value => $"{value}");

    private void GoTo(Selectable control)
    {
        if (device == "mouse")
        {
            Input.FeedPointer(Reach.PointOn(control) ?? default, down: false);
            return;
        }
        game.PushKey(device == "pad" ? Key.PadDown : Key.Tab);
        control.Select();
    }

    /// <returns>What has acted, if anything, with the words that it had.</returns>
    private Acted? Press()
    {
        sight.Look();
        var acted = Ears.During(() =>
        {
            Feed(down: true);
            game.RunFrames(HoldFrames);
            Feed(down: false);
            game.RunFrames(AfterFrames);
        });
        return acted is null ? null : new Acted(acted, acted.Node.Path, sight.WordsOn(acted));
    }

    private void Feed(bool down)
    {
        if (device == "mouse")
            Input.FeedPointer(Input.Pointer, down);
        else
            Input.Feed(Input.Latest with { Keys = down ? submit : Key.None });
    }

    private readonly record struct Acted(Selectable Control, string Path, string Words)
    {
        /// <summary>A switch or a tab still begins with the same word once it has changed; a card has a whole name.</summary>
        public bool Repeats(Acted first)
        {
            if (Control != first.Control)
                return false;
            var (now, then) = (Names(Words), Names(first.Words));
            int count = Math.Min(now.Count, then.Count);
            int named = count > LongestCaption ? LongestCaption : Math.Min(count, 1);
            return now.Take(named).SequenceEqual(then.Take(named));
        }

        public override string ToString() => Words == "" ? Path : $"{Path} \"{Words}\"";

        private static List<string> Names(string words) => [.. words.Split(' ').Where(word => word.Any(char.IsLetter))];
    }
}
