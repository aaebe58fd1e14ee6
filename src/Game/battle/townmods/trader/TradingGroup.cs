namespace kwb;

/// <summary>The trader's stall beside the main base. It is only there by day.</summary>
public sealed class TradingGroup : Component
{
    public TraderZone traderZone = null!;

    /// <summary>Its place is the pad in front of the stall.</summary>
    public static Node Build()
    {
        var zone = new Node("TraderZone")
            .With(new TraderZone(), out var traderZone)
            .With(TownBuilder.StandingRoom())
            .With(
                Fx.Picture("Town/Zone/Pad", DrawLayer.Decal),
                Fx.Picture("Icons/Scroll", DrawLayer.Decal, scale: 0.42f).Set<SpriteRenderer>(mark => mark.Order = 2),
                Fx.Picture("TownMod/Stall").At(0, 1.9f)
            );
        // The tutorial's arrow hangs at the last child.
        zone.AddChild("ArrowPoint");
        return new Node("Trader").With(new TradingGroup { traderZone = traderZone }).With(zone.Hidden());
    }

    public void ActiveTraderZone(bool active)
    {
        var isNight = LevelManager.Current.nightMode;
        traderZone.Node.SetActive(active && !isNight);
        Log.Info(
            isNight ? "hide trader zone not Day mode"
            : active ? "show trader zone Active"
            : "hide trader zone not Active"
        );
    }

    // Nothing in the game calls what follows.

    public void Setup() => UIUtils.SharedInstance.GetPopup<TownModTraderPanel>().ResetOnNewWave();
}
