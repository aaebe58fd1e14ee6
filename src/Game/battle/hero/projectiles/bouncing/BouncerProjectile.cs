namespace kwb;

/// <summary>Jumps from enemy to enemy until its bounces are used up.</summary>
public class BouncerProjectile : Projectile
{
    private const float JumpRange = 15;

    /// <summary>Played at each jump.</summary>
    public SoundName? soundBouncer;

    public override void OnTriggerEnemy(AIComponent ai)
    {
        base.OnTriggerEnemy(ai);
        if (AIController.SharedInstance.GetClosestAI(Position, JumpRange, other => other != ai) is { } next)
        {
            if (soundBouncer is { } sound)
                Town.PlayAt(sound, Position);
            vector = Position.DirectionTo(next.Position) * speed;
        }
        if (--bounce <= 0)
            Node.Hide();
    }
}
