namespace kwb;

/// <summary>
/// A one-shot entrance, in game time: after a delay, each part that is switched on goes from its start to its end along
/// its own curve.
/// </summary>
public sealed class SuperAnimationUI : Component
{
    public bool playWhenEnabled = true;

    /// <summary>Moves from the start to the middle of the screen, at the same height, instead of to the end position.</summary>
    public bool MovePosition;

    /// <summary>Seconds.</summary>
    public float delayTime = 1,
        duration = 1;

    public bool MOVE_ANIMATION;
    public Vector2 PositionStart,
        PositionEnd;
    public Curve MoveCurve = Curve.Rising;

    public bool SCALE_ANIMATION;
    public Vector2 ScaleStart,
        ScaleEnd;
    public Curve ScaleCurve = Curve.Rising;

    public bool ROTATION_ANIMATION;

    /// <summary>Degrees.</summary>
    public float RotationStart,
        RotationEnd;
    public Curve RotationCurve = Curve.Rising;

    public bool AlPHA_IMAGE;
    public Image? img_anim;
    public float AlphaImageStart,
        AlphaImageEnd;
    public Curve AlphaImageCurve = Curve.Rising;

    public bool AlPHA_GROUP;
    public Group? group_anim;
    public float AlphaGroupStart,
        AlphaGroupEnd;
    public Curve AlphaGroupCurve = Curve.Rising;

    private float waited,
        elapsedTime;
    private bool isAnimating;

    /// <summary>While an animation runs, this only restarts the delay.</summary>
    public void Animate()
    {
        if (AlPHA_GROUP)
            group_anim?.Alpha = 0;
        waited = 0;
        if (isAnimating)
            return;
        isAnimating = true;
        Pose(0);
    }

    /// <summary>Jumps to the end.</summary>
    public void StopEditorAnimation()
    {
        (elapsedTime, isAnimating) = (0, false);
        Pose(1);
    }

    protected override void OnEnable()
    {
        if (playWhenEnabled)
            Animate();
    }

    protected override void OnFrame()
    {
        if (!isAnimating)
            return;
        if (delayTime > waited)
        {
            waited += Clock.Delta;
            return;
        }
        elapsedTime += Clock.Delta;
        if (elapsedTime >= duration)
            StopEditorAnimation();
        else
            Pose(elapsedTime / duration);
    }

    private void Pose(float t)
    {
        if (MOVE_ANIMATION)
            Move(Along(MoveCurve));
        if (SCALE_ANIMATION)
            Node.LocalScale = Vector2.Lerp(ScaleStart, ScaleEnd, Along(ScaleCurve));
        if (ROTATION_ANIMATION)
            Node.Rotation = Maths.Lerp(RotationStart, RotationEnd, Along(RotationCurve));
        if (AlPHA_IMAGE)
            img_anim?.Alpha = Maths.Lerp(AlphaImageStart, AlphaImageEnd, Along(AlphaImageCurve));
        if (AlPHA_GROUP)
            group_anim?.Alpha = Maths.Lerp(AlphaGroupStart, AlphaGroupEnd, Along(AlphaGroupCurve));

        // The start and end values hold exactly, whatever the curve says there.
        float Along(Curve curve) => t is 0 or 1 ? t : Maths.Clamp01(curve.At(t));
    }

    private void Move(float progress)
    {
        Node.Box().Offset = MovePosition ? PositionStart : Vector2.Lerp(PositionStart, PositionEnd, progress);
        if (MovePosition)
            Position = Position.WithX(Position.X * (1 - progress));
    }

    // Nothing in the game calls what follows.

    public void PlayTestAnim() => Animate();
}
