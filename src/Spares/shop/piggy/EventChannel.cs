namespace kwb.UI.NewPiggyBank.EventChannel;

/// <summary>A list of listeners in which one that throws does not keep the event from the others.</summary>
public abstract class EventChannel<TListener>
    where TListener : Delegate
{
    private readonly List<TListener?> listeners = [];

    public void Register(TListener? listener) => listeners.Add(listener);

    public void Remove(TListener? listener) => listeners.Remove(listener);

    public void RemoveAll() => listeners.Clear();

    /// <summary>Calls those that are registered now, in order.</summary>
    protected void Raise(Action<TListener> call)
    {
        foreach (var listener in listeners.OfType<TListener>().ToList())
        {
            try
            {
                call(listener);
            }
            catch (Exception problem)
            {
                Log.Error($"A listener of {GetType().Name} failed: {problem}");
            }
        }
    }
}

public sealed class IntEventChannel : EventChannel<Action<int>>
{
    public void RaiseEvent(int value) => Raise(listener => listener(value));
}

public sealed class VoidEventChannel : EventChannel<Action>
{
    public void RaiseEvent() => Raise(listener => listener());
}
