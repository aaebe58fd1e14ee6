/*
 * Adds up the distance the effect's node moves each frame and, at every distanceToCast, burns the
 * enemies within range.
 */
namespace kwb;

/// <summary>Sets the enemies around the hero alight every few steps.</summary>
public sealed class BurnOnWalk : HeroEffect
{
    public Particles? particles;
    public float range;
    public float distanceToCast;
    public int burnDamage;

    private float _distanceCtr;
    private Vector2 _lastPos;

    /// <summary>
    /// Without this the first frame would count the way from the default position as walked.
    /// </summary>
    protected override void OnFirstFrame() => _lastPos = Position;

    protected override void OnFrame()
    {
        _distanceCtr += Position.DistanceTo(_lastPos);
        _lastPos = Position;
        if (_distanceCtr < distanceToCast)
            return;
        // The surplus carries over: with 3 to cast, 3.4 walked leaves 0.4 for the next.
        _distanceCtr -= distanceToCast;
        particles?.Play();
        foreach (var collider in Physics.OverlapCircle(Position, range, Layers.Enemy))
        {
            if (!AIUtilities.IsEnemyGO(collider.Node))
                continue;
            BurnSystem.SharedInstance.Burn(collider.Node, WithAttack(burnDamage), BurnSystem.UsualInterval);
            collider.Node.GetInChildren<FlashSprite>()?.Flash();
        }
    }
}
