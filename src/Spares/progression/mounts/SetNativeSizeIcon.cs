namespace kwb.UI;

/// <summary>Shows the icon on its node at three quarters of the size that it was drawn.</summary>
public sealed class SetNativeSizeIcon : Component
{
    public Image imageIcon = null!;

    protected override void OnFirstFrame()
    {
        imageIcon = Node.Require<Image>();
        imageIcon.SetNativeSize();
        Node.LocalScale = new Vector2(0.75f);
    }
}
