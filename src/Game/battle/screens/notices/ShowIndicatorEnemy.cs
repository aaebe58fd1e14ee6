namespace kwb;

/// <summary>
/// A spawn zone. By day it shows who will come from it and how many, at the screen's edge if it is out of view. By night it
/// does so for a moment before each pack, with whatever else of those announced is still to come.
/// </summary>
public sealed class ShowIndicatorEnemy : Component
{
    /// <summary>World units from the zone to its signs.</summary>
    private const float Radius = 3;

    /// <summary>Canvas units that have to be free round the zone for its signs to lie there.</summary>
    private const float ViewMargin = 60;

    private const float PortraitSize = 2.5f;

    /// <summary>By how much a sign grows and shrinks by night, and how fast.</summary>
    private const float Throb = 0.12f,
        ThrobRate = 9;

    public List<Node> spawnTransforms = [];

    /// <summary>How many of the zone's children, which are its signs, are in use.</summary>
    private int shown;

    /// <summary>The night's packs that have been announced, each with how many of it are still to come.</summary>
    private readonly List<(WaveSpawn Row, int Left)> awaited = [];

    /// <summary>When the last pack on the signs is due, which ends them.</summary>
    private float endsAt = float.PositiveInfinity;

    public static Node Build()
    {
        var sign = new Node("Indicator")
            .With(new SortGroup { Layer = DrawLayer.Overlay })
            .With(new TownSign())
            .With(
                new Node("Plate").With(new SpriteRenderer { Sprite = Art.Get("Battle/Indicator") }),
                new Node("Icon").With(new SpriteRenderer { Order = 1 }),
                new Node("Count") { LocalPosition = new(0, -1.3f) }.With(new WorldText { Order = 2, Size = 1.15f })
            );
        return new Node("SpawnZone").With(new ShowIndicatorEnemy()).With(sign.Hidden());
    }

    public static Sprite? iconEnemy(int id) => EnemyLook.PortraitOf(AIUtilities.GetAIAssetName(id));

    public void ShowIndicator(int id, int number)
    {
        var sign = shown < Node.Children.Count ? Node.Children[shown] : Node.Children[0].Copy(Node);
        shown++;
        sign.Require<TownSign>().Appear();
        ShowPortrait(sign.Find("Icon")!, iconEnemy(id));
        sign.GetInChildren<WorldText>(includeInactive: true)!.Text = $"{number}";
    }

    /// <summary>Shows the next pack of a row for some seconds, beside whatever else is still to come.</summary>
    public void Announce(WaveSpawn row, int number, float seconds)
    {
        Expect(row, number);
        var dueAt = Clock.Time + seconds;
        endsAt = float.IsFinite(endsAt) ? MathF.Max(endsAt, dueAt) : dueAt;
        ShowAwaited();
        // What comes where he looks needs no sound.
        if (Camera.Main?.Sees(Position) != true)
            AudioManager.Instance.PlaySoundAt(SoundName.Warning_Sign, Position, carries: true);
    }

    /// <summary>So many of a row's pack are here.</summary>
    public void Receive(WaveSpawn row, int number)
    {
        Expect(row, awaited.Find(pack => pack.Row == row).Left - number);
        if (shown > 0)
            ShowAwaited();
    }

    public void HideIndicator()
    {
        awaited.Clear();
        HideSigns();
    }

    public Vector2 GetRandomSpawnPosition(int countSlot, bool isMob, float tmp_add_x, float tmp_add_y)
    {
        if (spawnTransforms.Count > 0)
            return (isMob ? Chance.Pick(spawnTransforms) : spawnTransforms[0]).Position;
        return countSlot < 0 ? Position : Position + new Vector2(tmp_add_x, tmp_add_y);
    }

    protected override void OnLateFrame()
    {
        if (Clock.Time >= endsAt)
            HideSigns();
        if (shown == 0 || Camera.Main is not { } camera)
            return;
        var isInView = FreeView.Shows(camera.WorldToScreen(Position), ViewMargin);
        for (var i = 0; i < shown; i++)
        {
            var beside = isInView ? Radius * Maths.Direction(i * (360 / shown)) : Vector2.Zero;
            Node.Children[i].Require<TownSign>().LieAt(Position + beside, camera, isInView);
            Node.Children[i].LocalScale = new(
                float.IsFinite(endsAt) ? 1 + Throb * MathF.Sin(ThrobRate * (endsAt - Clock.Time)) : 1
            );
        }
    }

    private void Expect(WaveSpawn row, int left)
    {
        var place = awaited.FindIndex(pack => pack.Row == row);
        if (place < 0)
            awaited.Add((row, left));
        else
            awaited[place] = (row, left);
    }

    private void ShowAwaited()
    {
        var before = shown;
        shown = 0;
        awaited.RemoveAll(static pack => pack.Left <= 0);
        foreach (var kind in awaited.GroupBy(pack => LevelManager.EnemyOf(pack.Row), pack => pack.Left))
            ShowIndicator(kind.Key, kind.Sum());
        for (var i = shown; i < before; i++)
            Node.Children[i].Require<TownSign>().Leave();
    }

    private void HideSigns()
    {
        endsAt = float.PositiveInfinity;
        while (shown > 0)
            Node.Children[--shown].Require<TownSign>().Leave();
    }

    /// <summary>As large as the plate allows, with its middle on the plate's: an enemy's pivot is at its feet.</summary>
    public static void ShowPortrait(Node icon, Sprite? portrait)
    {
        icon.Require<SpriteRenderer>().Sprite = portrait;
        if (portrait is null)
            return;
        var box = portrait.WorldBox;
        icon.LocalScale = new Vector2(PortraitSize / MathF.Max(box.Width, box.Height));
        icon.LocalPosition = -box.Center * icon.LocalScale;
    }
}
