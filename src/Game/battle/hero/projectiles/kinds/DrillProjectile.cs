namespace kwb;

/// <summary>Flies straight, whatever steering, arc or trail its recipe asks for.</summary>
public class DrillProjectile : Projectile
{
    protected override void OnFrame() { }
}
