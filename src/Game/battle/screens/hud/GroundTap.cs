namespace kwb.UI;

/// <summary>Lies on the stick: a tap about the hero asks for what the ground offers him, should he have closed it.</summary>
public sealed class GroundTap : Component, IPressListener
{
    /// <summary>World units round the hero that take in the pad and its building.</summary>
    private const float Reach = 6;

    /// <summary>World units by which a tap may slip. Who drags farther is steering.</summary>
    private const float Slip = 0.5f;

    void IPressListener.OnClick(PointerEvent e)
    {
        if (Camera.Main is not { } camera)
            return;
        var place = camera.ScreenToWorld(e.Position);
        if (
            Vector2.Distance(place, camera.ScreenToWorld(e.PressedAt)) < Slip
            && Vector2.Distance(place, Battlefield.Hero.Position) < Reach
        )
            TownSights.OfferUnderHero?.OfferAgain();
    }
}
