namespace kwb;

/// <summary>Every burn inflicted may heal the hero by one point.</summary>
public sealed class HealOnBurn : HeroEffect
{
    public float chanceToHeal;

    protected override void OnFirstFrame() =>
        When(
            BurnSystem.InflictBurnEvent,
            (_, _) =>
            {
                if (Chance.Roll(chanceToHeal) && !Hero.playerHealth.isDead)
                    Hero.playerHealth.HealingHP(1);
            }
        );
}
