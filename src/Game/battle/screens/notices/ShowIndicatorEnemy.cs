namespace kwb;

/// <summary>
/// A spawn zone. By day it shows who will come from it and how many, at the screen's edge if it is out of view. By night it
/// does so for a moment before each pack.
/// </summary>
public sealed class ShowIndicatorEnemy : Component
{
    /// <summary>World units from the zone to its signs.</summary>
    private const float Radius = 3;

    private const float PortraitSize = 2.5f;

    /// <summary>World units between two signs at the screen's edge.</summary>
    private const float Spacing = 3.4f;

    /// <summary>Canvas units that keep a sign's centre clear of the top bar and of the buttons at the bottom.</summary>
    private const float TopMargin = 220,
        BottomMargin = 470,
        SideMargin = 60;

    /// <summary>The same from the top while a banner lies there, and from a low banner's lower edge.</summary>
    private const float BannerMargin = 366,
        LowBannerMargin = 205;

    /// <summary>The same in a wide window, whose buttons hang lower and in the corners, and which is free beside the top bar.</summary>
    private const float WideBottomMargin = 300,
        OpenTopMargin = 90;

    /// <summary>The same from the home buttons, whose badges stand out.</summary>
    private const float ButtonMargin = 76;

    /// <summary>Canvas units that the top bar reaches from the middle, and the plates of the corners from the sides.</summary>
    private const float BarReach = 430,
        CornerReach = 700;

    /// <summary>Canvas units beside the top bar over which signs rise to the edge.</summary>
    private const float BarSlope = 200;

    /// <summary>World units from a sign's centre to its rim, and its opacity over something that the hero could use.</summary>
    private const float SignReach = 1.4f,
        Faded = 0.4f;

    /// <summary>By how much a sign grows and shrinks by night, and how fast.</summary>
    private const float Throb = 0.12f,
        ThrobRate = 9;

    /// <summary>World units between the places that a sign tries, and how many steps away it looks.</summary>
    private const float Step = Spacing / 2;
    private const int MostMoves = 12;

    public List<Node> spawnTransforms = [];

    /// <summary>How many of the zone's children, which are its signs, are in use.</summary>
    private int shown;

    /// <summary>When the sign of the night's next pack ends.</summary>
    private float endsAt = float.PositiveInfinity;

    public static Node Build()
    {
        var sign = new Node("Indicator")
            .With(new SortGroup { Layer = DrawLayer.Overlay })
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
        sign.Show();
        ShowPortrait(sign.Find("Icon")!, iconEnemy(id));
        sign.GetInChildren<WorldText>(includeInactive: true)!.Text = $"{number}";
    }

    /// <summary>Shows the night's next pack for some seconds, in place of any other.</summary>
    public void Announce(int id, int number, float seconds)
    {
        HideIndicator();
        ShowIndicator(id, number);
        endsAt = Clock.Time + seconds;
        // What comes where he looks needs no sound.
        if (Camera.Main?.Sees(Position) != true)
            AudioManager.Instance.PlaySoundAt(SoundName.Warning_Sign, Position);
    }

    public void HideIndicator()
    {
        endsAt = float.PositiveInfinity;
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
        if (Clock.Time >= endsAt)
            HideIndicator();
        if (shown == 0 || Camera.Main is not { } camera)
            return;
        Place(camera);
        for (var i = 0; i < shown; i++)
        {
            GiveWay(Node.Children[i]);
            Node.Children[i].LocalScale = new(
                float.IsFinite(endsAt) ? 1 + Throb * MathF.Sin(ThrobRate * (endsAt - Clock.Time)) : 1
            );
        }
    }

    /// <summary>Fades a sign while it lies over something that the player wants to see.</summary>
    public static void GiveWay(Node sign) =>
        sign.Require<SortGroup>().Alpha = HidesSomething(sign.Position) ? Faded : 1;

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

    /// <summary>The part of the world, at a place's side of the screen, that lies clear of the top bar and of the buttons below.</summary>
    public static Rect ClearView(Camera camera, float sideMargin, Vector2 place)
    {
        // In a tall window the top bar and the buttons stay on the canvas, short of the window's edges.
        var half = new Vector2(Viewport.Size.X, Viewport.Canvas.Y) / 2;
        var min = new Vector2(sideMargin, WindowLayer.IsWindowWide ? WideBottomMargin : BottomMargin) - half;
        var banner = GameController.instance.WaveNotiUI;
        var top = banner is { IsSeen: true, Height: null } ? BannerMargin : TopMargin;
        var max = half - new Vector2(sideMargin, top);
        var x = camera.WorldToScreen(place).X;
        if (banner is { IsSeen: true, Height: { } height } && MathF.Abs(x) < BarReach + BarSlope)
            min.Y = height + LowBannerMargin - half.Y;
        if (MathF.Abs(x) > BarReach && MathF.Abs(x) < half.X - CornerReach)
        {
            // By degrees, so that no sign jumps as the hero walks on.
            var rise = Maths.Clamp01((MathF.Abs(x) - BarReach) / BarSlope);
            max.Y += rise * (top - OpenTopMargin);
            (min.X, max.X) = x < 0 ? (min.X, -BarReach) : (BarReach, max.X);
        }
        return Rect.Between(camera.ScreenToWorld(min), camera.ScreenToWorld(max));
    }

    private void Place(Camera camera)
    {
        var clear = ClearView(camera, SideMargin, Position);
        if (clear.Contains(Position))
        {
            for (var i = 0; i < shown; i++)
                Node.Children[i].Position = BesideButtons(
                    clear.ClosestPoint(Position + Radius * Maths.Direction(i * (360 / shown))),
                    camera
                );
            return;
        }

        // From the nearest point of the edge, along it and inwards, to the next place that is free and hides nothing.
        var edge = BesideButtons(clear.ClosestPoint(Position), camera);
        var inwards = clear.Center - edge;
        var isSideways = clear.ClosestPoint(Position).Y == Position.Y;
        var along = isSideways ? new Vector2(0, Step) : new Vector2(Step, 0);
        var across = isSideways
            ? new Vector2(MathF.CopySign(Step, inwards.X), 0)
            : new Vector2(0, MathF.CopySign(Step, inwards.Y));
        for (var i = 0; i < shown; i++)
            Node.Children[i].Position = FreePlace(i, hidesNothing: true) ?? FreePlace(i, hidesNothing: false) ?? edge;

        Vector2? FreePlace(int sign, bool hidesNothing)
        {
            for (var moves = 0; moves <= MostMoves; moves++)
            for (var steps = -moves; steps <= moves; steps++)
            {
                var place = edge + steps * along + (moves - Math.Abs(steps)) * across;
                if (
                    clear.Contains(place)
                    && BesideButtons(place, camera) == place
                    && !IsTaken(place, sign)
                    && !(hidesNothing && HidesSomething(place))
                )
                    return place;
            }
            return null;
        }
    }

    private static bool HidesSomething(Vector2 place) =>
        TownSights.LieUnder(place - new Vector2(SignReach), place + new Vector2(SignReach));

    /// <summary>The nearest place towards the middle that neither the day's buttons nor the hero's skills lie over.</summary>
    public static Vector2 BesideButtons(Vector2 place, Camera camera)
    {
        var game = GameController.instance;
        var point = TitleScreenController.Instance.mainGameUI.buttons.Beside(camera.WorldToScreen(place), ButtonMargin);
        point = Beside(game.iapInGameOffer.Node, Beside(game.heldSkills.Node, point));
        // The ultimate, the mount's skill and the dash.
        foreach (var button in UltimateSkillController.Instance.activeUltimateSkillBtn.Node.Parent!.Children)
            point = Beside(button, point);
        return camera.ScreenToWorld(point);

        static Vector2 Beside(Node piece, Vector2 point) =>
            piece.IsActive && piece.Box().ScreenBounds.Grown(ButtonMargin) is var taken && taken.Contains(point)
                ? point with
                {
                    X = point.X < 0 ? taken.Max.X : taken.X,
                }
                : point;
    }

    /// <summary>By an earlier sign, or by the marker of a chest that the night has left.</summary>
    private bool IsTaken(Vector2 place, int sign)
    {
        foreach (var chest in ObjectPooler.SharedInstance.GetAllPooledObjects(nameof(SkillChest)) ?? [])
        {
            if (
                chest.Require<SkillChest>().indicator is { IsActive: true } marker
                && marker.Position.DistanceTo(place) < 0.9f * Spacing
            )
                return true;
        }
        foreach (var zone in LevelManager.Current.spawn_zones)
        {
            for (var i = 0; i < (zone == this ? sign : zone.shown); i++)
            {
                if (zone.Node.Children[i].Position.DistanceTo(place) < 0.9f * Spacing)
                    return true;
            }
            if (zone == this)
                break;
        }
        return false;
    }
}
