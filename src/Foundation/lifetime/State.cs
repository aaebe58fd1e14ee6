namespace kwb;

/// <summary>One state of a <see cref="StateMachine"/>: a component on its node, made once and then kept.</summary>
public abstract class State : Component
{
    public virtual void Enter() => AddListeners();

    public virtual void Exit() => RemoveListeners();

    public virtual void Reload() { }

    protected virtual void AddListeners() { }

    protected virtual void RemoveListeners() { }

    protected override void OnDestroy() => RemoveListeners();
}
