using System.Diagnostics.CodeAnalysis;

namespace Duskmere.Engine;

/// <summary>
/// One behaviour of a <see cref="Engine.Node"/>. It overrides the hooks it needs and is ticked for those alone. Its
/// public fields are its settings: see <see cref="Copier"/> for what a copy takes.
/// </summary>
public abstract partial class Component : IDestroyable
{
    private bool isCreated;
    private bool isDying;

    public Node Node { get; private set; } = null!;

    /// <summary>A disabled component is not ticked, but its routines go on.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (Node is not null)
                RefreshRunning();
        }
    } = true;

    /// <summary>Enabled, on an active node: between <see cref="OnEnable"/> and <see cref="OnDisable"/>.</summary>
    public bool IsRunning { get; private set; }
    public bool IsDestroyed { get; internal set; }

    /// <summary>The node's world position.</summary>
    public Vector2 Position
    {
        get => Node.Position;
        set => Node.Position = value;
    }

    internal HookSet HookSet { get; private set; } = null!;

    /// <summary>The hooks whose tick list holds this component.</summary>
    internal Hook Listed { get; set; }
    internal bool HadFirstFrame { get; set; }

    /// <summary>The ticks that it has asked to be spared.</summary>
    internal Hook Spared { get; private set; }

    public T? Get<T>()
        where T : class => Node.Get<T>();

    public bool TryGet<T>([NotNullWhen(true)] out T? component)
        where T : class => Node.TryGet(out component);

    /// <summary>Destroys this component alone; <c>Node.Destroy()</c> destroys its node.</summary>
    public void RemoveFromNode()
    {
        if (isDying)
            return;
        Enabled = false;
        StopAllRoutines();
        RunDestroyHook();
        IsDestroyed = true;
        Node.Remove(this);
    }

    public override string ToString() => $"{GetType().Name} of {Node?.Path}";

    /// <summary>
    /// For a numerous component that mostly has nothing to do: false spares it <see cref="OnFrame"/> until it says
    /// true again, when it is ticked like one just enabled.
    /// </summary>
    protected void WantFrames(bool wanted) => Want(Hook.Frame, wanted);

    /// <summary>As <see cref="WantFrames"/>, for <see cref="OnStep"/>.</summary>
    protected void WantSteps(bool wanted) => Want(Hook.Step, wanted);

    /// <summary>Once, when the node is first active, before any enable hook of the same activation.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, before the first tick, and after every create hook of the scene.</summary>
    protected virtual void OnFirstFrame() { }

    /// <summary>Every 0.02 s of game time.</summary>
    protected virtual void OnStep() { }

    /// <summary>Every frame, also while the game is paused.</summary>
    protected virtual void OnFrame() { }

    /// <summary>Every frame, after routines and tweens.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    /// <summary>Only for a component that was created.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>A child of the node came, went, changed places, or was shown or hidden.</summary>
    protected virtual void OnChildrenChanged() { }

    /// <summary>The window was minimised (true) or restored.</summary>
    protected virtual void OnAppPause(bool paused) { }

    protected virtual void OnAppQuit() { }

    /// <summary>A collider of this node and another began to overlap, and at least one of them is a trigger.</summary>
    protected virtual void OnTriggerEnter(Collider other) { }

    /// <summary>Every later step of the overlap.</summary>
    protected virtual void OnTriggerStay(Collider other) { }

    /// <summary>They parted, or either was switched off, hidden or destroyed.</summary>
    protected virtual void OnTriggerExit(Collider other) { }

    /// <summary>Two solid colliders began to touch.</summary>
    protected virtual void OnContactEnter(Collider other) { }

    protected virtual void OnContactExit(Collider other) { }

    internal void AttachTo(Node node)
    {
        if (Node is not null)
            throw new InvalidOperationException($"{this} already has a node.");
        Node = node;
        HookSet = HookSet.Of(GetType());
    }

    internal void Create()
    {
        if (isCreated || isDying || !Node.IsActive)
            return;
        isCreated = true;
        Call(Hook.Create);
    }

    internal void RefreshRunning()
    {
        if (!Node.IsActive)
            StopAllRoutines();

        var shouldRun = Enabled && isCreated && !isDying && Node.IsActive;
        if (shouldRun == IsRunning)
            return;
        IsRunning = shouldRun;
        if (shouldRun)
            Hooks.Enlist(this);
        Call(shouldRun ? Hook.Enable : Hook.Disable);
    }

    internal void RunDestroyHook()
    {
        if (isDying)
            return;
        isDying = true;
        Call(Hook.Destroy);
    }

    internal void Call(Hook hook, Collider? other = null)
    {
        if ((HookSet.Overridden & hook) == 0 || !isCreated || IsDestroyed)
            return;
        try
        {
            Dispatch(hook, other!);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"{hook} hook of {this}");
        }
    }

    private void Want(Hook hook, bool wanted)
    {
        Spared = wanted ? Spared & ~hook : Spared | hook;
        if (wanted && IsRunning)
            Hooks.Enlist(this);
    }

    // csharpier-ignore
    private void Dispatch(Hook hook, Collider other)
    {
        switch (hook)
        {
            case Hook.Frame: OnFrame(); break;
            case Hook.Step: OnStep(); break;
            case Hook.LateFrame: OnLateFrame(); break;
            case Hook.Create: OnCreate(); break;
            case Hook.Enable: OnEnable(); break;
            case Hook.FirstFrame: OnFirstFrame(); break;
            case Hook.Disable: OnDisable(); break;
            case Hook.Destroy: OnDestroy(); break;
            case Hook.ChildrenChanged: OnChildrenChanged(); break;
            case Hook.AppPause: OnAppPause(true); break;
            case Hook.AppResume: OnAppPause(false); break;
            case Hook.AppQuit: OnAppQuit(); break;
            case Hook.TriggerEnter: OnTriggerEnter(other); break;
            case Hook.TriggerStay: OnTriggerStay(other); break;
            case Hook.TriggerExit: OnTriggerExit(other); break;
            case Hook.ContactEnter: OnContactEnter(other); break;
            case Hook.ContactExit: OnContactExit(other); break;
        }
    }
}
