namespace kwb;

/// <summary>Rattles around the screen, never bouncing off the same edge twice running.</summary>
public class CaltropsProjectile : EdgeBouncingProjectile
{
    protected override void OnFrame()
    {
        if (EdgePassed() is not ScreenEdge.None and var edge)
            TurnBackFrom(currentScreenEdge = edge);
    }
}
