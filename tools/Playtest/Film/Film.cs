namespace Duskmere.Playtest;

/// <summary>A moment of the game, picture by picture.</summary>
internal sealed class Film
{
    private static readonly string[] Layouts = ["Layer", "Column", "Row", "Grid", "Stack", "Panel"];

    /// <summary>Less of a change in brightness is not noticed.</summary>
    private const float LeastChange = 0.015f;

    /// <summary>Whoever was seen may be gone by now, and with him the way up to his root.</summary>
    private readonly Dictionary<Node, (string Name, Node? Parent)> origins = [];

    private readonly Dictionary<Node, List<Run>> runs = [];

    /// <summary>Frames without a break in which a node is seen.</summary>
    public readonly record struct Run(int First, int Last);

    public List<Frame> Frames { get; } = [];

    public int End => Frames.Count - 1;

    /// <summary>All that was seen.</summary>
    public IEnumerable<Node> Nodes => origins.Keys;

    /// <summary>The name of what the node shows on a frame: of several nodes that show the same, the innermost.</summary>
    public string NameOf(Node node, int frame)
    {
        var seen = Frames[frame].Looks.Keys;
        while (seen.Where(other => ParentOf(other) == node).Take(2).ToList() is [var only])
            node = only;
        return origins[node].Name;
    }

    public List<Run> RunsOf(Node node) => runs[node];

    public Look LookOf(Node node, int frame) => Frames[frame].Looks[node];

    /// <summary>What a node does on a frame, on which it is seen.</summary>
    public Finding Note(Node node, int frame, string what) =>
        new(frame, frame, LookOf(node, frame).Area, NameOf(node, frame), what);

    /// <summary>Whether a part of the picture looks different from one frame to another.</summary>
    public bool IsSeen(int before, int after, Rect area) =>
        Frames[after].Brightness.DifferenceFrom(Frames[before].Brightness, area) > LeastChange;

    public Node? ParentOf(Node node) => origins[node].Parent;

    public static Film Of(Moment moment, Arguments arguments)
    {
        var film = new Film();
        using var game = new PlaytestGame(arguments);
        var play = moment.Prepare(game);
        bool isRolling = moment.ShowsLoading;
        game.RunFrame = () =>
        {
            Loop.Frame(EngineTest.FrameTime);
            isRolling |= DrivenGame.IsTownOpen;
            // The window shows no scene before its first frame either.
            if (isRolling && !Scene.IsYetToBegin)
                film.Add(Frame.Take());
        };
        Loop.Guard(play, $"The moment {moment.Name}");
        return film;
    }

    public void Add(Frame frame)
    {
        Frames.Add(frame);
        foreach (var node in frame.Looks.Keys)
        {
            if (!runs.TryGetValue(node, out var seen))
                (runs[node], origins[node]) = (seen = [], (NameOf(node), node.Parent));
            if (seen is [.., var last] && last.Last == End - 1)
                seen[^1] = last with { Last = End };
            else
                seen.Add(new Run(End, End));
        }
    }

    /// <summary>The end of its path, without the kit's layouts.</summary>
    private static string NameOf(Node node) =>
        string.Join('/', node.Path.Split('/').Where(part => !Layouts.Contains(part)).TakeLast(3));
}
