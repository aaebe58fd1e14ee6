namespace kwb;

/// <summary>The enum-keyed event bus of the local resource holders; a callback takes (sender, parameter).</summary>
public sealed partial class EventDispatcher : SingletonMonoDontDestroy<EventDispatcher>
{
    [Template("Managers/EventDispatcher")]
    private static Node Build() => new Node().With(new EventDispatcher());
}
