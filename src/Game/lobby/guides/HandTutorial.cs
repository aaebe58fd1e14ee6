namespace kwb.Tutorials;

/// <summary>A hand that bobs over a control, and follows it when it moves.</summary>
public sealed class HandTutorial : Component
{
    /// <summary>Canvas units: where the hand rests above its target, and how far it rises from there.</summary>
    private const float Rest = 90,
        Bob = 15;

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
        hand.LocalPosition = new Vector2(0, Rest + Bob);
        tween = hand.MoveLocalYTo(Rest, timeMove).Eased(ease).PingPong().InRealTime();
    }

    protected override void OnLateFrame()
    {
        if (Target.IsAlive())
            Position = Target.ScreenBounds.Center;
    }

    /// <summary>The hand, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<HandTutorial>(pointer => Ui.Stack(0, 0, pointer.hand = Ui.Icon("Icons/Hand", 150).Turned(180)))
            .At(Spot.Centre)
            .Hidden();
}
