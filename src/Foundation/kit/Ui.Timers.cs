namespace kwb;

public static partial class Ui
{
    /// <summary>A clock and the time left, on a dark capsule.</summary>
    /// <param name="sentence">The key of a text round the time, such as UI_ENDS_IN or UI_RESETS_IN.</param>
    public static Node Countdown(out Countdown countdown, string? sentence = null) =>
        Piece(
            out countdown,
            timer =>
            {
                timer.sentence = sentence;
                return TimeCapsule(out timer.label);
            }
        );

    /// <summary>The look of a <see cref="Countdown"/>, for a time that is worked out otherwise.</summary>
    public static Node TimeCapsule(out Label time) =>
        Surface("Capsule", "Ui/Pill", Theme.Dusk)
            .With(new RowLayout { Padding = new Padding(8, 0, 24, 0), Spacing = 8 })
            .With(Icon("Icons/Clock", 48), Number(out time).TextScale(0.78f))
            .Size(120, 60)
            .Hug(Axes.X);

    /// <summary>The time alone, small enough for a tile or a round button.</summary>
    public static Node CountdownTag(out Countdown countdown) => Piece(out countdown, timer => Tag(out timer.label));

    /// <summary>A few figures under a tile or a round button.</summary>
    public static Node Tag(out Label label) => Chip(out label, Tone.Dark).TextScale(0.76f).Pad(12, 0).Height(34);
}
