using System.Runtime.CompilerServices;

namespace Duskmere.Engine;

/// <summary>
/// An event with two kinds of listener. <c>Wire</c> is for templates: such a listener is copied with its subtree and
/// then calls the copy's component. <c>Add</c> is for run time, and is not copied. A destroyed component is never called,
/// listeners may come and go during a call, and one that throws stops neither the others nor the caller.
/// </summary>
public abstract class SignalBase
{
    private Listener[] slots = [];
    private int callsInProgress;

    public int Count { get; private set; }

    private protected ReadOnlySpan<Listener> Listeners => slots.AsSpan(0, Count);

    /// <summary>Removes the listeners added at run time; wired ones stay.</summary>
    public void RemoveAll() => Drop(0, static (listener, _) => listener.Rebind is null);

    internal SignalBase CopyWired(Copier copier)
    {
        var copy = (SignalBase)MemberwiseClone();
        (copy.slots, copy.callsInProgress) = (Listeners.ToArray(), 0);
        copy.RemoveAll();
        for (var i = 0; i < copy.Count; i++)
        {
            var listener = copy.slots[i];
            if (copier.Counterpart(listener.Owner) is { } owner)
                copy.slots[i] = new Listener(listener.Rebind!(owner), owner, listener.Rebind);
        }
        return copy;
    }

    private protected void AddListener(Delegate call, IDestroyable? owner) =>
        Append(new Listener(call, owner ?? Lifetime.OwnerOf(call), null));

    private protected void RemoveListener(Delegate call) =>
        Drop(call, static (listener, call) => listener.Call.Equals(call));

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

    private void Append(Listener listener)
    {
        Drop(0, static (other, _) => !other.IsLive);
        if (Count == slots.Length)
            Array.Resize(ref slots, Math.Max(2 * Count, 1));
        slots[Count++] = listener;
    }

    /// <summary>In place, since pooled units change listeners with every life; but a call in progress keeps its array.</summary>
    private void Drop<TState>(TState state, Func<Listener, TState, bool> isDropped)
    {
        for (var i = Count - 1; i >= 0; i--)
        {
            if (!isDropped(slots[i], state))
                continue;
            if (callsInProgress > 0)
                slots = [.. slots];
            Array.Copy(slots, i + 1, slots, i, --Count - i);
            slots[Count] = default;
        }
    }

    /// <summary>Marks a call as in progress until it is disposed.</summary>
    private protected readonly ref struct Calling
    {
        private readonly SignalBase signal;

        public Calling(SignalBase signal) => (this.signal = signal).callsInProgress++;

        public void Dispose() => signal.callsInProgress--;
    }

    private protected readonly record struct Listener(
        Delegate Call,
        IDestroyable? Owner,
        Func<IDestroyable, Delegate>? Rebind
    )
    {
        public bool IsLive => Owner is not { IsDestroyed: true };

        public void Report(Exception exception) => Log.Error(exception, $"Listener {Owner}");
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
        using var calling = new Calling(this);
        foreach (var listener in Listeners)
        {
            if (!listener.IsLive)
                continue;
            try
            {
                ((Action)listener.Call)();
            }
            catch (Exception exception)
            {
                listener.Report(exception);
            }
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
        using var calling = new Calling(this);
        foreach (var listener in Listeners)
        {
            if (!listener.IsLive)
                continue;
            try
            {
                if (listener.Call is Action plain)
                    plain();
                else
                    ((Action<T>)listener.Call)(value);
            }
            catch (Exception exception)
            {
                listener.Report(exception);
            }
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
        foreach (var other in Listeners)
        {
            if (other.Call.Equals(listener))
                return;
        }
        Add(listener);
    }

    public void Remove(Action<T1, T2> listener) => RemoveListener(listener);

    public void Wire(Action<T1, T2> method) => WireMethod(method);

    public void Invoke(T1 first, T2 second)
    {
        using var calling = new Calling(this);
        foreach (var listener in Listeners)
        {
            if (!listener.IsLive)
                continue;
            try
            {
                ((Action<T1, T2>)listener.Call)(first, second);
            }
            catch (Exception exception)
            {
                listener.Report(exception);
            }
        }
    }
}
