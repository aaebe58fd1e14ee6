namespace kwb.UI;

/// <summary>A few rings of light that mark where something lands, also in a pause. When all are busy, nothing shows.</summary>
public sealed class CircleFlashes : Component
{
    private const float Seconds = 0.5f;

    public List<Image> poolCircle = [];

    /// <param name="layer">Of what lands there, if not these flashes' own.</param>
    public void FlashAt(Vector2 position, Node? layer = null)
    {
        if (!Node.IsActive || poolCircle.Find(circle => !circle.Node.ActiveSelf) is not { } ring)
            return;
        (layer ?? Node).AddChild(ring.Node);
        (ring.Position, ring.Alpha) = (position, 1);
        ring.Show();
        ring.Node.Scaled(0.3f).ScaleTo(1, Seconds).Eased(Ease.OutQuad).InRealTime();
        ring.FadeTo(0, Seconds).InRealTime().OnComplete(ring.Hide);
    }

    public void HideAll() => poolCircle.ForEach(circle => circle.Hide());

    public static Node Build(int count, float size) =>
        Ui.Piece<CircleFlashes>(pool =>
        {
            var layer = Ui.Layer();
            for (var i = 0; i < count; i++)
            {
                layer.With(Ui.Icon(out var ring, "Ui/Ring", size).Tinted(Tone.Gold).Hidden());
                pool.poolCircle.Add(ring);
            }
            return layer;
        });
}
