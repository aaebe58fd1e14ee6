namespace kwb;

/// <summary>The kit's ready-made motions. All of them run in real time.</summary>
public static class Flourishes
{
    /// <summary>Real seconds in which a piece comes, goes or makes way.</summary>
    private const float WayTime = 0.15f;

    /// <summary>
    /// Called in every frame, fades out what makes way for something else, and back in. What has yet to come up does not do so
    /// only to go.
    /// </summary>
    public static void FadeTowards(this Group piece, bool isSeen) =>
        piece.Alpha =
            isSeen || piece.Opacity > 0 ? Maths.MoveTowards(piece.Alpha, isSeen ? 1 : 0, Clock.RealDelta / WayTime) : 0;

    extension(Node piece)
    {
        /// <summary>Springs up whenever its panel is shown.</summary>
        public Node PopsIn() => piece.With(new GeneralPopupTweener { duration = 0.24f, animationCurve = Theme.Pop });

        /// <summary>Fades in whenever its panel is shown after having been hidden.</summary>
        public Node FadesIn(float seconds) =>
            piece.With(new Group { Alpha = 0 }).With(new AlphaTween { duration = seconds });

        /// <summary>Fades whenever it is shown or hidden, and is in and out of reach at once all the same.</summary>
        public Node Gradual()
        {
            piece.GetOrAdd<Group>().FadeSeconds = WayTime;
            return piece;
        }

        public Node Pulsing() => piece.With(new Sway { swell = 0.06f });

        public Node Bobbing(float height = 14) => piece.With(new Sway { reach = new Vector2(0, height) });

        public Node Spinning(float degreesPerSecond = 360) => piece.With(new Sway { spin = degreesPerSecond });
    }
}
