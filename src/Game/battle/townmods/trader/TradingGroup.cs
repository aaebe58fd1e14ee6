namespace kwb;

/// <summary>The trader's stall beside the main base. It is only there by day.</summary>
public sealed class TradingGroup : Component
{
    /// <summary>He looks left and right, and waves.</summary>
    private static readonly Clip Tending = new Clip(ANIM_FIELD.Idle, 6) { Loop = true }
        .Key("Head", Channel.Y, 0, -0.08f, 0, -0.08f, 0, -0.08f, 0, -0.08f, 0)
        .Key("Head", Channel.Rotation, (0.05f, 0), (0.1f, 8), (0.3f, 8), (0.36f, -8), (0.56f, -8), (0.62f, 0))
        .Key("Arm", Channel.ScaleY, (0.64f, 0), (0.68f, 1), (0.9f, 1), (0.94f, 0))
        .Key("Arm", Channel.Rotation, (0.68f, 0), (0.72f, -25), (0.76f, 15), (0.8f, -25), (0.84f, 15), (0.9f, 0));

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
                Figure
                    .Of("TownMod/Stall", shadow: 0)
                    .Part("Head", "TownMod/Trader", new(0, 1.25f), order: -1)
                    .Part("Arm", "TownMod/Paw", new(1.1f, 1.3f), order: -1)
                    .Animated(Motions.Pop(ANIM_FIELD.appear).Key("Arm", Channel.ScaleY, 0).Then(Tending.Name), Tending)
                    .Node.At(0, 1.9f)
            );
        // The tutorial's arrow hangs at the last child.
        zone.AddChild("ArrowPoint");
        return new Node("Trader").With(new TradingGroup { traderZone = traderZone }).With(zone.Gradual().Hidden());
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
