namespace kwb;

/// <summary>A beam from its node to a unit, with a mark at either end.</summary>
public sealed class LightingStrikeLineRender : Component
{
    public LineRenderer lineRenderer = null!;
    public Node? beamStart,
        beamEnd;

    [Transient]
    public Node? target;

    /// <summary>Draws it where its ends are now; without a target it hides.</summary>
    public void SetLigthing()
    {
        Node.SetActive(target is not null);
        if (target is null)
            return;
        var end = target.Position + new Vector2(0, ShotBuilder.ChestHeight);
        lineRenderer.Set(Position, end);
        beamStart?.Position = Position;
        beamEnd?.Position = end;
    }
}
