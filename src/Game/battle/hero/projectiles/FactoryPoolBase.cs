namespace kwb;

// TODO(battle/hero): a stand-in.
public abstract class FactoryPoolBase : Component
{
    public virtual void PoolOnStart(int index) { }

    protected void Preload(int index, params IEnumerable<Action> steps) { }
}
