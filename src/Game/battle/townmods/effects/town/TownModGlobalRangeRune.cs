namespace kwb.RuneSystem;

/// <summary>Towers and crews reach X % farther.</summary>
public sealed class TownModGlobalRangeRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostBuildings(BuildingStatType.Range, x / 100);
        foreach (var tower in TownCensus.BuiltTowers)
            RefreshRange(tower);
        foreach (var dojo in TownCensus.BuiltDojos)
            RefreshRange(dojo);
    }

    private static void RefreshRange(BuildingTower tower)
    {
        var range = tower.ModifyAttackRange(tower.CurrentData.crewAtkRange);
        tower.skillAttackingSummon?.SetAttackRange(range);
        tower.additionSkillHolder.aditionSkills.ForEach(summon => summon.SetAttackRange(range));
        if (Game.debugMode)
            tower.ShowAttackRange(range);
    }

    private static void RefreshRange(BuildingDojo dojo)
    {
        foreach (var crew in dojo.crewList)
            crew.attackRange = BuildingDojoUtils.GetCrewAtkRange(dojo);
        if (Game.debugMode)
            dojo.EnableDebug(true);
    }
}
