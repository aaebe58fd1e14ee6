namespace kwb.RuneSystem;

/// <summary>The hero and the present crews are invincible for X seconds.</summary>
public sealed class TownModRune_14100089 : TownModRune
{
    protected override void Init(float x, float y)
    {
        if (IsRestoring)
            return;
        ShieldHero();
        foreach (var crew in AIController.SharedInstance.listCrews)
            Set(true, crew.SetInvulnerable);
        After(MathF.Floor(x), OnDetach);
    }
}
