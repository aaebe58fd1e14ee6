namespace kwb.UI;

/// <summary>Shows a rune on the card when its button gains the focus.</summary>
public sealed class RuneDescriptionSetOnSelect : Component, IFocusListener
{
    public RuneIcon runeIcon = null!;
    public RuneDescription runeDescription = null!;

    void IFocusListener.OnFocus() => runeDescription.data = runeIcon.data;
}
