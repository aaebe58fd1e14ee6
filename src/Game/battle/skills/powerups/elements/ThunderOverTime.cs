namespace kwb.PowerupSystem;

/// <summary>Thunder on random enemies in a box around the hero.</summary>
public sealed class ThunderOverTime : ThunderWaves
{
    // Half the box's width and height.
    public float rangeX;
    public float rangeY;

    protected override void Strike()
    {
        var candidates = AIController.aiComponents.FindAll(IsInReach);
        if (candidates.Count > 0)
            Thunder.GenerateAt(Chance.Pick(candidates).Node, WithAttack(baseDamage), owner: Hero);
    }

    private bool IsInReach(AIComponent enemy)
    {
        var away = Vector2.Abs(enemy.Position - Hero.Position);
        return enemy.CanBeHit && away.X < rangeX && away.Y < rangeY;
    }
}
