namespace kwb.AISpecials;

/// <summary>Runs at where the target stood when the wind-up began.</summary>
public sealed record AIRunAtSpecial(float windupTime, float runSpeed) : WoundUpSpecial(windupTime)
{
    public override void Use(AIComponent enemy, Node target)
    {
        var velocity = runSpeed * enemy.Position.DirectionTo(target.Position);
        WindUp(enemy, () => enemy.moveComponent?.vector = velocity);
    }
}
