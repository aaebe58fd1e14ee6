namespace kwb;

/// <summary>For development: the smoothed frame time in the top left corner. Add it to any node of a canvas.</summary>
public sealed class FPS_Counter : Widget
{
    private static readonly string[] MobPools = ["Mob_001", "Mob_002", "Mob_003"];

    private readonly TextLayout text = new();
    private float deltaTime;

    public int CountActiveObjects(string tag) =>
        ObjectPooler.SharedInstance.GetAllPooledObjects(tag)?.Count(copy => copy.IsActive) ?? 0;

    public int CountAll() => MobPools.Sum(CountActiveObjects);

    protected override void OnFrame() => deltaTime += (Clock.RealDelta - deltaTime) * 0.1f;

    protected override void Draw(DrawList list, in Brush brush)
    {
        var style = new TextStyle(Font.Body, Viewport.Size.Y * 2 / 100)
        {
            Align = TextAlign.Left,
            Anchor = TextAnchor.Top,
        };
        text.Set($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)", style, Viewport.Size);
        list.Text(text, Matrix3x2.Identity, Color.Red);
    }
}
