namespace kwb;

/// <summary>The tabs inside a popup, each with a badge. The first is chosen to begin with.</summary>
public sealed class TabBar : Component
{
    public List<Button> tabs = [];
    public List<Node> chosenLooks = [],
        badges = [];

    /// <summary>One for each tab, shown with it; empty where the screen refills one page itself.</summary>
    public List<Node> pages = [];

    /// <summary>Raised by a tap and by <see cref="Choose"/>, with the tab's index.</summary>
    public readonly Signal<int> Chosen = new();

    public int Index { get; private set; }

    public void Choose(int index)
    {
        Index = index;
        ShowOnly(chosenLooks, index);
        ShowOnly(pages, index);
        Chosen.Invoke(index);
    }

    public void SetBadge(int index, News news) => badges[index].Tell(news);

    /// <summary>Gives each tab its page, and answers them as one column.</summary>
    public Node Pages(params Node[] contents)
    {
        ShowOnly(pages = [.. contents], Index);
        return Ui.Column(contents);
    }

    protected override void OnCreate()
    {
        foreach (var (index, tab) in tabs.Index())
            tab.Clicked.Add(() => Choose(index));
    }

    private static void ShowOnly(List<Node> nodes, int shown)
    {
        foreach (var (index, node) in nodes.Index())
            node.SetActive(index == shown);
    }

    /// <param name="keys">The captions, which also name the tabs' nodes.</param>
    public static Node Build(out TabBar bar, params string[] keys) =>
        Ui.Piece(
            out bar,
            made =>
            {
                var row = Ui.Row().Gap(8);
                foreach (var key in keys)
                {
                    row.With(Ui.Tab(out var tab, out var chosen, key, key).With(Ui.Badge(out var badge)));
                    made.tabs.Add(tab);
                    made.chosenLooks.Add(chosen);
                    made.badges.Add(badge);
                }
                ShowOnly(made.chosenLooks, 0);
                return row;
            }
        );
}
