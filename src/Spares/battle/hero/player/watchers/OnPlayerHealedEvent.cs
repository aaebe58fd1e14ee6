namespace kwb;

/// <summary>Passes the hero's heals on.</summary>
public class OnPlayerHealedEvent : Component
{
    public Signal onHealed = new();

    protected override void OnFirstFrame() => Battlefield.Hero.playerHealth.onHeal.Add(onHealed.Invoke, this);
}
