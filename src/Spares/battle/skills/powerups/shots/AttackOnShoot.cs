namespace kwb.PowerupSystem;

/// <summary>An extra attack on every so many of the hero's shots.</summary>
public abstract class AttackOnShoot : HeroEffect
{
    public int shotsPerAttack;

    private int _counter;

    public void IncrementCounter()
    {
        if (++_counter < shotsPerAttack)
            return;
        _counter = 0;
        Attack();
    }

    protected abstract void Attack();

    protected virtual void Init() { }

    protected override void OnFirstFrame()
    {
        Hero.gun.OnShoot.Add(IncrementCounter, this);
        Init();
    }
}
