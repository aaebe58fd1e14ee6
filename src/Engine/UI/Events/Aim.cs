namespace Duskmere.Engine;

/// <summary>
/// What a hand would press now, and whether the player can mean it. This is the one rule for the pointer, the keys and
/// the gamepad. A control takes a press once he has had a <see cref="Glance"/> at what it would do. What chooses, does
/// or buys something also wants the hand to have rested for as long, unless it costs nothing and has just been done: so
/// who hammers only gets on and back, and repeats himself. Where each purchase raises the price before his eyes, it is
/// enough that the last one is as long ago. What his own press has brought waits for the end of a slow
/// <see cref="DoubleClick"/>; a price in another currency than he has last paid with, for a <see cref="SecondThought"/>.
/// </summary>
public sealed class Aim
{
    /// <summary>Real seconds in which nobody sees a thing and answers it.</summary>
    public const float Glance = 0.3f;

    /// <summary>Real seconds in which a second click may still belong to the first.</summary>
    private const float DoubleClick = 0.55f;

    /// <summary>Real seconds in which who clicks on at his ease may not have noticed that it costs something else now.</summary>
    private const float SecondThought = 1.1f;

    /// <summary>Real seconds for which he expects his last purchase to raise its price.</summary>
    private const float Expectation = 1;

    private Sighting now,
        before;

    /// <summary>When the sight before this one was last there.</summary>
    private float leftAt;
    private float lookedAt,
        pressedAt = float.NegativeInfinity;

    /// <summary>The last control that has taken a press, and when.</summary>
    private Selectable? worked;
    private float workedAt;

    /// <summary>The currency that it took, until another control has lain over it, and what its price said then.</summary>
    private string? paid,
        paidTerms;

    /// <summary>The last currency that any control took. A video and a gift count as one, too.</summary>
    private string? spent;

    /// <summary>The player has gone to a control himself.</summary>
    public void GoTo(Selectable? control)
    {
        Forget(control);
        (now, before) = (new(control, control?.Terms, float.NegativeInfinity), default);
        (lookedAt, pressedAt) = (Clock.RealTime, float.NegativeInfinity);
    }

    /// <summary>Notes what lies before him, now and then and at each press: it may have changed by itself.</summary>
    public void Look(Selectable? control)
    {
        var (terms, last) = (control?.Terms, lookedAt);
        lookedAt = Clock.RealTime;
        if (now.Shows(control, terms))
            return;
        Forget(control);
        // What was only covered for a moment has been seen, and what a press has brought was not there before it.
        float since =
            IsExpected(control) ? float.NegativeInfinity
            : before.Shows(control, terms) && lookedAt <= leftAt + Glance ? before.Since
            : MathF.Max(last, workedAt);
        (before, leftAt, now) = (now, last, new(control, terms, since));
    }

    /// <summary>Whether the control asks what he has just paid there, or more of it.</summary>
    private bool IsExpected(Selectable? control) =>
        paid != null && control?.Cost == paid && Clock.RealTime <= workedAt + Expectation;

    /// <summary>What another control has covered may be another thing since.</summary>
    private void Forget(Selectable? cover)
    {
        if (cover != null && cover != worked)
            paid = null;
    }

    /// <summary>Whether he has seen what lies there.</summary>
    public bool Sees(Selectable control) => Clock.RealTime >= SeenSince(control) + Glance;

    /// <summary>Whether a press would work the control.</summary>
    public bool Takes(Selectable control) =>
        Sees(control)
        && (
            HasRested(control)
            || control.Role is not (Role.Loss or Role.Choice or Role.Action or Role.CallToAction)
            || (control == worked && control.ShownAt <= workedAt && !Focus.IsPrice(control))
        );

    private bool HasRested(Selectable control)
    {
        // What he has only uncovered he may know, and mean at once, unless it would cost him something.
        float since = Focus.IsPrice(control) ? SeenSince(control) : control.ShownAt;
        bool hasBroughtIt = pressedAt >= workedAt && since >= workedAt;
        float lastAt = HasRaised(control) ? workedAt : pressedAt;
        if (Clock.RealTime < lastAt + Glance)
            return false;
        return !hasBroughtIt || Clock.RealTime >= workedAt + (AsksAnother(control) ? SecondThought : DoubleClick);
    }

    /// <summary>
    /// Whether it asks another currency than he has last paid with, and no press in vain has told him so, for which a
    /// double click is too quick. In the open town he builds for one thing and begins the night for another.
    /// </summary>
    private bool AsksAnother(Selectable control) =>
        Focus.IsPrice(control) && control.Cost != spent && pressedAt < workedAt + Glance && Joystick.InReach == null;

    /// <summary>Whether the price tells him that his last press has bought, and what the next one takes.</summary>
    private bool HasRaised(Selectable control) =>
        control == worked && paid != null && control.ShownAt <= workedAt && control.Terms != paidTerms;

    private float SeenSince(Selectable control) => MathF.Max(now.Since, control.ShownAt);

    /// <param name="control">What the press has gone to; null if it was refused.</param>
    public void Strike(Selectable? control)
    {
        pressedAt = Clock.RealTime;
        if (control == null)
            return;
        (worked, workedAt) = (control, pressedAt);
        (paid, paidTerms) = Focus.IsPrice(control) ? (control.Cost, control.Terms) : default;
        spent = control.Cost ?? spent;
    }

    private readonly record struct Sighting(Selectable? Control, string? Terms, float Since)
    {
        public bool Shows(Selectable? control, string? terms) => Control == control && Terms == terms;
    }
}
