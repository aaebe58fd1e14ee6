namespace kwb.UI;

public sealed record PowerupProperties(Powerup powerup) : IUIProperties;

/// <summary>Describes a power-up on whichever of its three elements it has.</summary>
public sealed class PowerupWidget : Widget<PowerupProperties>
{
    public Image? icon;
    public Label? nameText,
        descriptionText;

    public override void SetProperties(PowerupProperties properties)
    {
        icon?.Sprite = properties.powerup.icon;
        nameText?.Text = properties.powerup.nameString;
        descriptionText?.Text = properties.powerup.description;
    }
}
