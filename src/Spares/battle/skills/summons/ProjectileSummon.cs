/*
 * Seeks an enemy from the hero's side, and on touching one deals its damage and hides its node.
 */
namespace kwb;

/// <summary>A body that leaves its maker, rams one enemy and vanishes.</summary>
public class ProjectileSummon : Summon
{
    public int baseDamage = 1;

    protected override void Init() => Get<SeekEnemy>()?.player = Battlefield.Hero.Node;

    protected override void OnEnable() => this.StartDelayMethod(0, () => Node.SetParent(null));

    protected override void OnContactEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Enemy)
            return;
        // The modified damage is rounded up, then negated: 1.2 is passed as -2.
        other.Get<Health>()?.Hurt(-MathF.Ceiling(summonDamageMod.Modify(baseDamage)), Color.Clear, false, ai_owner);
        Node.Hide();
    }
}
