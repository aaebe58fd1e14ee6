using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>
/// What a person has before his eyes: each control that lies open to a press, with the words on its card, and since when.
/// It knows of no rule that the game may have for presses.
/// </summary>
internal sealed partial class Sight
{
    /// <summary>Real seconds between two looks.</summary>
    private const float LookTime = 0.05f;

    /// <summary>Canvas units up to which what lies round a control is its card, and not the screen.</summary>
    private const float CardHeight = 700;

    /// <summary>Canvas units by which a control may move from one look to the next and still be read.</summary>
    private const float Drift = 8;

    private readonly Dictionary<Selectable, View> views = [];
    private float lookedAt = float.NegativeInfinity;
    private float ringSince;

    private sealed record View(Node Card, string Words, Vector2 Place, float Since);

    /// <summary>The control that the ring lies round, if it shows.</summary>
    public Selectable? Ring { get; private set; }

    /// <summary>Seconds for which the ring has been where it is.</summary>
    public float RingTime => Clock.RealTime - ringSince;

    public IEnumerable<Selectable> Controls => views.Keys;

    public bool Sees(Selectable control) => views.ContainsKey(control);

    /// <summary>Seconds for which the control has lain open, at rest and with the words that it has now.</summary>
    public float TimeOf(Selectable control) =>
        views.TryGetValue(control, out var view) ? Clock.RealTime - view.Since : 0;

    public string WordsOn(Selectable control) => views.TryGetValue(control, out var view) ? view.Words : "";

    /// <summary>To be called in each frame.</summary>
    public void Glance()
    {
        if (Clock.RealTime - lookedAt > LookTime - 0.001f)
            Look();
    }

    public void Look()
    {
        lookedAt = Clock.RealTime;
        HashSet<Selectable> open = [.. Canvas.Visible().OfType<Selectable>().Where(IsOpen)];
        foreach (var gone in views.Keys.Where(control => !open.Contains(control)).ToList())
            views.Remove(gone);
        foreach (var control in open)
        {
            var view = views.GetValueOrDefault(control);
            var card = view?.Card ?? CardOf(control);
            string words = Read(card);
            var place = control.Box.ScreenBounds.Center;
            bool isKnown = view?.Words == words && Vector2.Distance(view.Place, place) < Drift;
            views[control] = new View(card, words, place, isKnown ? view!.Since : lookedAt);
        }
        var ring = Focus.IsShown && Focus.Place is not null ? Focus.Current : null;
        if (ring != Ring)
            (Ring, ringSince) = (ring, lookedAt);
    }

    private static bool IsOpen(Selectable control) =>
        control.IsUsable
        && (
            Pointer.PressTargetAt(control.Box.ScreenBounds.Center) == control.Node
            || (Reach.FillsScreen(control) && Reach.PointOn(control) is not null)
        );

    /// <summary>The control with the texts and pictures round it that no other control shares.</summary>
    private static Node CardOf(Selectable control)
    {
        var card = control.Node;
        while (
            !Reach.FillsScreen(control)
            && card.Parent is { } around
            && around.Get<Box>() is { } box
            && box.ScreenBounds.Size.Y < CardHeight
            && around.GetAllInChildren<Selectable>().TrueForAll(other => other == control || other.Node == around)
        )
            card = around;
        return card;
    }

    /// <summary>A clock that runs down says nothing new.</summary>
    private static string Read(Node card) => Times().Replace(DrivenGame.CaptionOf(card), "#");

    [GeneratedRegex(@"\d+(:\d\d)+|\b(\d+ ?[dhms]\b ?)+")]
    private static partial Regex Times();
}
