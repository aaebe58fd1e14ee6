/*
 * Keeps the round count between 0 and the gun's maximum: changes go through SetAmount, which
 * clamps and then tells the listeners, even if the count stays the same.
 */
namespace kwb;

/// <summary>The hero's magazine. Ordinary firing spends none of it.</summary>
[HookOrder(11)]
public class Ammo : Component
{
    public Gun gun = null!;
    public Signal OnReload = new();
    public Signal<int> OnAmmoChanged = new();
    public Signal<int> OnMaxAmmoChanged = new();

    public BoolToggle infiniteAmmo { get; } = new();
    public int amount { get; private set; }
    public bool outOfAmmo => amount == 0;
    public bool fullOnAmmo => amount == gun.maxAmmo;

    public void Reload()
    {
        SetAmount(gun.maxAmmo);
        OnReload.Invoke();
    }

    public void GainAmmo(int value) => SetAmount(amount + value);

    protected override void OnFirstFrame()
    {
        Reload();
        OnMaxAmmoChanged.Invoke(gun.maxAmmo);
        // Announces the new maximum but leaves the count alone, so added room stays empty until a
        // gain or a reload.
        gun.stats[StatType.MaxAmmo].ChangedEvent.Add(() => OnMaxAmmoChanged.Invoke(gun.maxAmmo));
    }

    private void SetAmount(int rounds)
    {
        // With a maximum of 30, gaining 5 at 28 gives 30.
        amount = Math.Clamp(rounds, 0, gun.maxAmmo);
        OnAmmoChanged.Invoke(amount);
    }

    // Nothing in the game calls what follows.

    public void UseAmmo(int a)
    {
        if (infiniteAmmo.value)
            return;
        // These two guns have a fixed cost that overrides the argument.
        var rounds = gun.Kind.Id switch
        {
            GunId.LightConqueror => 5,
            GunId.Ultrabow => 2,
            _ => a,
        };
        SetAmount(amount - rounds);
    }
}
