namespace Duskmere.Game.Tests;

/// <summary>
/// The game does not know what lies in src/Spares, so this does, and asks only that nothing throws or logs an error.
/// What a spare is meant to achieve is tested with its area.
/// </summary>
public sealed class SpareTests
{
    private static readonly SourceFile[] Files = SourceFile.ReadAll(typeof(BaseLevel).Assembly);

    public static TheoryData<string> Areas => [.. Files.Select(AreaOf).Distinct()];

    [Theory, MemberData(nameof(Areas))]
    public void EachSpareCanBePutToWork(string area)
    {
        Type[] spares = [.. Files.SelectMany(file => file.Types)];
        var waiting = new Queue<Type>(
            Files.Where(file => AreaOf(file) == area).SelectMany(file => file.Types).Select(Workable).OfType<Type>()
        );
        while (waiting.Count > 0)
        {
            using var field = new TrialField(spares);
            do
            {
                var type = waiting.Dequeue();
                if (Record.Exception(() => field.PutToWork(type)) is { } fault)
                    throw new InvalidOperationException($"{type.Name} fails.", fault);
            } while (waiting.Count > 0 && field.IsStillFought);
        }
    }

    /// <summary>Such as "lobby" or "battle/hero".</summary>
    private static string AreaOf(SourceFile file) =>
        string.Join('/', file.Place.Split('/')[2..^1].Take(file.Place.Contains("/battle/") ? 2 : 1));

    /// <summary>Null for what has no code of its own, or works through its heirs.</summary>
    private static Type? Workable(Type type) =>
        type switch
        {
            _ when type == typeof(DisposeSingleton<>) => typeof(Disposable),
            _ when type == typeof(BaseLevel) => typeof(Ladder),
            // All that it offers is to be refused.
            _ when type == typeof(ItemDistinc) => null,
            { IsEnum: true } or { IsAbstract: true, IsSealed: false } => null,
            { IsGenericTypeDefinition: true } => type.MakeGenericType([
                .. type.GetGenericArguments().Select(_ => typeof(int)),
            ]),
            _ => type,
        };

    private sealed class Disposable : DisposeSingleton<Disposable>;

    private sealed class Ladder : BaseLevel
    {
        public override int GetExpRequiredForLevel(int level) => 1 + level;
    }
}
