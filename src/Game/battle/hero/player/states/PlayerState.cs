/*
 * Derived states override the empty hooks they need and leave through owner.ChangeState.
 * AddListeners and RemoveListeners must stay mirror images, or a state that is no longer current
 * could still switch the hero's state.
 */
namespace kwb.Player;

/// <summary>A state of the hero. While it is current, it hears the hero's input, magazine and action lock.</summary>
public abstract class PlayerState : State
{
    /// <summary>
    /// Looked up through the parents on first use and then kept, so the state has to sit beneath
    /// the hero.
    /// </summary>
    protected PlayerController owner => field ??= Node.GetInParents<PlayerController>()!;
    protected Ammo ammo => owner.ammo;
    protected Gun gun => owner.gun;

    protected virtual void OnFire() { }

    protected virtual void OnReloadAsked() { }

    protected virtual void OnAmmoChanged() { }

    /// <summary>
    /// Only the closing of the lock matters here; DisabledState overrides this to act on the
    /// release.
    /// </summary>
    protected virtual void OnDisableAction(object? sender, bool disabled)
    {
        if (disabled)
            owner.ChangeState<DisabledState>();
    }

    protected override void AddListeners()
    {
        Input.Fire.Pressed.Add(OnFire);
        Input.Reload.Pressed.Add(OnReloadAsked);
        ammo.OnAmmoChanged.Add(OnAmmoChanged);
        owner.disableAction.ToggleEvent += OnDisableAction;
    }

    protected override void RemoveListeners()
    {
        Input.Fire.Pressed.Remove(OnFire);
        Input.Reload.Pressed.Remove(OnReloadAsked);
        ammo.OnAmmoChanged.Remove(OnAmmoChanged);
        owner.disableAction.ToggleEvent -= OnDisableAction;
    }
}
