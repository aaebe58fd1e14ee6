namespace Duskmere.Engine;

/// <summary>
/// Moves a child that is larger than its box by drag or wheel, gliding on and springing back at the ends. Disabled, it
/// leaves the child where it is.
/// </summary>
public sealed class ScrollView : Widget, IDragListener, IWheelListener
{
    /// <summary>Rates per real second at which a glide dies away and an overshoot is taken back.</summary>
    private const float Friction = 3.5f,
        Spring = 14;

    /// <summary>Canvas units a second below which a glide stops.</summary>
    private const float RestSpeed = 12;

    /// <summary>Canvas units a second above which a press means to stop a glide, and not what passes under it.</summary>
    private const float AimableSpeed = 100;

    /// <summary>Canvas units that one notch of the wheel glides.</summary>
    private const float WheelStep = 180;

    /// <summary>
    /// Canvas units that a drag, more sideways than not, has to go: sideways to turn a row in a scrolling page, and up or down
    /// to scroll all the same.
    /// </summary>
    private const float AslantWay = 36;

    /// <summary>The part of a drag past the end that the content follows.</summary>
    private const float Give = 0.35f;
    private const float ThumbWidth = 10,
        LeastThumbLength = 60;

    public Box Content = null!;
    public bool Horizontal,
        Vertical = true;

    /// <summary>Drawn at the right edge, to show how far down the view is.</summary>
    public Sprite? Thumb;
    public Color ThumbColor = Color.White;

    /// <summary>Turns by so many pages to the right, if the view comes to rest only at these.</summary>
    [Transient]
    public Action<int>? TurnPage;

    /// <summary>Canvas units a second at which a drag has thrown it.</summary>
    [Transient]
    public Vector2 Velocity;

    private Vector2 lastPosition,
        grabbedAt,
        grabbedContent;

    /// <summary>What is left of a <see cref="GlideBy"/>, as a change of <see cref="Distance"/>.</summary>
    private Vector2 wayLeft;

    /// <summary>What is left of a notch that turns a page, from a wheel that has finer ones.</summary>
    private float notchesLeft;

    public bool IsDragging { get; private set; }

    /// <summary>Thrown, and still too fast for a press on what it carries.</summary>
    internal bool IsUnderWay => Velocity.Length() > AimableSpeed;

    /// <summary>How much of the content lies outside the view.</summary>
    public Vector2 Range => Vector2.Max(ContentSize - Box.Size, Vector2.Zero);

    /// <summary>How far the view has travelled from the content's top left corner, rightwards and down.</summary>
    public Vector2 Distance
    {
        get
        {
            var corner =
                Content.Node.LocalPosition + new Vector2(Content.Rect.X, Content.Rect.Max.Y) * Content.Node.LocalScale;
            return new Vector2(Box.Rect.X - corner.X, corner.Y - Box.Rect.Max.Y);
        }
        set => Content.Offset += (value - Distance) * new Vector2(-1, 1) * Freedom;
    }

    /// <summary>(0, 0) shows the content's bottom left, (1, 1) its top right.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(Range.X > 0 ? Distance.X / Range.X : 0, Range.Y > 0 ? 1 - Distance.Y / Range.Y : 1);
        set
        {
            Distance = new Vector2(value.X, 1 - value.Y) * Range;
            Stop();
        }
    }

    public float NormalizedY
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = NormalizedPosition with { Y = value };
    }

    private Vector2 ContentSize => Content.Size * Vector2.Abs(Content.Node.LocalScale);

    /// <summary>What goes up and down is then the page's.</summary>
    private bool IsRowInPage =>
        !Vertical && Node.Parent?.GetInParents<ScrollView>() is { Vertical: true, Enabled: true };
    private Vector2 Freedom => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>The move that would bring the content back within its ends.</summary>
    private Vector2 WayBack => (Vector2.Clamp(Distance, Vector2.Zero, Range) - Distance) * new Vector2(-1, 1) * Freedom;

    /// <summary>Whether content is hidden in a direction, y up.</summary>
    public bool HasMore(Vector2 way) => Within(way * 2).Length() > 1;

    /// <summary>Moves the view briskly over its content, y up, as far as that reaches.</summary>
    public void GlideBy(Vector2 way) => (wayLeft, Velocity) = (Within(way), Vector2.Zero);

    internal void Stop() => (wayLeft, Velocity) = (Vector2.Zero, Vector2.Zero);

    private Vector2 Within(Vector2 way)
    {
        var from = Vector2.Clamp(Distance, Vector2.Zero, Range);
        return (Vector2.Clamp(from + way * new Vector2(1, -1), Vector2.Zero, Range) - from) * Freedom;
    }

    bool IDragListener.TakesDrag(PointerEvent e)
    {
        var way = Vector2.Abs(e.Position - e.PressedAt);
        return way.Y >= way.X ? Vertical
            : Horizontal ? way.X > AslantWay || !IsRowInPage
            : Vertical && way.Y > AslantWay;
    }

    void IDragListener.OnDragBegin(PointerEvent e) =>
        (IsDragging, Velocity, grabbedAt, grabbedContent) = (
            true,
            Vector2.Zero,
            Box.ScreenToLocal(e.PressedAt),
            Content.Offset
        );

    void IDragListener.OnDrag(PointerEvent e)
    {
        Content.Offset = grabbedContent + (Box.ScreenToLocal(e.Position) - grabbedAt) * Freedom;
        Content.Offset += WayBack * (1 - Give);
    }

    // A notch of the wheel during a drag would be made up for after it.
    void IDragListener.OnDragEnd(PointerEvent e) => (IsDragging, wayLeft) = (false, Vector2.Zero);

    bool IWheelListener.OnWheel(float notches)
    {
        if (IsRowInPage)
            return false;
        if (TurnPage != null)
        {
            notchesLeft += notches;
            int pages = (int)notchesLeft;
            notchesLeft -= pages;
            if (pages != 0)
                TurnPage(-pages);
            return true;
        }
        var step = (Vertical ? Vector2.UnitY : Vector2.UnitX) * notches * WheelStep;
        GlideBy((wayLeft - step) * new Vector2(1, -1));
        return true;
    }

    protected override void OnDisable() => (IsDragging, Velocity, wayLeft) = (false, Vector2.Zero, Vector2.Zero);

    protected override void OnLateFrame()
    {
        float time = Clock.RealDelta;
        if (!IsDragging)
            Glide(time);
        else if (time > 0)
            Velocity = Vector2.Lerp(Velocity, (Content.Offset - lastPosition) / time, 0.4f);
        lastPosition = Content.Offset;
    }

    protected internal override bool Catches(Vector2 point) => Box.Contains(point);

    protected internal override void DrawAbove(DrawList list, in Brush brush)
    {
        if (Thumb == null || !Vertical || Range.Y < 1)
            return;
        var view = Box.Rect;
        float length = MathF.Max(view.Height * view.Height / ContentSize.Y, LeastThumbLength);
        float bottom = view.Y + (view.Height - length) * Math.Clamp(NormalizedY, 0, 1);
        list.Sliced(
            Thumb,
            new Rect(view.Max.X, bottom, ThumbWidth, length),
            Node.World * brush.View,
            ThumbColor with
            {
                A = ThumbColor.A * brush.Alpha,
            }
        );
    }

    private void Glide(float time)
    {
        if (wayLeft != Vector2.Zero)
        {
            var part = wayLeft.Length() < 1 ? wayLeft : wayLeft * (1 - MathF.Exp(-Spring * time));
            Distance += part;
            wayLeft -= part;
        }
        if (Velocity != Vector2.Zero)
            Content.Offset += Velocity * Freedom * time;
        var back = WayBack;
        bool outside = back.LengthSquared() > 0.01f;
        Velocity *= MathF.Exp(-(outside ? 3 * Spring : Friction) * time);
        if (Velocity.Length() < RestSpeed)
            Velocity = Vector2.Zero;
        if (outside)
            Content.Offset += back.Length() < 1 ? back : back * (1 - MathF.Exp(-Spring * time));
    }
}
