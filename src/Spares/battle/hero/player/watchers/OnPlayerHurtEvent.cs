namespace kwb;

/// <summary>Passes the hero's hurts on.</summary>
public class OnPlayerHurtEvent : Component
{
    public Signal onHurt = new();

    protected override void OnFirstFrame() => Battlefield.Hero.playerHealth.onHurt.Add(onHurt.Invoke, this);
}
