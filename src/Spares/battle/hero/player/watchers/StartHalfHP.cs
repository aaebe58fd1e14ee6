namespace kwb;

/// <summary>Takes half the hero's hit points when it appears.</summary>
public class StartHalfHP : Component
{
    protected override void OnFirstFrame()
    {
        var health = Battlefield.Hero.playerHealth;
        health.Hurt(-0.5f * health.maxHP, Color.Clear, false, null);
    }
}
