namespace kwb;

/// <summary>Enemy searches in the shape that a summon is set to use: a circle or a square.</summary>
public static class SummonSearch
{
    extension(SkillAttackingSummon summon)
    {
        public void ForEachEnemy(Vector2 centre, float radius, Action<AIComponent> action)
        {
            if (summon.use_circle_finder)
                AIController.SharedInstance.ActionOnEnemiesInCircle(centre.X, centre.Y, radius, action);
            else
                AIController.SharedInstance.ActionOnEnemiesInArea(centre.X, centre.Y, radius, action);
        }

        public AIComponent? ClosestEnemy(Vector2 centre) =>
            summon.use_circle_finder
                ? AIController.SharedInstance.GetClosestEnemyInCircle(centre.X, centre.Y, summon.attackRange)
                : AIController.SharedInstance.GetClosestAI(centre.X, centre.Y, summon.attackRange);
    }
}
