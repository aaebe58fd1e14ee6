namespace kwb.Tutorials;

/// <summary>
/// A hand that bobs by a control, and follows it when it moves. It points up from below, where it hides nothing that is
/// said about the control, or down at what lies near the screen's end.
/// </summary>
public sealed class HandTutorial : Component
{
    /// <summary>Canvas units: how far from its target the hand rests, how far it draws back, and what it needs below.</summary>
    private const float Rest = 90,
        Bob = 15,
        RoomBelow = 360;

    public Node hand = null!;

    /// <summary>Seconds for one stroke.</summary>
    public float timeMove = 0.2f;
    public Ease ease = Ease.Linear;

    private Tween? tween;

    public Box? Target { get; private set; }

    public void SetPosition(Box target)
    {
        Target = target;
        this.Show();
        OnLateFrame();
        tween?.Cancel();
        var side = Position.Y - RoomBelow > -Viewport.Canvas.Y / 2 ? -1 : 1;
        hand.LocalRotation = side < 0 ? 0 : 180;
        hand.LocalPosition = new Vector2(0, side * (Rest + Bob));
        tween = hand.MoveLocalYTo(side * Rest, timeMove).Eased(ease).PingPong().InRealTime();
    }

    protected override void OnLateFrame()
    {
        if (Target.IsAlive())
            Position = Target.ScreenBounds.Center;
    }

    /// <summary>The hand, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<HandTutorial>(pointer => Ui.Stack(0, 0, pointer.hand = Ui.Icon("Icons/Hand", 150)))
            .At(Spot.Centre)
            .Hidden();
}
