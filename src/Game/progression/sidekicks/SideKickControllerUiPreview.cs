/*
 * Moves a portrait about its parent in an endless coroutine that starts on enabling. Each round
 * picks a random target, steps towards it frame by frame while the walking clip plays, then rests
 * for two seconds. Steps, rests and clips go by real time, so they do not follow the game's time
 * scale.
 */
namespace kwb;

/// <summary>A side-kick that walks to a random point of its parent, rests, and walks on.</summary>
public sealed class SideKickControllerUiPreview : Component
{
    private const float RestSeconds = 2;
    private const string Walking = "Run",
        Resting = "Idle";

    public Image figure = null!;
    public Animator animator = null!;

    /// <summary>Canvas units a second.</summary>
    public float speed = 120;

    public int id { get; private set; }

    /// <summary>From the middle of the area.</summary>
    public Vector2 Place
    {
        get => Node.Box().Offset;
        private set => Node.Box().Offset = value;
    }

    /// <summary>
    /// Does not restart the stroll: a walk under way goes on from the new place to its old target.
    /// </summary>
    public void Become(int sideKickId) =>
        (id, figure.Sprite, Place) = (sideKickId, SideKickElement.PortraitOf(sideKickId), RandomPlace());

    protected override void OnEnable() => Run(Stroll());

    /// <summary>
    /// Needs a parent. Offsets count from the middle, hence the 0.5: in an area 1000 wide, a chance
    /// of 0.75 gives 250 to the right.
    /// </summary>
    private Vector2 RandomPlace() => Node.Parent!.Box().Size * new Vector2(Chance.Value - 0.5f, Chance.Value - 0.5f);

    private IEnumerator<Wait> Stroll()
    {
        while (true)
        {
            var target = RandomPlace();
            animator.Play(Walking);
            // The way is measured anew each frame. Stopping below one unit also keeps a zero
            // vector out of Normalize, which would yield NaN.
            while (target - Place is var way && way.Length() >= 1)
            {
                Node.LocalScale = new Vector2(way.X < 0 ? -1 : 1, 1);
                // The smaller value prevents overshooting: at speed 120 a frame of 1/60 second
                // allows 2 units, but with 1.5 left he moves 1.5.
                Place += Vector2.Normalize(way) * MathF.Min(way.Length(), speed * Clock.RealDelta);
                yield return Wait.Frame;
            }
            animator.Play(Resting);
            yield return Wait.RealSeconds(RestSeconds);
        }
    }

    public static Node Build() =>
        Ui.Piece<SideKickControllerUiPreview>(walker =>
                Ui.Stack(0, 0, Ui.Icon(out walker.figure, size: 140).At(Spot.Bottom).Named(Figure.Body))
                    .At(Spot.Centre)
                    .With(
                        new Animator
                        {
                            RealTime = true,
                            Clips = new(
                                Motions.Idle(Resting),
                                new Clip(Walking, 0.5f) { Loop = true }
                                    .Key(Figure.Body, Channel.Rotation, -7, 7, -7)
                                    .Key(Figure.Body, Channel.ScaleY, 0.95f, 1.04f, 0.95f, 1.04f, 0.95f)
                            ),
                        },
                        out walker.animator
                    )
            )
            .Hidden();
}
