namespace Duskmere.Engine;

/// <summary>A control that is clicked.</summary>
public sealed class Button : Selectable
{
    public readonly Signal Clicked = new();

    /// <summary>The picture on the button's own node.</summary>
    public Image? Image => Node.Get<Image>();

    private protected override void Act() => Clicked.Invoke();
}
