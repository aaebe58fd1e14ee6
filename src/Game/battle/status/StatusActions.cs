namespace kwb;

/// <summary>What several statuses do to an enemy.</summary>
public static class StatusActions
{
    private const float PopupScatter = 0.5f;

    extension(AIComponent enemy)
    {
        /// <summary>The speed of its agent with a share taken away.</summary>
        public float SlowedSpeed(float share) => (1 - share) * enemy.Pace * 0.5f;

        /// <summary>Has it walk as its strongest slow allows. Every status that slows calls this as it changes or ends.</summary>
        public void UpdatePace() =>
            enemy.WalkingSpeed = enemy.SlowedSpeed(
                MathF.Max(
                    BurialSystem.SharedInstance.IsBurial(enemy) ? 1 : 0,
                    MathF.Max(SlowSystem.SharedInstance.ShareOf(enemy), ChillSystem.SharedInstance.ShareOf(enemy))
                )
            );

        /// <summary>Kills it outright, under a critical hit's mark.</summary>
        public void Execute(IAI? sender = null)
        {
            if (!enemy.CanBeHit)
                return;
            enemy.enemyHealth.AutoKill(sender);
            var scatter = new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)) * PopupScatter;
            ObjectPooler.SharedInstance.Spawn(DamagePopupFactory.Critical, enemy.Position + scatter);
        }
    }

    /// <summary>A routine that calls back after every wait, for the rest of the battle.</summary>
    public static IEnumerator<Wait> Every(Wait wait, Action tick)
    {
        while (true)
        {
            yield return wait;
            tick();
        }
    }
}
