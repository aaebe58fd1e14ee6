namespace kwb;

/// <summary>Keeps a boss's bar in the picture and clear of the top bar, for as long as it then still lies over him.</summary>
public sealed class BossBar : Component
{
    /// <summary>From the boss's feet to the bar's middle, and from there to its corner, in his own size.</summary>
    public Vector2 place,
        reach;

    protected override void OnLateFrame()
    {
        if (Camera.Main is not { } camera)
            return;
        var (boss, scale) = (Node.Parent!.Position, Node.Parent.Scale);
        var (home, room) = (boss + place * scale, reach * scale);
        var view = camera.View;
        var free = Rect.Between(view.Min + room, view.Max - room - new Vector2(0, TopUI.Height / camera.Zoom));
        Node.Position = Vector2.Clamp(free.ClosestPoint(home), boss - room.WithY(0), home + room.WithY(0));
    }
}
