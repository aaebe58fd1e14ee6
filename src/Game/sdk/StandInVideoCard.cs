namespace kwb;

/// <summary>Three seconds of a card where a rewarded video would play. Closing it early forfeits the reward.</summary>
public sealed class StandInVideoCard : Panel
{
    private const string TemplatePath = "Popups/StandInVideoCard";

    /// <summary>Real seconds: the game is usually paused behind it.</summary>
    private const float Length = 3,
        LongestAnswer = 1;

    public Image progress = null!;
    public Label countdown = null!;

    private Action? closed;

    /// <summary><paramref name="closed"/> always runs, and after <paramref name="watched"/> has had a frame to pay out.</summary>
    public static void Play(Action shown, Action watched, Action closed)
    {
        var canvas = Scene.Add(Canvas.Create("Video", CanvasOrder.Transition).Node);
        var card = Templates.Spawn(TemplatePath, canvas).Require<StandInVideoCard>();
        card.closed = closed;
        card.SetCloseCallBack(canvas.Destroy);
        card.Show();
        card.Run(card.CountDown(shown, watched));
    }

    // However the card goes, even with its scene, the caller is told.
    protected override void OnDestroy()
    {
        if (closed is not null)
            Loop.Post(closed);
    }

    [Template(TemplatePath)]
    private static Node Build() =>
        Ui.Popup<StandInVideoCard>(
            "VIDEO_TITLE",
            card =>
                Ui.Column(
                    Ui.Icon("Icons/Video", 220).Pulsing(),
                    Ui.Body("VIDEO_TEXT"),
                    Ui.Bar(out card.progress, out card.countdown, height: 64),
                    Ui.Small("VIDEO_HINT")
                ),
            tone: Tone.Primary,
            // The cross alone closes it: a stray tap beside the card must not cost the reward.
            close: (card, cross) => card.closeButton = cross
        );

    private IEnumerator<Wait> CountDown(Action shown, Action watched)
    {
        for (var played = 0f; played < Length; played += Clock.RealDelta)
        {
            progress.Fill = played / Length;
            countdown.Text = $"{Maths.Ceiling(Length - played)}";
            yield return Wait.Frame;
            if (played == 0)
                shown();
        }
        watched();
        yield return Wait.Frame;
        // It stays until what it has earned can take its place.
        var patience = Clock.RealTime + LongestAnswer;
        yield return Wait.Until(() => !Changes.AreUnderWay || Clock.RealTime > patience);
        Hide();
    }
}
