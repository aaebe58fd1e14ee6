namespace kwb;

/// <summary>What a killed enemy leaves: its own row's wood, the gems and gold of its wave's first row, experience and chests.</summary>
public static class EnemyDrops
{
    /// <summary>How far a pickup may land from the enemy, on each axis.</summary>
    private const float offsetRange = 1;

    /// <summary>Beside the skill chest, which falls where the enemy stood.</summary>
    private static readonly Vector2 YardChestOffset = new(1.8f, -0.4f);

    /// <summary>Once cards are introduced, and until the last level.</summary>
    public static bool GivesExperience =>
        TownModManager.Instance.isEnableTownMod && !Battlefield.Hero.playerXP.isMaxLevel;

    public static void OnDeath(AIComponent unit)
    {
        if (LevelManager.Current is not { } level || (unit.enemyType == EnemyType.Mob && level.isEnd))
            return;
        SpawnWood(unit.id, unit);
        SpawnDiamond(unit);
        SpawnGold(unit);
        SpawnChests(unit);
        if (unit.enemyType != EnemyType.Boss)
            return;
        AIPooling.SharedInstance.RewardKillBoss(unit.Node);
        level.SoundBossDeath();
    }

    public static void SpawnWood(int enemyId, AIComponent unit)
    {
        if (Roll(ItemIds.Wood, enemyId) is { } amount)
            PlaceWood(Near(unit), amount);
    }

    public static void SpawnDiamond(AIComponent unit)
    {
        if (Roll(ItemIds.Gem) is { } amount)
            Register(Place<DiamondPickup>(PickupTags.Gem, Near(unit)))?.SetValueRewardWood(amount);
    }

    public static void SpawnGold(AIComponent unit)
    {
        if (Roll(ItemIds.Gold) is { } amount)
            Register(PlaceGold(Near(unit), CrateType.Coin, 1, amount));
    }

    /// <summary>Rolls an elite's orb. The bio-fuel drop rate shrinks the share of "nothing".</summary>
    public static void SpawnExp(Elite? elite, AIComponent unit)
    {
        if (elite is null || !GivesExperience)
            return;
        int[] orbWeights = [elite.weightGreen, elite.weightBlue, elite.weightYellow];
        var total = (int)((orbWeights.Sum() + elite.weightNothing) / GameController.instance.bioFuelDropRate);
        var draw = total * Chance.Value;
        var orb = Array.FindIndex(orbWeights, weight => (draw -= weight) < 0);
        if (orb >= 0)
            Place<XPPickup>(PickupTags.Experience, unit.Position)?.setExp((XPPickup.XPType)orb);
    }

    public static void PlaceWood(Vector2 position, int amount) =>
        Register(Place<WoodPickup>(PickupTags.Wood, position))?.SetValueRewardWood(amount);

    public static GoldPickup? PlaceGold(Vector2 position, CrateType type, int sizeIndex, int amount)
    {
        var gold = Place<GoldPickup>(PickupTags.Gold, position);
        gold?.setGold(sizeIndex, amount);
        gold?.typePickUp = type;
        return gold;
    }

    private static void SpawnChests(AIComponent unit)
    {
        if (unit.enemyType == EnemyType.Mob)
            return;
        if (GameDataManager.IsCampaign)
            SpawnYardChest(unit);
        if (ChestDropController.HasSkillChests && Roll(ItemIds.SkillChest, unit.id) is not null && SkillDraw.HasWork)
            unit.Node.Require<SpawnFromObjectPool>().SpawnSkillChest();
    }

    /// <summary>An elite leaves a silver chest and a boss a gold one, for the keep's yard.</summary>
    private static void SpawnYardChest(AIComponent unit)
    {
        var place = unit.Position + YardChestOffset;
        if (unit.enemyType == EnemyType.Boss)
            ChestDropController.Instance.AddGoldChest(place);
        else
            ChestDropController.Instance.AddSilverChest(place);
    }

    /// <summary>The amount, if the item drops from the wave's first row (that spawns this enemy, when one is given).</summary>
    private static int? Roll(int itemId, int? enemyId = null)
    {
        var level = LevelManager.Current!;
        foreach (var row in level.levelData.listDataSpawn)
        {
            if (
                row.wave != level.currentWave
                || (enemyId is { } id && id != row.mobID && id != row.eliteID && id != row.bossID)
            )
                continue;
            return row.drop is null ? null : Roll(row.drop, itemId);
        }
        return null;
    }

    private static int? Roll(List<DropReward> drops, int itemId)
    {
        foreach (var drop in drops)
        {
            if (drop.item_id == itemId)
                return drop.rate > Chance.Range(0f, 100f) ? drop.value : null;
        }
        return null;
    }

    private static Vector2 Near(AIComponent unit) =>
        unit.Position + new Vector2(Chance.Range(-offsetRange, offsetRange), Chance.Range(-offsetRange, offsetRange));

    private static T? Place<T>(string tag, Vector2 position)
        where T : Pickup
    {
        if (ObjectPooler.SharedInstance.GetPooledObject(tag)?.Get<T>() is not { } pickup)
            return null;
        pickup.Position = position;
        pickup.Node.Show();
        return pickup;
    }

    /// <summary>What is registered flies to the hero when the wave is won.</summary>
    private static T? Register<T>(T? pickup)
        where T : Pickup
    {
        if (pickup is not null)
            ExpAutoSpawner.listResources.Add(pickup);
        return pickup;
    }
}
