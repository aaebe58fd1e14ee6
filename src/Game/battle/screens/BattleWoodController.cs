namespace kwb;

/// <summary>The wood of a wave before the town mods that add to it or tax it.</summary>
public static class BattleWoodController
{
    public static int RowWood(LevelDataStage levelData, int wave) =>
        levelData.listDataSpawn.Where(row => row.wave == wave).Sum(row => (int)row.expDrop);

    public static int WithTalents(int wood)
    {
        var stats = GameController.instance.hero.stats;
        // The wood talent is stored in the MeatHeal stat.
        return Maths.Round(stats[StatType.Wood_Up].ModifyMultiplier2(wood))
            + Maths.Round(stats[StatType.MeatHeal].Tvalue());
    }

    // Nothing in the game calls what follows.

    public static float GetWoodOnNextWave(LevelDataStage levelData, int wave) =>
        Maths.Ceiling(WithTalents(RowWood(levelData, wave)) * GameController.instance.woodReward);
}
