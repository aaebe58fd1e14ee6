namespace kwb;

/// <summary>Heals the units on its list every few seconds.</summary>
public partial class RegenHPSystem : Component
{
    private const float RoundSeconds = 5;

    /// <summary>The share of its maximum that a unit regains in a round.</summary>
    public float regen_rate = 0.05f;

    private readonly List<Health> affectList = [];

    public void RegenHP()
    {
        foreach (var health in affectList)
        {
            var amount = (int)(health.maxHP * regen_rate);
            health.HealingHP(amount);
            DamagePopupFactory.ShowHealing(health.Position, amount);
        }
    }

    protected override void OnFirstFrame()
    {
        RegenHP();
        Run(StatusActions.Every(Wait.Seconds(RoundSeconds), RegenHP));
    }
}
