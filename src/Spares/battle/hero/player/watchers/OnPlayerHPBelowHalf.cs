namespace kwb;

/// <summary>Raises its event at every change that leaves the hero below half its hit points, and once at the start.</summary>
public class OnPlayerHPBelowHalf : Component
{
    /// <summary>Exactly half counts too.</summary>
    public bool orEqualTo;
    public Signal onHPBelowHalf = new();

    protected virtual bool IsPastHalf(float share) => share < 0.5f;

    protected override void OnFirstFrame()
    {
        Battlefield.Hero.playerHealth.onHealthChange.Add(Check);
        this.StartDelayMethod(0, Check);
    }

    private void Check()
    {
        var health = Battlefield.Hero.playerHealth;
        var share = health.HP / health.maxHP;
        if (IsPastHalf(share) || (orEqualTo && share == 0.5f))
            onHPBelowHalf.Invoke();
    }
}
