namespace kwb;

/// <summary>One value as the argument of an event.</summary>
public sealed class InfoEventArgs<T>(T info) : EventArgs
{
    public readonly T info = info;
}
