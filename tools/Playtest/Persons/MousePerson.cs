/*
 * Plays a person with a mouse, for whom a click is heard only if the very control that he aimed at
 * acts. The base class hands the game's taps to Press, which clicks again until the control
 * answers, changes, moves away or has used up his tries. Misses are noted in Hearing, except where
 * the control has changed or gone.
 */
namespace Duskmere.Playtest;

/// <summary>His hand travels to the control, rests there and clicks.</summary>
internal sealed class MousePerson(PlaytestGame game, float pace, Hearing hearing) : Person(game, pace, hearing)
{
    private const int TravelFrames = 7;

    protected override void Press(Selectable control, Vector2 point)
    {
        MoveTo(point);
        for (int tries = 0; tries < MostTries && IsReadyFor(control); tries++)
        {
            // It may have slid on.
            if (Pointer.PressTargetAt(point) != control.Node)
                return;
            // Read before the click, since a click that works may change the control or take it
            // out of sight.
            var (path, words, seen) = (control.Node.Path, Sight.WordsOn(control), Sight.TimeOf(control));
            var acted = Strike();
            Sight.Look();
            bool isHeard = acted == control;
            // Something has come in between.
            if (!isHeard && (!control.IsAlive() || Sight.WordsOn(control) != words))
                return;
            Hearing.Note(path, words, seen, isHeard);
            if (isHeard)
                return;
        }
        // What has gone away meanwhile has not refused him.
        if (Sight.Sees(control))
            Rest();
    }

    protected override void GoTo(Selectable control) => MoveTo(control.Box.ScreenBounds.Center);

    protected override Selectable? Strike() =>
        Strike(() => Input.FeedPointer(Input.Pointer, down: true), () => Input.FeedPointer(Input.Pointer, down: false));

    private void MoveTo(Vector2 point)
    {
        var from = Input.Pointer;
        // The last step is 7/7 and so ends on the point; a pointer already there costs no frame.
        for (int frame = 1; frame <= TravelFrames && from != point; frame++)
        {
            Input.FeedPointer(Vector2.Lerp(from, point, frame / (float)TravelFrames), down: false);
            Game.RunFrames();
        }
    }
}
