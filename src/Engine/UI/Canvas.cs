namespace Duskmere.Engine;

/// <summary>
/// The root of a tree of widgets, which are drawn in tree order. On the screen, positions are canvas units from the
/// window's centre, y up. A canvas inside another is drawn apart from it, at its own order.
/// </summary>
public sealed class Canvas : Widget
{
    private static readonly List<Canvas> Shown = [];

    /// <summary>A higher canvas covers a lower one.</summary>
    public int Order { get; set; }

    /// <summary>Builds the centred portrait column.</summary>
    public static Canvas Create(string name, int order = 0)
    {
        var canvas = new Node(name).Add<Canvas>();
        canvas.Order = order;
        canvas.Box.Size = Viewport.Canvas;
        return canvas;
    }

    /// <summary>Where a point of the world is drawn.</summary>
    public static Vector2 FromWorld(Vector2 point) =>
        Vector2.Transform(point, Camera.Main?.ViewMatrix ?? Matrix3x2.CreateScale(Sprite.PixelsPerUnit));

    public static void DrawAll(DrawList list)
    {
        foreach (var canvas in InOrder())
        {
            var brush = new Brush(Matrix3x2.Identity);
            for (var above = canvas.Node.Parent; above != null; above = above.Parent)
                above.Get<Group>()?.Restyle(ref brush);
            canvas.DrawTree(canvas.Node, list, brush);
        }
    }

    /// <summary>The widgets that are shown, back to front.</summary>
    /// <param name="alsoFaded">Those too that are faded out, or have yet to fade in.</param>
    /// <param name="alsoLeaving">Those too that are hidden, but can still be made out.</param>
    public static List<Widget> Visible(bool alsoFaded = false, bool alsoLeaving = false)
    {
        List<Widget> found = [];
        foreach (var canvas in InOrder())
            canvas.Collect(canvas.Node, found, alsoFaded, alsoLeaving);
        return found;
    }

    /// <summary>The topmost node that catches the pointer at a point of screen space.</summary>
    internal static Node? HitAt(Vector2 point)
    {
        var canvases = InOrder();
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (Group.LetsPointerIn(canvases[i].Node) && canvases[i].Hit(canvases[i].Node, point) is { } hit)
                return hit;
        return null;
    }

    /// <summary>Also draws what lies under something hidden, as if that were shown.</summary>
    public void DrawTree(Node node, DrawList list, Brush brush)
    {
        if (!Owns(node) && !Keeps(node))
            return;
        var components = node.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Widget { Enabled: true } widget)
                widget.Restyle(ref brush);
        if (brush.Alpha <= 0)
            return;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Widget { Enabled: true } widget)
                widget.Draw(list, brush);

        var clipper = node.OwnBox is { Clips: true } box ? box : null;
        if (clipper != null)
            list.PushClip(clipper.BoundsThrough(node.World * brush.View));
        for (int i = 0; i < node.Children.Count; i++)
            DrawTree(node.Children[i], list, brush);
        if (clipper != null)
            list.PopClip();

        for (int i = 0; i < components.Count; i++)
            if (components[i] is Widget { Enabled: true } widget)
                widget.DrawAbove(list, brush);
    }

    protected override void OnEnable() => Shown.Add(this);

    protected override void OnDisable() => Shown.Remove(this);

    /// <summary>An insertion sort: stable, and free when nothing has changed.</summary>
    private static List<Canvas> InOrder()
    {
        for (int i = 1; i < Shown.Count; i++)
        for (int j = i; j > 0 && Shown[j].Order < Shown[j - 1].Order; j--)
            (Shown[j], Shown[j - 1]) = (Shown[j - 1], Shown[j]);
        return Shown;
    }

    private bool Owns(Node node) => node.ActiveSelf && (node == Node || node.Get<Canvas>() is not { Enabled: true });

    /// <summary>It is hidden, but has not faded yet.</summary>
    private static bool Keeps(Node node) =>
        !node.ActiveSelf && node.Get<Group>() is { Lingers: true } && node.Get<Canvas>() is null;

    private Node? Hit(Node node, Vector2 point)
    {
        if (!Owns(node) || node.Get<Group>() is { Enabled: true, BlocksPointer: false })
            return null;
        if (node.OwnBox is { Clips: true } box && !box.Contains(point))
            return null;
        for (int i = node.Children.Count - 1; i >= 0; i--)
            if (Hit(node.Children[i], point) is { } hit)
                return hit;
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Widget { Enabled: true } widget && widget.Catches(point))
                return node;
        return null;
    }

    private void Collect(Node node, List<Widget> found, bool alsoFaded, bool alsoLeaving)
    {
        bool isLeaving = alsoLeaving && Keeps(node);
        if (!isLeaving && (!Owns(node) || (!alsoFaded && node.Get<Group>() is { Enabled: true, Alpha: <= 0 })))
            return;
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Widget { Enabled: true } widget)
                found.Add(widget);
        for (int i = 0; i < node.Children.Count; i++)
            Collect(node.Children[i], found, alsoFaded, alsoLeaving);
    }
}
