using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>
/// What a person has before his eyes: each control that lies open to a press, with the words and pictures on its card, and
/// since when. It knows of no rule that the game may have for presses.
/// </summary>
internal sealed partial class Sight
{
    /// <summary>Real seconds between two looks.</summary>
    private const float LookTime = 0.05f;

    /// <summary>Canvas units up to which what lies round a control is its card, and not the screen.</summary>
    private const float CardHeight = 700;

    /// <summary>Canvas units by which a control may move from one look to the next and still be read.</summary>
    private const float Drift = 1;

    private readonly Dictionary<Selectable, View> views = [];
    private float lookedAt = float.NegativeInfinity;
    private float ringSince;

    private sealed record View(Node Card, string Words, string Pictures, Vector2 Place, float Since);

    /// <summary>The control that the ring lies round, if it shows.</summary>
    public Selectable? Ring { get; private set; }

    /// <summary>Seconds for which the ring has been where it is.</summary>
    public float RingTime => Clock.RealTime - ringSince;

    public IEnumerable<Selectable> Controls => views.Keys;

    public bool Sees(Selectable control) => views.ContainsKey(control);

    /// <summary>Seconds for which the control has lain open, at rest and with the look that it has now.</summary>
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
            var place = control.Box.ScreenBounds.Center;
            bool isAtRest = view is not null && Vector2.Distance(view.Place, place) < Drift;
            // What moves may still be laid out.
            var card = isAtRest ? view!.Card : CardOf(control);
            var (words, pictures) = (Read(card), PicturesOn(card));
            bool isKnown = isAtRest && view!.Words == words && view.Pictures == pictures;
            views[control] = new View(card, words, pictures, place, isKnown ? view!.Since : lookedAt);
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

    /// <summary>The control with what lies round it, as far as it shares that with no other of its size.</summary>
    private static Node CardOf(Selectable control)
    {
        var card = control.Node;
        while (
            !Reach.FillsScreen(control)
            && card.Parent is { } around
            && around.Get<Box>() is { } box
            && box.ScreenBounds.Size.Y < CardHeight
            && around.GetAllInChildren<Selectable>().TrueForAll(other => IsPartOfCard(other, around))
        )
            card = around;
        return card;

        bool IsPartOfCard(Selectable other, Node around) =>
            other == control || !other.TakesFocus || other.Node == around || AreaOf(other) < AreaOf(control) / 2;

        static float AreaOf(Selectable control) => control.Box.Width * control.Box.Height;
    }

    /// <summary>A clock that runs down says nothing new.</summary>
    private static string Read(Node card) => Times().Replace(DrivenGame.CaptionOf(card), "#");

    /// <summary>What it shows, without the frames of the kit.</summary>
    private static string PicturesOn(Node card) =>
        string.Concat(
            card.GetAllInChildren<Image>().Select(image => image.Sprite?.Id).Where(id => id?.StartsWith("Ui/") == false)
        );

    [GeneratedRegex(@"\d+(:\d\d)+|\b(\d+ ?[dhms]\b ?)+")]
    private static partial Regex Times();
}
