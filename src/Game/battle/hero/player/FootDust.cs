namespace kwb;

/// <summary>Kicks up dust while the hero runs.</summary>
public class FootDust : Component
{
    private const float PuffsPerSecond = 14;

    public PlayerController hero = null!;

    protected override void OnFrame() =>
        Node.Require<Particles>().Rate = hero.IsMoving && !hero.playerHealth.isDead ? PuffsPerSecond : 0;
}
