namespace Duskmere.Playtest;

/// <summary>
/// Makes for the control that has been tapped least in the whole run, by the ways that earlier taps have shown. That leads
/// through every door of the lobby in turn, and to the screens behind the screens.
/// </summary>
internal sealed class Tourist
{
    /// <summary>How many taps it plans ahead.</summary>
    private const int Foresight = 5;

    /// <summary>The rows of a list count as so many different controls, by what they show.</summary>
    private const int KindsOfRow = 3;

    /// <summary>Canvas units of one pull at a list, and the most pulls for one control.</summary>
    private const int PullLength = 500,
        MostPulls = 10;

    private readonly DrivenGame game;
    private readonly Journal journal;
    private readonly Random random;
    private readonly Dictionary<string, int> taps = [];

    /// <summary>What was in reach after the latest tap on each control.</summary>
    private readonly Dictionary<string, string[]> ways = [];

    public Tourist(DrivenGame game, Journal journal, Random random)
    {
        (this.game, this.journal, this.random) = (game, journal, random);
        foreach (var way in journal.All(Entry.Way))
            Learn(way.Split(' '));
    }

    /// <summary>False when nothing can be tapped.</summary>
    public bool TryStep()
    {
        Dictionary<(string, int), float> known = [];
        var control = InReach().MinBy(node => Staleness(KeyOf(node), Foresight, known) + random.NextSingle() / 20);
        if (control is null)
            return false;
        var key = KeyOf(control);
        Input.Feed(Input.Latest with { Keys = Key.None });
        BringIntoView(control);
        if (control.IsAlive() && OpenPointOf(control) is { } point)
        {
            journal.Write(Entry.Did, $"{Clock.RealTime:0.00} visit {control.Path}");
            game.Tap(point);
        }
        AwaitOutcome();
        string[] way = [key, .. InReach().Select(KeyOf).Distinct()];
        journal.Write(Entry.Way, string.Join(' ', way));
        Learn(way);
        return true;
    }

    private static string KeyOf(Node control)
    {
        var pictures = control.GetAllInChildren<Image>().Select(image => image.Sprite?.Id);
        var isRow = control.GetInParents<ScrollView>() is not null && control.Name != nameof(BasicItem);
        var kind = isRow ? Digest.Md5(string.Concat(pictures))[0] % KindsOfRow : 0;
        return Digest.Md5($"{control.Path} {kind} {control.GetInParents<Panel>()?.GetType()}")[..6];
    }

    /// <summary>Its centre; or, for a backdrop whose centre is covered, a place at the foot of the window.</summary>
    private static Vector2? OpenPointOf(Node control)
    {
        var (bounds, foot) = (control.Box().ScreenBounds, new Vector2(-500, -900));
        return DrivenGame.IsUncovered(control) ? bounds.Center
            : bounds.Contains(foot) && Pointer.PressTargetAt(foot) == control ? foot
            : null;
    }

    /// <summary>The list that would have to be pulled for the control, if the pointer can get at it.</summary>
    private static ScrollView? ListHiding(Node control)
    {
        for (var list = control.Parent?.GetInParents<ScrollView>(); list is not null; )
        {
            var window = list.Box.ScreenBounds;
            var isOpen = Pointer.HitAt(window.Center)?.GetInParents<ScrollView>() == list;
            if (isOpen && !window.Contains(control.Box().ScreenBounds.Center))
                return list;
            list = list.Node.Parent?.GetInParents<ScrollView>();
        }
        return null;
    }

    private void Learn(string[] way)
    {
        taps[way[0]] = taps.GetValueOrDefault(way[0]) + 1;
        ways[way[0]] = way[1..];
    }

    /// <summary>The fewest taps of this control or of any behind it. A long way or a worn one counts a little against it.</summary>
    private float Staleness(string key, int depth, Dictionary<(string, int), float> known)
    {
        var count = taps.GetValueOrDefault(key);
        if (count == 0 || depth == 0)
            return count;
        if (!known.TryGetValue((key, depth), out var least))
            known[(key, depth)] = least = ways[key]
                .Select(next => Staleness(next, depth - 1, known) + 0.1f + 0.005f * count)
                .Append(count)
                .Min();
        return least;
    }

    /// <summary>The night is the bot's to call.</summary>
    private IEnumerable<Node> InReach() =>
        game
            .Controls.Where(control => OpenPointOf(control) is not null)
            .Union(
                Scene
                    .FindAll<ScrollView>()
                    .SelectMany(list => list.Node.GetAllInChildren<Selectable>())
                    .Select(control => control.Node)
                    .Where(control => ListHiding(control) is not null)
            )
            .Where(control =>
                control.Get<Selectable>() is not { IsUsable: false }
                && control != Scene.Sole<GameController>()?.startWaveButton.Node
            );

    private void BringIntoView(Node control)
    {
        for (var pulls = 0; pulls < MostPulls && control.IsAlive() && ListHiding(control) is { } list; pulls++)
        {
            var middle = list.Box.ScreenBounds.Center;
            var way = middle - control.Box().ScreenBounds.Center;
            game.Drag(middle, middle + Vector2.Clamp(way, new(-PullLength), new(PullLength)), 0.4f);
            game.RunFor(0.3f);
        }
    }

    /// <summary>Sits through a video and waits for an answer, though not for long.</summary>
    private void AwaitOutcome()
    {
        game.RunFor(0.5f);
        for (var waits = 0; waits < 16 && IsBusy(); waits++)
            game.RunFor(0.5f);

        bool IsBusy() => Changes.AreUnderWay || Scene.Find<StandInVideoCard>() is { active: true } || !InReach().Any();
    }
}
