namespace kwb;

/// <summary>Passes the hero's reloads on.</summary>
public class OnPlayerReloadEvent : Component
{
    public Signal onReload = new();

    protected override void OnFirstFrame() => Battlefield.Hero.ammo.OnReload.Add(onReload.Invoke, this);
}
