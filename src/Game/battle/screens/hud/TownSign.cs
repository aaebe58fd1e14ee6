namespace kwb.UI;

/// <summary>
/// A sign that stands for a place of the town. It lies where the HUD leaves the window free, beside the earlier signs, and
/// hides nothing that the player wants to see.
/// </summary>
public sealed class TownSign : Component
{
    /// <summary>Its opacity over something that the player wants to see, where there was no other room.</summary>
    private const float Faded = 0.4f;

    /// <summary>Real seconds in which it would fade in from nothing.</summary>
    private const float FadeSeconds = 0.15f;

    /// <summary>World units from the middle of any sign to its rim, and from one sign's middle to the next.</summary>
    private const float Radius = 1.4f,
        Spacing = 3.4f;

    /// <summary>World units that it leaves between itself and a sight.</summary>
    private const float Gap = 0.2f;

    /// <summary>Canvas units in a second by which a sign glides to where there is room.</summary>
    private const float Speed = 2500;

    private static readonly List<TownSign> Shown = [];
    private static readonly List<Rect> Taken = [];

    /// <summary>Canvas units that it needs round its middle, with its arrow if it has one.</summary>
    public float reach = 60;

    /// <summary>In screen space: where it would lie in an empty window, where there is room, and where it is.</summary>
    private Vector2 aim,
        goal;
    private Vector2? spot;
    private bool isLeaving;

    public void Appear()
    {
        isLeaving = false;
        Node.Show();
    }

    /// <summary>Makes room at once, and is hidden once it has faded.</summary>
    public void Leave() => (isLeaving, spot) = (true, null);

    /// <summary>Puts it as near to a place as there is room.</summary>
    /// <param name="isBeside">It lies beside what it stands for, in view, and does not make way for the sights there.</param>
    public void LieAt(Vector2 place, Camera camera, bool isBeside = false)
    {
        aim = FreeView.InWindow(camera.WorldToScreen(place), reach);
        Taken.Clear();
        if (!isBeside)
            TakeSpots(camera);
        var signs = Taken.Count;
        if (!isBeside)
            TownSights.AddTo(Taken, camera, Radius + Gap);
        Vector2? last = spot is null ? null : goal;
        var free = FreeView.Nearest(aim, reach, Taken, last);
        if (free is null)
        {
            Taken.RemoveRange(signs, Taken.Count - signs);
            free = FreeView.Nearest(aim, reach, Taken, last);
        }
        goal = free ?? aim;
        var isNew = spot is null;
        var (from, step) = (spot ?? goal, Speed * Clock.RealDelta);
        spot = from.DistanceTo(goal) <= step ? goal : from + from.DirectionTo(goal) * step;
        Position = camera.ScreenToWorld(spot.Value);
        var isOverSight = TownSights.LieUnder(Position - new Vector2(Radius), Position + new Vector2(Radius));
        if (Get<SortGroup>() is { } look)
            look.Alpha = Maths.MoveTowards(
                isNew ? 0 : look.Alpha,
                isOverSight ? Faded : 1,
                Clock.RealDelta / FadeSeconds
            );
    }

    /// <summary>Both stand for places that lie the same way.</summary>
    /// <param name="distance">World units between them.</param>
    public bool IsBeside(TownSign other, float distance) =>
        other is { Node.IsActive: true, spot: not null }
        && Camera.Main is { } camera
        && aim.DistanceTo(other.aim) < distance * camera.Zoom;

    protected override void OnEnable()
    {
        Shown.Add(this);
        spot = null;
        Get<SortGroup>()?.Alpha = 0;
    }

    protected override void OnFrame()
    {
        if (!isLeaving)
            return;
        var look = Get<SortGroup>();
        look?.Alpha -= Clock.RealDelta / FadeSeconds;
        if (look is not { Alpha: > 0 })
            Node.Hide();
    }

    protected override void OnDisable() => Shown.Remove(this);

    /// <summary>Those that have a place keep it: a new one finds its own beside them.</summary>
    private void TakeSpots(Camera camera)
    {
        foreach (var sign in Shown)
        {
            if (sign != this && sign.spot is not null)
                Taken.Add(Rect.Around(sign.goal, new Vector2(2 * Spacing * camera.Zoom)));
        }
    }
}
