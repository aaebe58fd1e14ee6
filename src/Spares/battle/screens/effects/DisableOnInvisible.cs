namespace kwb;

/// <summary>Hides its node once its sprite has left the view.</summary>
public sealed class DisableOnInvisible : Component
{
    private bool wasSeen;

    protected override void OnEnable() => wasSeen = false;

    protected override void OnLateFrame()
    {
        if (Get<SpriteRenderer>() is { IsOnScreen: true })
            wasSeen = true;
        else if (wasSeen)
            Node.Hide();
    }
}
