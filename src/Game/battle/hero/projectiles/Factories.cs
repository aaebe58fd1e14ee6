namespace kwb;

/// <summary>Fills the battle's pools in three phases, one pool a frame, so that no frame pays for all of them.</summary>
public class Factories : Component
{
    private const float StartDelay = 1;
    private const float SecondDelay = 2;

    public List<FactoryPoolBase> factoryPools = [];

    /// <summary>General pools made in the battle phase.</summary>
    public List<ObjectPoolItem> PreBattleObject = [];

    private bool battlePhaseAsked;

    public static Factories SharedInstance => Scene.Sole<Factories>()!;

    public bool IsPoolOnDelay { get; private set; }

    /// <summary>A night does not start before this is set.</summary>
    public bool IsPoolOnBattle { get; private set; }

    public void GotoBattlePhase()
    {
        if (battlePhaseAsked)
            return;
        battlePhaseAsked = true;
        Run(BattlePhase());
    }

    protected override void OnFirstFrame() => Run(EarlyPhases());

    private IEnumerator<Wait> EarlyPhases()
    {
        yield return Wait.Seconds(StartDelay);
        yield return Wait.For(EachPool(static (pool, index) => pool.PoolOnStart(index)));
        yield return Wait.Seconds(SecondDelay);
        yield return Wait.For(EachPool(static (pool, index) => pool.PoolOnDelayStart(index)));
        IsPoolOnDelay = true;
    }

    private IEnumerator<Wait> BattlePhase()
    {
        yield return Wait.Until(() => IsPoolOnDelay);
        foreach (var item in PreBattleObject)
        {
            ObjectPooler.SharedInstance.ObjectPoolItemToPooledObject(item);
            yield return Wait.EndOfFrame;
        }
        yield return Wait.For(EachPool(static (pool, index) => pool.PoolOnBattle(index)));
        IsPoolOnBattle = true;
    }

    private IEnumerator<Wait> EachPool(Action<FactoryPoolBase, int> phase)
    {
        for (var i = 0; i < factoryPools.Count; i++)
        {
            phase(factoryPools[i], i);
            yield return Wait.EndOfFrame;
        }
    }
}
