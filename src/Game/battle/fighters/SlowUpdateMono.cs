namespace kwb;

/// <summary>A component that is ticked every <see cref="SlowUpdateSystem.SlowUpdateTime"/> seconds while it is enabled.</summary>
public abstract class SlowUpdateMono : Component
{
    internal int updateBucket = -1;

    public virtual void OnUpdateNightMode() { }

    public virtual void OnUpdateDayMode() { }

    /// <summary>Takes the place of the enable hook.</summary>
    protected virtual void Enable() { }

    /// <summary>Takes the place of the disable hook.</summary>
    protected virtual void Disable() { }

    protected sealed override void OnEnable()
    {
        Scene.Sole<SlowUpdateSystem>()?.Register(this);
        Enable();
    }

    protected sealed override void OnDisable()
    {
        Scene.Sole<SlowUpdateSystem>()?.Unregister(this);
        Disable();
    }
}
