namespace kwb;

/// <summary>Applies the chosen modifiers to this battle, and to no later one.</summary>
public sealed class DifficultyInitializer : Component
{
    public HordeSpawner hordeSpawner = null!;
    public GameController gameController = null!;
    public DifficultyModList modList = new();

    /// <summary>What was chosen for this battle.</summary>
    public List<DifficultyModifier> InForce { get; private set; } = [];

    public static DifficultyInitializer ShareInstante => Scene.Sole<DifficultyInitializer>()!;

    public void Setup()
    {
        var store = GameDataManager.Instance;
        (InForce, store.difficultyModifiers) = (store.difficultyModifiers, []);
        InForce.ForEach(Apply);
    }

    private void Apply(DifficultyModifier? modifier)
    {
        modifier?.ModifyHordeSpawner(hordeSpawner);
        modifier?.ModifyGame(gameController);
    }

    // Nothing in the game calls what follows.

    /// <summary>Levels are cumulative: this applies every level up to the given one.</summary>
    public void ApplyDifficulty(int diffLevel)
    {
        for (var level = 0; level <= diffLevel; level++)
            Apply(modList.mods[level]);
    }
}
