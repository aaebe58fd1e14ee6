namespace Duskmere.Playtest;

/// <summary>A moment of the game, picture by picture.</summary>
internal sealed class Film
{
    private static readonly string[] Layouts = ["Layer", "Column", "Row", "Grid", "Stack", "Panel"];

    /// <summary>Whoever was seen may be gone by now, and with him the way up to his root.</summary>
    private readonly Dictionary<Node, (string Name, Node? Parent)> origins = [];

    public List<Frame> Frames { get; } = [];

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
            if (!origins.ContainsKey(node))
                origins[node] = (NameOf(node), node.Parent);
    }

    /// <summary>The end of its path, without the kit's layouts.</summary>
    private static string NameOf(Node node) =>
        string.Join('/', node.Path.Split('/').Where(part => !Layouts.Contains(part)).TakeLast(3));
}
