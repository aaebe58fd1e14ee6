namespace Duskmere.Engine.Tests;

/// <summary>A test with a canvas to put boxes on.</summary>
public abstract class WidgetTest : EngineTest
{
    protected WidgetTest() => Screen = Scene.Add(Canvas.Create("Screen").Node);

    protected Node Screen { get; }

    protected static Box BoxIn(Node parent, float width = 0, float height = 0, params Component[] components)
    {
        var box = parent.AddChild("Box").Add(new Box { Extent = new(width, height) });
        foreach (var component in components)
            box.Node.Add(component);
        return box;
    }

    /// <summary>As a player does, who has seen what he taps.</summary>
    protected void Tap(float x, float y)
    {
        RunFor(Aim.Glance);
        TapAtOnce(x, y);
    }

    protected void TapAtOnce(float x, float y)
    {
        Input.Tap(new(x, y));
        RunFrames();
    }

    /// <summary>Presses at the first point and moves through the rest, a frame each, without letting go.</summary>
    protected void Hold(params Vector2[] points)
    {
        foreach (var point in points)
        {
            Input.FeedPointer(point, down: true);
            RunFrames();
        }
    }

    protected void LetGo() => Feed(Input.Latest with { PointerDown = false });

    protected void TakeUpPad()
    {
        Feed(new InputState { Stick = Vector2.UnitX });
        Feed(default);
    }

    protected void Feed(InputState state)
    {
        Input.Feed(state);
        RunFrames();
    }
}
