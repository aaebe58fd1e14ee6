namespace kwb;

/// <summary>A card that points at what it is about, and goes with it.</summary>
public sealed class Callout : Component
{
    /// <summary>Canvas units from the card's corner to the nearest place for the tail.</summary>
    private const float Corner = 60;

    /// <summary>Canvas units by which its subject may bob.</summary>
    private const float Slack = 24;

    public Box card = null!;
    public Image tail = null!;

    /// <summary>What it points at, and where that lay: a list may scroll it away.</summary>
    private Node? subject;
    private Vector2 subjectAt;

    /// <param name="lift">Canvas units from the target to the card's edge.</param>
    /// <param name="hangs">Below the target, not above it.</param>
    /// <param name="about">What lies at the target, if the edge of a list may have cut that off.</param>
    public void PointAt(Vector2 target, float lift, bool hangs, Node? about = null)
    {
        subject = about ?? Pointer.HitAt(target);
        subjectAt = subject?.Position ?? target;
        this.Show();
        Position = target + new Vector2(0, hangs ? -lift : lift);
        card.Pivot = hangs ? Spot.Top : Spot.Bottom;
        // Moved inwards until all of it is in the window.
        var reach = Vector2.Max((Viewport.Size - new Vector2(card.Width + Theme.Gap, 0)) / 2, Vector2.Zero);
        card.Offset = new Vector2(
            Math.Clamp(Position.X, -reach.X, reach.X) - Position.X,
            hangs ? 0 : MathF.Min(0, reach.Y - Position.Y - card.Height)
        );
        var tailReach = MathF.Max(card.Width / 2 - Corner, 0);
        var tailX = Math.Clamp(0, card.Offset.X - tailReach, card.Offset.X + tailReach);
        tail.Node.Turned(hangs ? 180 : 0).On(Spot.Centre, tailX, hangs ? 11 : card.Offset.Y - 11);
        tail.Color = hangs ? Theme.Paper : Theme.PaperEdge;
    }

    /// <summary>Whether the card fits between the target and the window's lower edge.</summary>
    public bool FitsBelow(Vector2 target, float lift) => target.Y - lift - card.Height > -Viewport.Size.Y / 2;

    protected override void OnFrame()
    {
        if (
            subject is not null
            && !(subject.IsAlive() && subject.IsActive && subject.Position.DistanceTo(subjectAt) < Slack)
        )
            this.Hide();
    }

    /// <param name="card">A <see cref="Ui.Card(ReadOnlySpan{Node?})"/>.</param>
    public static Node Build(out Callout callout, Node card) =>
        Ui.Piece(
                out callout,
                made => Ui.Stack(0, 0, card.At(Spot.Bottom).As(out made.card), Ui.Picture("Ui/Tail").As(out made.tail))
            )
            .Hidden();
}
