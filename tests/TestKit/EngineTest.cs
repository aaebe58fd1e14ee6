using System.Runtime.CompilerServices;

namespace Duskmere.Testing;

/// <summary>
/// The base of every test that runs the engine, headless. It starts from untouched statics, one seed and an empty scene,
/// and fails if an error was logged. Field initialisers run before that reset: build nodes in the constructor.
/// </summary>
public abstract class EngineTest : IDisposable
{
    public const float FrameTime = 1f / 60f;

    /// <summary>Set DUSKMERE_TEST_SEED to try the whole suite with other draws: a test that needs a draw must fix it.</summary>
    public static readonly int DefaultSeed = int.Parse(Environment.GetEnvironmentVariable("DUSKMERE_TEST_SEED") ?? "1");

    protected EngineTest()
    {
        StaticState.Reset(GetType().Assembly);
        Chance.Seed(DefaultSeed);
        Log.Written += (level, message) => (level == LogLevel.Error ? Errors : Logged).Add(message);
    }

    /// <summary>A test that expects errors checks and clears them.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>The information and warning lines.</summary>
    public List<string> Logged { get; } = [];

    public virtual void Dispose()
    {
        Loop.Shutdown();
        GC.SuppressFinalize(this);
        ThrowIfErrors();
    }

    /// <summary>For a tool that has more to do at each frame.</summary>
    public Action RunFrame { get; set; } = static () => Loop.Frame(FrameTime);

    public void RunFrames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            RunFrame();
            ThrowIfErrors();
        }
    }

    /// <summary>Seconds of real time.</summary>
    public void RunFor(float seconds) => RunFrames(Maths.Ceiling(seconds / FrameTime - 0.01f));

    /// <summary>Fails if the condition has not come true in time.</summary>
    public void RunUntil(
        Func<bool> condition,
        float withinSeconds = 30f,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    )
    {
        for (var waited = 0f; !condition(); waited += FrameTime)
        {
            if (waited > withinSeconds)
                throw new TimeoutException($"Not true after {withinSeconds} s: {what}");
            RunFrames();
        }
    }

    /// <summary>Puts a component on a new live node.</summary>
    public static T Place<T>(T component, Vector2 position = default)
        where T : Component
    {
        Scene.Add(new Node(typeof(T).Name) { LocalPosition = position }.With(component));
        return component;
    }

    protected virtual void ThrowIfErrors()
    {
        if (Errors.Count == 0)
            return;
        var text = string.Join("\n\n", Errors.Distinct().Take(3));
        Errors.Clear();
        throw new InvalidOperationException("Errors were logged:\n" + text);
    }
}
