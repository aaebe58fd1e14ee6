using System.Runtime.CompilerServices;

namespace Duskmere.Engine;

/// <summary>
/// An event with two kinds of listener. <c>Wire</c> is for templates: such a listener is copied with its subtree and
/// then calls the copy's component. <c>Add</c> is for run time, and is not copied. A destroyed component is never called,
/// and listeners may come and go during a call.
/// </summary>
public abstract class SignalBase
{
    private protected Listener[] Listeners = [];

    public int Count => Listeners.Length;

    /// <summary>Removes the listeners added at run time; wired ones stay.</summary>
    public void RemoveAll()
    {
        if (Listeners.Length > 0)
            Listeners = Array.FindAll(Listeners, listener => listener.Rebind is not null);
    }

    internal SignalBase CopyWired(Copier copier)
    {
        var copy = (SignalBase)MemberwiseClone();
        copy.RemoveAll();
        for (var i = 0; i < copy.Listeners.Length; i++)
        {
            var listener = copy.Listeners[i];
            if (copier.Counterpart(listener.Owner) is { } owner)
                copy.Listeners[i] = new Listener(listener.Rebind!(owner), owner, listener.Rebind);
        }
        return copy;
    }

    private protected void AddListener(Delegate call, IDestroyable? owner) =>
        Append(new Listener(call, owner ?? Lifetime.OwnerOf(call), null));

    private protected void RemoveListener(Delegate call) =>
        Listeners = Array.FindAll(Listeners, listener => !listener.Call.Equals(call));

    private protected void WireMethod(Delegate method)
    {
        if (method.Target is not IDestroyable)
            RejectClosure(method);
        Append(
            new Listener(
                method,
                method.Target as IDestroyable,
                owner => Delegate.CreateDelegate(method.GetType(), owner, method.Method)
            )
        );
    }

    private protected void WireTo(IDestroyable target, Delegate staticCall, Func<IDestroyable, Delegate> bind)
    {
        RejectClosure(staticCall);
        Append(new Listener(bind(target), target, bind));
    }

    private static void RejectClosure(Delegate call)
    {
        var holder = call.Target?.GetType();
        if (
            holder is not null
            && !(holder.Name == "<>c" && holder.IsDefined(typeof(CompilerGeneratedAttribute), false))
        )
            throw new ArgumentException("A closure cannot be copied: wire a method, or a target and a static lambda.");
    }

    // The array is replaced, never changed, so a call in progress keeps the one that it started with.
    private void Append(Listener listener) =>
        Listeners = [.. Array.FindAll(Listeners, other => other.IsLive), listener];

    private protected readonly record struct Listener(
        Delegate Call,
        IDestroyable? Owner,
        Func<IDestroyable, Delegate>? Rebind
    )
    {
        public bool IsLive => Owner is not { IsDestroyed: true };
    }
}

/// <inheritdoc cref="SignalBase"/>
public sealed class Signal : SignalBase
{
    /// <summary>The owner, whose destruction ends the listening, is by default the component that made the callback.</summary>
    public void Add(Action listener, IDestroyable? owner = null) => AddListener(listener, owner);

    public void Remove(Action listener) => RemoveListener(listener);

    /// <summary>Wires a method of a component or node: <c>died.Wire(node.Hide)</c>.</summary>
    public void Wire(Action method) => WireMethod(method);

    /// <summary>Wires a call with fixed arguments: <c>clicked.Wire(tabs, static t => t.Open(2))</c>.</summary>
    public void Wire<TTarget>(TTarget target, Action<TTarget> call)
        where TTarget : IDestroyable => WireTo(target, call, owner => new Action(() => call((TTarget)owner)));

    public void Invoke()
    {
        foreach (var listener in Listeners)
        {
            if (listener.IsLive)
                ((Action)listener.Call)();
        }
    }
}

/// <inheritdoc cref="SignalBase"/>
public sealed class Signal<T> : SignalBase
{
    public void Add(Action<T> listener, IDestroyable? owner = null) => AddListener(listener, owner);

    public void Add(Action listener, IDestroyable? owner = null) => AddListener(listener, owner);

    public void Remove(Action<T> listener) => RemoveListener(listener);

    public void Remove(Action listener) => RemoveListener(listener);

    public void Wire(Action<T> method) => WireMethod(method);

    public void Wire(Action method) => WireMethod(method);

    public void Wire<TTarget>(TTarget target, Action<TTarget, T> call)
        where TTarget : IDestroyable =>
        WireTo(target, call, owner => new Action<T>(value => call((TTarget)owner, value)));

    public void Invoke(T value)
    {
        foreach (var listener in Listeners)
        {
            if (!listener.IsLive)
                continue;
            if (listener.Call is Action plain)
                plain();
            else
                ((Action<T>)listener.Call)(value);
        }
    }
}

/// <inheritdoc cref="SignalBase"/>
public sealed class Signal<T1, T2> : SignalBase
{
    public void Add(Action<T1, T2> listener, IDestroyable? owner = null) => AddListener(listener, owner);

    /// <summary>Adds a listener unless it is there already.</summary>
    public void AddOnce(Action<T1, T2> listener)
    {
        if (!Array.Exists(Listeners, other => other.Call.Equals(listener)))
            Add(listener);
    }

    public void Remove(Action<T1, T2> listener) => RemoveListener(listener);

    public void Wire(Action<T1, T2> method) => WireMethod(method);

    public void Invoke(T1 first, T2 second)
    {
        foreach (var listener in Listeners)
        {
            if (listener.IsLive)
                ((Action<T1, T2>)listener.Call)(first, second);
        }
    }
}
