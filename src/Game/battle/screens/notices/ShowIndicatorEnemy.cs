namespace kwb;

/// <summary>A spawn zone. By day it shows who will come from it and how many, at the screen's edge if it is out of view.</summary>
public sealed class ShowIndicatorEnemy : Component
{
    /// <summary>World units from the zone to its signs.</summary>
    const float Radius = 3;

    public List<Node> spawnTransforms = [];

    /// <summary>How many of the zone's children, which are its signs, are in use.</summary>
    int shown;

    public static Node Build()
    {
        var sign = new Node("Indicator")
            .With(new SortGroup { Layer = DrawLayer.Overlay })
            .With(
                new Node("Plate").With(new SpriteRenderer { Sprite = Art.Get("Battle/Indicator") }),
                new Node("Icon").With(new SpriteRenderer { Order = 1, FixedSize = new Vector2(2.5f) }),
                new Node("Count") { LocalPosition = new(0, -1.3f) }.With(new WorldText { Order = 2, Size = 1.15f })
            );
        return new Node("SpawnZone").With(new ShowIndicatorEnemy()).With(sign.Hidden());
    }

    public static Sprite? iconEnemy(int id) =>
        AIUtilities.GetAIAssetName(id) is { Length: > 0 } name ? Art.Find("IconIndicatorEnemy/" + name) : null;

    public void ShowIndicator(int id, int number)
    {
        var sign = shown < Node.Children.Count ? Node.Children[shown] : Node.Children[0].Copy(Node);
        shown++;
        sign.Show();
        sign.Find("Icon")!.Require<SpriteRenderer>().Sprite = iconEnemy(id);
        sign.GetInChildren<WorldText>(includeInactive: true)!.Text = $"{number}";
    }

    public void HideIndicator()
    {
        while (shown > 0)
            Node.Children[--shown].Hide();
    }

    public Vector2 GetRandomSpawnPosition(int countSlot, bool isMob, float tmp_add_x, float tmp_add_y)
    {
        if (spawnTransforms.Count > 0)
            return (isMob ? Chance.Pick(spawnTransforms) : spawnTransforms[0]).Position;
        return countSlot < 0 ? Position : Position + new Vector2(tmp_add_x, tmp_add_y);
    }

    protected override void OnLateFrame()
    {
        if (shown == 0 || Camera.Main is not { } camera)
            return;
        var screen = Viewport.Bounds;
        var point = camera.WorldToScreen(Position);
        for (var i = 0; i < shown; i++)
        {
            if (screen.Contains(point))
                Node.Children[i].LocalPosition = Radius * Maths.Direction(i * (360 / shown));
            else
                Node.Children[i].Position = camera.ScreenToWorld(
                    screen.Min + OnEdge(point - screen.Min, screen.Size, i)
                );
        }
    }

    /// <summary>Lines the signs up along the nearest edge, clear of the top bar. Measured from the bottom left corner.</summary>
    static Vector2 OnEdge(Vector2 point, Vector2 screen, int index)
    {
        float margin = (int)screen.Y / 37,
            across = index * ((int)screen.X / 12),
            along = index * ((int)screen.Y / 20);
        var (right, top) = (screen.X - margin, screen.Y - 6 * margin);
        var (x, y) = (Maths.Clamp(point.X, margin, right), MathF.Max(point.Y, margin));
        if (x == margin)
            y += along;
        else if (point.Y < margin)
            x -= across;

        if (x == right)
            return new Vector2(x, MathF.Min(y, top) - along);
        return y > top ? new Vector2(x + across, top) : new Vector2(x, y);
    }
}
