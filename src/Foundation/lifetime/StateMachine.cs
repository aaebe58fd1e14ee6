/*
 * Moves a node between states that are components on that same node: ChangeState fetches or adds
 * one, and the CurrentState setter passes it to Transition, which leaves the old state before
 * entering the new.
 */
namespace kwb;

/// <summary>Runs one <see cref="State"/> at a time. A change asked for during another is dropped, not queued.</summary>
public class StateMachine : Component
{
    private State? _currentState;
    private bool _inTransition;

    [Transient]
    public virtual State? CurrentState
    {
        // A destroyed state reads as null, so Transition doesn't call Exit on it.
        get => _currentState.IsAlive() ? _currentState : null;
        set => Transition(value);
    }

    public virtual T GetState<T>()
        where T : State, new() => Node.GetOrAdd<T>();

    public virtual void ChangeState<T>()
        where T : State, new() => CurrentState = GetState<T>();

    protected virtual void Transition(State? value)
    {
        if (value == CurrentState || _inTransition)
            return;
        _inTransition = true;
        try
        {
            CurrentState?.Exit();
            _currentState = value;
            value?.Enter();
        }
        finally
        {
            // Runs even when Exit or Enter throws, or every later change would be dropped.
            _inTransition = false;
        }
    }
}
