namespace Duskmere.Engine;

/// <summary>
/// The one control that a gamepad or Enter acts on: the last that the player chose of those in <see cref="Reach"/>, or
/// else the screen's default. Submit and Back tap a control as a finger would, so a screen sees no difference.
/// What has a price gets the focus from the player alone. It stays there as long as the control does, and then leads back.
/// </summary>
public static partial class Focus
{
    /// <summary>Real seconds between two looks at the screen.</summary>
    private const float SurveyTime = 0.1f;

    /// <summary>The latest last. Going back to a screen finds the focus where it was left.</summary>
    private static readonly List<Selectable> Chosen = [];
    private static Selectable? current;

    /// <summary>The latest choice, if it was pressed and took something.</summary>
    private static Selectable? bought;
    private static float surveyAt;

    /// <summary>What the key that presses would work, and the one that goes back.</summary>
    private static readonly Aim Aim = new(),
        BackAim = new();

    /// <summary>When the key that only goes on was last pressed.</summary>
    private static float wentOnAt;

    /// <summary>With that key the player fights, and has not let it rest since.</summary>
    private static bool isFighting;

    /// <summary>The player could not see the focus until this frame.</summary>
    private static bool hasJustShown;

    public static IFocusHabits? Habits { get; set; }

    /// <summary>The player goes from control to control, with the gamepad or the keyboard, and sees which has the focus.</summary>
    public static bool IsShown
    {
        get;
        internal set
        {
            hasJustShown |= value && !field;
            field = value;
        }
    }

    public static Selectable? Current
    {
        get => current.IsAlive() ? current : null;
        set
        {
            bought = null;
            if (value != null)
            {
                Chosen.Remove(value);
                Chosen.Add(value);
            }
            Give(value);
            Aim.Look(value);
        }
    }

    /// <summary>Whether a press would work the control that has the focus. Until then nothing shows that it has it.</summary>
    public static bool IsReady => Current is { } control && Works(control);

    /// <summary>Where to show the focus: on its control, or on the list that has scrolled it out of view.</summary>
    public static Rect? Place =>
        Current is not { } control ? null
        : Reach.PointOn(control) != null ? Reach.PlaceOf(control)
        : OpenListAround(control)?.Box.ScreenBounds ?? (control == bought ? Reach.PlaceOf(control) : null);

    /// <summary>Gives the focus to a control that the player has not gone to himself.</summary>
    public static void Offer(Selectable? control)
    {
        // A key that is held on since then means nothing.
        if (control != Current)
            Input.StopRepeating();
        Give(control);
        Aim.Look(control);
    }

    /// <summary>Whether a press of the key would work this control, if it has the focus.</summary>
    public static bool Works(Selectable control) => Aim.Takes(control);

    /// <summary>Drops the player's choices, so that the default has the focus again.</summary>
    public static void Forget()
    {
        Chosen.Clear();
        IsShown = Input.UsingGamepad;
    }

    /// <summary>A control now takes another currency than when it was chosen.</summary>
    internal static void Distrust(Selectable control) => Chosen.Remove(control);

    /// <param name="step">The way that the direction pad or the keys ask for in this frame, or zero.</param>
    /// <param name="turn">1 to the next control, -1 to the one before, or 0.</param>
    internal static void Frame(Vector2 step, int turn)
    {
        Chosen.RemoveAll(control => !control.IsAlive() || (!control.Node.IsActive && OpenListAround(control) == null));
        bool goesOn = Input.GoOn.WasPressed && !IsHammeringOn();
        if (Input.IsPointing && step == Vector2.Zero)
            FollowCursor();
        // The control that the player sees it on takes the press, though a better one may have come in this instant.
        else if (
            Input.Submit.WasPressed || goesOn
                ? !(IsShown && Current is { } control && Reach.PointOn(control) != null)
                : IsShown && Clock.RealTime >= surveyAt
        )
            Survey();

        if (step != Vector2.Zero)
            Move(step);
        else if (turn != 0)
            GoRound(turn);
        else if (Input.Back.WasPressed)
            GoBack();
        // Under the cursor the south button is a click already, and a tap would set a slider to its middle.
        else if (Input.Submit.WasPressed && !Input.IsPointing && Current is not Slider)
            Submit();
        else if (goesOn && Current is { Role: Role.Onward })
            Submit();
        hasJustShown = false;
    }

    /// <summary>Whoever still presses for the ultimate has not seen what has come over the town.</summary>
    private static bool IsHammeringOn()
    {
        bool hasRested = Clock.RealTime >= wentOnAt + Aim.Glance;
        wentOnAt = Clock.RealTime;
        return isFighting = Joystick.InReach != null || (isFighting && !hasRested);
    }

    private static void Submit()
    {
        // Nobody means a control on which he has not seen the ring.
        bool isMeant = IsReady && !hasJustShown;
        Aim.Strike(isMeant ? Current : null);
        if (Current is { } control)
        {
            if (!isMeant)
                return;
            LetGo(control);
            Tap(control);
        }
        else if (Habits?.TakeIdlePress() == true)
        {
            IsShown = true;
            Survey();
        }
    }

    /// <summary>The player goes to a control himself, and has done with the price that he comes from.</summary>
    private static void Choose(Selectable? control)
    {
        if (Current is { } left && IsPrice(left))
            Chosen.Remove(left);
        Current = control;
        Aim.GoTo(control);
    }

    /// <summary>Says where the focus goes from a control that has done what it was pressed for.</summary>
    private static void LetGo(Selectable control)
    {
        // The next page has a default of its own.
        if (control.Role == Role.Page)
            Chosen.RemoveAll(chosen => chosen.Role == Role.Page);
        // Who presses on after a purchase means the same again, or else to leave.
        if (control.Cost == null || Habits?.BackAmong(Reach.Controls()) is not { } wayBack)
            return;
        bool isHisChoice = Chosen.Contains(control) || !IsPrice(control);
        Chosen.RemoveAll(chosen => chosen == wayBack || chosen == control);
        Chosen.Add(wayBack);
        if (isHisChoice)
            Chosen.Add(control);
        bought = control;
    }

    internal static bool IsPrice(Selectable control) => Habits?.IsPrice(control) == true;

    private static void GoBack()
    {
        if (Habits?.CloseOpen() == true)
            return;
        if (Habits?.BackAmong(Reach.Controls()) is { } way)
        {
            // What has opened by itself is not to be closed unread.
            BackAim.Look(way);
            if (BackAim.Sees(way))
                Tap(way);
        }
        else if (!Input.UsingGamepad)
            Input.Pause.Pressed.Invoke();
    }

    private static void FollowCursor() => Choose(Pointer.PressTargetAt(Input.Pointer)?.Get<Selectable>());

    /// <summary>Sees to it that the focus lies where it belongs on the screen as it is now.</summary>
    internal static void Survey()
    {
        surveyAt = Clock.RealTime + SurveyTime;
        var controls = Reach.Controls();
        // While the focus cannot be seen, Enter always means the default.
        if (!IsShown && Habits != null)
            Offer(Habits.DefaultAmong(controls));
        else if (bought is { Role: Role.Choice } taken && IsOneLess(taken, controls))
            Give(taken);
        else if (Chosen is [.., var last] && controls.Contains(last))
            Offer(last);
        else if (Chosen is [.., var lost] && lost != bought && OpenListAround(lost) is { } list)
            Aim.GoTo(Current = NearestIn(list, lost, controls) ?? lost);
        else
            Offer(
                Chosen.FindLast(control => controls.Contains(control) && !IsPrice(control))
                    ?? Habits?.DefaultAmong(controls)
            );
    }

    /// <summary>Of several prices one is used up. The player goes on from its place to the next.</summary>
    private static bool IsOneLess(Selectable taken, List<Selectable> controls) =>
        taken.IsAlive()
        && !controls.Contains(taken)
        && IsPrice(taken)
        && controls.Exists(control => control.Role == taken.Role && control.Cost == taken.Cost);

    private static void Give(Selectable? control)
    {
        if (control == current)
            return;
        var previous = Current;
        current = control;
        Pointer.Tell<IFocusListener, bool>(previous?.Node, false, static (listener, _) => listener.OnBlur());
        Pointer.Tell<IFocusListener, bool>(control?.Node, true, static (listener, _) => listener.OnFocus());
    }

    private static void Tap(Selectable? control)
    {
        if (control != null && Reach.PointOn(control) is { } point)
            Input.Touch(point);
    }
}
