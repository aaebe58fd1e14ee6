namespace kwb;

/// <summary>Enemy searches in the shape that a summon is set to use: a circle or a square.</summary>
public static class SummonSearch
{
    extension(SkillAttackingSummon summon)
    {
        public void ForEachEnemy(Vector2 centre, float radius, Action<AIComponent> action)
        {
            if (summon.use_circle_finder)
                AIController.SharedInstance.ActionOnEnemiesInCircle(centre, radius, action);
            else
                AIController.SharedInstance.ActionOnEnemiesInArea(centre, radius, action);
        }

        public AIComponent? ClosestEnemy(Vector2 centre) =>
            summon.use_circle_finder
                ? AIController.SharedInstance.GetClosestEnemyInCircle(centre, summon.attackRange)
                : AIController.SharedInstance.GetClosestAI(centre, summon.attackRange);
    }
}
