namespace Duskmere.Engine;

/// <summary>A scene change under way.</summary>
public sealed class SceneLoad(string name)
{
    /// <summary>The progress at which a load waits to be allowed.</summary>
    public const float Held = 0.9f;

    private Node? built;

    public string Name => name;
    public float Progress { get; internal set; }
    public bool IsDone => Progress >= 1f;

    /// <summary>Lets the scene take over once it is ready.</summary>
    public bool Allowed { get; set; }

    /// <summary>True when the change is due.</summary>
    internal bool Advance()
    {
        if (Progress >= Held)
            return Allowed;
        Progress = MathF.Min(Held, Progress + Held / 2f);
        if (Progress >= Held)
            Loop.Guard(() => built = Templates.Build("Scenes/" + name), $"Building the scene {name}");
        return false;
    }

    /// <summary>The scene's nodes, which a load in the background has built ahead.</summary>
    internal Node Build() => built ?? Templates.Build("Scenes/" + name);
}
