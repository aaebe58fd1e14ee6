/*
 * Listens for thunder hits and burns the struck node with a fixed damage, whatever its tag.
 */
namespace kwb;

/// <summary>Sets fire to whatever thunder strikes.</summary>
public class BurnOnLightning : Component
{
    private const int BurnDamage = 3;

    protected override void OnFirstFrame() => this.AddObserver(OnStrike, ThunderGenerator.ThunderHitEvent);

    protected override void OnDestroy() => this.RemoveObserver(OnStrike, ThunderGenerator.ThunderHitEvent);

    private void OnStrike(object? sender, object? struck)
    {
        // The event argument is untyped, so anything but a Node is ignored.
        if (struck is Node unit)
            BurnSystem.SharedInstance.Burn(unit, BurnDamage, BurnSystem.UsualInterval);
    }
}
