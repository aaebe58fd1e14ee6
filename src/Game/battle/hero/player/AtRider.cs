namespace kwb;

/// <summary>Keeps an effect at the hero's height, also where he sits on a mount.</summary>
public sealed class AtRider : Component
{
    /// <summary>World units from his hip.</summary>
    public float height;

    /// <summary>A bubble that protects him.</summary>
    public static Node Bubble(Color color) =>
        Fx.Picture("Hero/Bubble", DrawLayer.Effects, color).With(new AtRider { height = 1 });

    protected override void OnLateFrame() =>
        Node.Position = Battlefield.Hero.Position.WithY(Battlefield.Hero.playerSprite.torso.Position.Y + height);
}
