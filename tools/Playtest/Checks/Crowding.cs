namespace Duskmere.Playtest;

/// <summary>Finds what has too little room on the screen.</summary>
internal static class Crowding
{
    /// <summary>Canvas units.</summary>
    private const float Tolerance = 8;

    /// <summary>Canvas units. What is thinner than a line of words is a bar, which they may stick out of.</summary>
    private const float ThinnestGround = 48;

    public static IEnumerable<string> In(DrivenGame game) =>
        game
            .Labels.Where(label => Spills(label.Node) || RunsIntoSibling(label))
            .Select(label => $"\"{RichText.Plain(label.Text)}\" outgrows the room round {label.Node.Path}")
            .Concat(HalfCovered([.. game.OnScreen]));

    /// <summary>Pinned beside other things, a text may grow, but not by whole lines and into one of them.</summary>
    private static bool RunsIntoSibling(Label label)
    {
        var (box, parent) = (label.Box, label.Node.Parent);
        return box.Floats
            && box.Fit.HasFlag(Axes.Y)
            && box.Height > 2 * label.FontSize
            && parent!.Children.Any(sibling =>
                sibling != label.Node
                && sibling.IsActive
                && sibling.Get<Box>() is { Floats: true } other
                && !(other.Stretches(0) && other.Stretches(1))
                && other.ScreenBounds.Overlaps(box.ScreenBounds)
            );
    }

    /// <summary>It, or what holds it, sticks out of a row, a column, the picture behind it or the window.</summary>
    private static bool Spills(Node node)
    {
        if (node.Parent is not { } parent || parent.Get<ScrollView>() != null)
            return false;
        return node.Get<Box>() is { } box && (Outgrows(box, 0) || Outgrows(box, 1)) || Spills(parent);

        // What is stretched has not grown by itself, and what is magnified is meant to stand out.
        bool Outgrows(Box box, int axis)
        {
            if (box.Stretches(axis))
                return false;
            float scale = MathF.Min(node.LocalScale[axis], 1);
            if (box.Floats || parent.Get<Layout>() is not { Enabled: true } layout)
                return box.Size[axis] * scale > RoomFor(box, axis) + Tolerance;
            var room = parent.Box().Rect;
            float rest = (node.LocalPosition - box.Offset)[axis];
            var (before, after) =
                axis == 0 ? (layout.Padding.Left, layout.Padding.Right) : (layout.Padding.Bottom, layout.Padding.Top);
            return rest + box.Rect.Min[axis] * scale < room.Min[axis] + before - Tolerance
                || rest + box.Rect.Max[axis] * scale > room.Max[axis] - after + Tolerance;
        }
    }

    /// <summary>A row, column or grid that grows with its content stays on the picture behind it, unless it has its own.</summary>
    private static float RoomFor(Box box, int axis)
    {
        var fits =
            box.Fit.HasFlag(axis == 0 ? Axes.X : Axes.Y) && box.Get<Layout>() is not null && box.Get<Image>() is null;
        for (var ground = fits ? box.Node.Parent : null; ground is not null; ground = ground.Parent)
            if (ground.Get<Image>() is { Sprite: not null, Box: var paper } && paper.Size[axis] >= ThinnestGround)
                return paper.Size[axis];
        return Viewport.Size[axis];
    }

    /// <summary>A control that covers all of the words takes their place.</summary>
    private static IEnumerable<string> HalfCovered(List<Widget> seen)
    {
        var top = seen.FindLastIndex(widget => widget is Image { Mode: ImageMode.Backdrop, BlocksPointer: true }) + 1;
        for (int i = top; i < seen.Count; i++)
            if (seen[i] is Label { Alpha: > 0, Text: not "" } label)
                foreach (var control in seen.Skip(i).OfType<Selectable>())
                    if (
                        control.Get<Image>() is { Sprite: not null, Alpha: > 0.5f }
                        && !label.Node.IsWithin(control.Node)
                        && ShareUnder(InView(control.Box.ScreenBounds, control.Node), label) is > 0.25f and < 0.9f
                    )
                        yield return $"\"{RichText.Plain(label.Text)}\" is half covered by {control.Node.Path}";
    }

    private static float ShareUnder(Rect cover, Label label)
    {
        var bounds = label.Box.ScreenBounds;
        if (!bounds.Overlaps(cover))
            return 0;
        var size = bounds.Size * Vector2.Min(label.PreferredSize / label.Box.Size, Vector2.One);
        var slack = (bounds.Width - size.X) / 2;
        var shift = label.Style.Align switch
        {
            TextAlign.Left => -slack,
            TextAlign.Right => slack,
            _ => 0,
        };
        var words = Rect.Around(bounds.Center + new Vector2(shift, 0), size);
        words = InView(words, label.Node);
        var part = words.Intersection(cover).Size;
        return part.X * part.Y / MathF.Max(words.Width * words.Height, 1);
    }

    /// <summary>What the lists that hold a node let be seen of it.</summary>
    private static Rect InView(Rect bounds, Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<Box>() is { Clips: true } view)
                bounds = bounds.Intersection(view.ScreenBounds);
        return bounds;
    }
}
