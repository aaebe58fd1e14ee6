using System.Collections.Immutable;
using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>
/// Plays one clip at a time on the nodes below it, in the world or on a screen. There is no blending. Hiding the node
/// returns it to its first state; disabling the animator freezes it.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>How a part stands when no clip moves it.</summary>
    public readonly record struct Pose(Vector2 Position, float Rotation, Vector2 Scale, float Alpha);

    private readonly record struct Binding(Clip.Track Track, Node Part, IFadeable? Fader, Pose Rest);

    public float Speed = 1;

    /// <summary>Keeps playing while the game is paused.</summary>
    public bool RealTime;

    /// <summary>One of a crowd, which does not march in step: each time it is shown, its loops begin elsewhere and run at another pace.</summary>
    public bool OutOfStep;

    /// <summary>The name of each clip event as it is passed.</summary>
    public readonly Signal<string> Event = new();

    /// <summary>The name of a state that does not loop, when it has played to its end.</summary>
    public readonly Signal<string> Ended = new();

    /// <summary>The share by which the loops of a crowd run faster or slower.</summary>
    private const float Variety = 0.1f;

    /// <summary>Of the last of a crowd to be shown. Steps of this size come near no earlier one for long.</summary>
    private static float lastPhase;
    private const float PhaseStep = 0.618f;

    private readonly List<Binding> bindings = [];
    private Dictionary<string, int>? parameters;
    private Clip? current;
    private int nextEvent;
    private bool ended;
    private float pace = 1;

    /// <summary>Counts the starts, so that a frame notices when a listener has moved on to another state.</summary>
    private int starts;

    /// <summary>Swapping the set keeps the current state if the new set has one of that name.</summary>
    public ClipSet Clips
    {
        get;
        set
        {
            field = value;
            if (current != null)
                Begin(value.Find(current.Name) ?? value.Find(value.First));
        }
    } = ClipSet.Empty;

    /// <summary>Noted when a part is first moved, and handed on to copies, which may be made in mid-motion.</summary>
    public ImmutableDictionary<string, Pose> RestPoses { get; set; } = ImmutableDictionary<string, Pose>.Empty;

    public string? State => current?.Name ?? Clips.First;

    /// <summary>The current state's length in seconds.</summary>
    public float Length => LengthOf(State);

    /// <summary>How much of the current clip, or of this round of a loop, has played: 0 to 1.</summary>
    public float Progress { get; private set; }

    public bool Has(string state) => Clips.Find(state) != null;

    /// <summary>A state's length in seconds, or 0 if there is no such state.</summary>
    public float LengthOf(string? state) => Clips.Find(state)?.Length ?? 0;

    /// <summary>Enters a state. The current state is not restarted, and an unknown one is ignored.</summary>
    public void Play(string state)
    {
        if (current?.Name != state)
            Restart(state);
    }

    /// <summary>Plays a state from its start, even if it is the current one.</summary>
    public void Restart(string state)
    {
        if (Clips.Find(state) is { } clip)
            Begin(clip);
    }

    /// <summary>Starts, at once, the state that the trigger is named after.</summary>
    public void SetTrigger(string trigger) => Restart(trigger);

    public bool GetBool(string parameter) => parameters?.GetValueOrDefault(parameter) == 1;

    public void SetBool(string parameter, bool value) => SetInt(parameter, value ? 1 : 0);

    /// <summary>Notes a value until the node is hidden, for whoever chooses the next state.</summary>
    public void SetInt(string parameter, int value) => (parameters ??= [])[parameter] = value;

    protected override void OnEnable()
    {
        if (current == null)
            Begin(Clips.Find(Clips.First));
        if (OutOfStep)
            FallOutOfStep();
    }

    protected override void OnDisable()
    {
        if (Node.IsActive)
            return;
        Begin(null);
        parameters?.Clear();
    }

    protected override void OnFrame()
    {
        if (current == null)
            Begin(Clips.Find(Clips.First));
        if (current is not { } clip || ended)
            return;
        float seconds = (RealTime || clip.RealTime ? Clock.RealDelta : Clock.Delta) * Speed;
        if (IsFree(clip))
            seconds *= pace;
        if (seconds <= 0)
            return;
        Progress += clip.Length > 0 ? seconds / clip.Length : 1;
        if (!RaiseEvents(clip))
            return;
        while (clip.Loop && Progress >= 1)
        {
            (Progress, nextEvent) = (Progress - 1, 0);
            if (!RaiseEvents(clip))
                return;
        }
        Progress = MathF.Min(Progress, 1);
        ApplyPose();
        if (Progress < 1)
            return;
        ended = true;
        if (clip.Next != null)
            Restart(clip.Next);
        Ended.Invoke(clip.Name);
    }

    private void FallOutOfStep()
    {
        lastPhase = (lastPhase + PhaseStep) % 1;
        pace = 1 + Variety * (2 * lastPhase - 1);
        if (current is not { } clip || !IsFree(clip))
            return;
        Progress = lastPhase;
        ApplyPose();
    }

    /// <summary>Nothing hangs on when it plays.</summary>
    private static bool IsFree(Clip clip) => clip.Loop && clip.Events.Length == 0;

    /// <summary>False if a listener ended the clip.</summary>
    private bool RaiseEvents(Clip clip)
    {
        int start = starts;
        while (start == starts && nextEvent < clip.Events.Length && clip.Events[nextEvent].At <= Progress)
            Event.Invoke(clip.Events[nextEvent++].Name);
        return start == starts;
    }

    private void Begin(Clip? clip)
    {
        if (clip != null && ReferenceEquals(clip, current))
        {
            Rewind();
            return;
        }
        foreach (ref readonly var binding in CollectionsMarshal.AsSpan(bindings))
            Apply(binding, Neutral(binding.Track.Channel));
        bindings.Clear();
        if (starts++ == 0)
            foreach (var (name, rest) in RestPoses)
                ReturnToRest(name, rest);
        (current, Progress, nextEvent, ended) = (clip, 0, 0, false);
        foreach (var track in clip?.Tracks ?? [])
            if (FindPart(Node, track.Part) is { } part)
                bindings.Add(Bind(track, part));
        ApplyPose();
    }

    /// <summary>Every hit makes an enemy flinch anew, so this looks for no part again, nor moves one that stands.</summary>
    private void Rewind()
    {
        bool hasMoved = Progress > 0;
        starts++;
        (Progress, nextEvent, ended) = (0, 0, false);
        if (hasMoved)
            ApplyPose();
    }

    /// <summary>Undoes whatever the original of a copy was in the middle of.</summary>
    private void ReturnToRest(string name, Pose rest)
    {
        if (FindPart(Node, name) is not { } part)
            return;
        foreach (var clip in Clips.All)
        foreach (var track in clip.Tracks)
            if (track.Part == name)
                Apply(new Binding(track, part, part.Get<IFadeable>(), rest), Neutral(track.Channel));
    }

    private Binding Bind(Clip.Track track, Node part)
    {
        var fader = part.Get<IFadeable>();
        if (!RestPoses.TryGetValue(track.Part, out var rest))
        {
            rest = new Pose(part.LocalPosition, part.LocalRotation, part.LocalScale, fader?.Alpha ?? 1);
            RestPoses = RestPoses.Add(track.Part, rest);
        }
        return new Binding(track, part, fader, rest);
    }

    private void ApplyPose()
    {
        foreach (ref readonly var binding in CollectionsMarshal.AsSpan(bindings))
            Apply(binding, binding.Track.ValueAt(Progress));
    }

    private static float Neutral(Channel channel) =>
        channel is Channel.ScaleX or Channel.ScaleY or Channel.Alpha ? 1 : 0;

    private static void Apply(in Binding binding, float value)
    {
        var (part, fader, rest) = (binding.Part, binding.Fader, binding.Rest);
        switch (binding.Track.Channel)
        {
            case Channel.X:
                part.LocalPosition = part.LocalPosition with { X = rest.Position.X + value };
                break;
            case Channel.Y:
                part.LocalPosition = part.LocalPosition with { Y = rest.Position.Y + value };
                break;
            case Channel.Rotation:
                part.LocalRotation = rest.Rotation + value;
                break;
            case Channel.ScaleX:
                part.LocalScale = part.LocalScale with { X = rest.Scale.X * value };
                break;
            case Channel.ScaleY:
                part.LocalScale = part.LocalScale with { Y = rest.Scale.Y * value };
                break;
            case Channel.Alpha when fader != null:
                fader.Alpha = rest.Alpha * value;
                break;
            case Channel.Flash when fader is Visual visual:
                visual.Flash = Color.White with { A = value };
                break;
        }
    }

    private static Node? FindPart(Node node, string name)
    {
        if (name == "")
            return node;
        for (int i = 0; i < node.Children.Count; i++)
            if (node.Children[i].Name == name)
                return node.Children[i];
        for (int i = 0; i < node.Children.Count; i++)
            if (FindPart(node.Children[i], name) is { } part)
                return part;
        return null;
    }
}
