namespace kwb.RuneSystem;

/// <summary>A rune that also tunes its tower's summon, which is made only after the runes are attached.</summary>
public abstract class TowerSummonRune : BuildingRune
{
    private const float SummonDelay = 0.5f;

    protected void TuneSummon<TSummon>(Action<TSummon> tune)
        where TSummon : SkillAttackingSummon =>
        Alarm.After(
            SummonDelay,
            () =>
            {
                if (buildingBase is BuildingTower { skillAttackingSummon: TSummon summon })
                    tune(summon);
            },
            owner: this
        );
}
