namespace kwb.RuneSystem;

// The changes that several kinds make. Shares are fractions: 0.2 is a fifth more.
public abstract partial class TownModRune
{
    /// <summary>The stats of every kind of building, or of every kind of one type.</summary>
    protected static IEnumerable<StatMod> BuildingStats(BuildingStatType stat, BUILDING_TYPE? type = null) =>
        BuildingConfigs
            .ShareInstance.buildingDictionary.Values.Where(setting => type is null || setting.type == type)
            .Select(setting => setting.statHolder[stat]);

    protected static void ShiftBuildings(BuildingStatType stat, float share, BUILDING_TYPE? type = null)
    {
        foreach (var value in BuildingStats(stat, type))
            value.AddEquipmentBonus(share);
    }

    protected void BoostHero(StatType stat, float share)
    {
        Add(share, player.stats[stat].AddEquipmentBonus);
        if (stat == StatType.MaxHP)
            Refresh(Town.Refresh);
    }

    /// <param name="stat">
    /// <see cref="BuildingStatType.MaxHP"/> raises the crews' health too. For that of the buildings alone, but for the main
    /// base, raise <see cref="IG_Battle_Bonus.MainBase_Building_Max_HP"/>.
    /// </param>
    /// <param name="share">The share to add.</param>
    /// <param name="type">Every type, if it is not given.</param>
    protected void BoostBuildings(BuildingStatType stat, float share, BUILDING_TYPE? type = null) =>
        Add(share, amount => ShiftBuildings(stat, amount, type));

    protected void BoostTowerDamage(float share) => Raise(() => ref Bonus.all_tower_bonus_damage, share);

    protected void BoostCrewDamage(float share) => Raise(() => ref Bonus.all_crew_bonus_damage, share);

    protected void BoostTowerHealth(float share)
    {
        BoostBuildings(BuildingStatType.MaxHP, share, BUILDING_TYPE.TOWER);
        Refresh(Town.Refresh);
    }

    protected void BoostCrewHealth(float share)
    {
        BoostBuildings(BuildingStatType.HPCrew, share, BUILDING_TYPE.DOJO);
        Refresh(Town.Refresh);
    }

    protected void AddCrewsToEveryDojo(int count)
    {
        Raise(() => ref Game.addUnitDojo, count);
        WhenSettled(() => Refresh(Town.Refresh));
    }

    /// <summary>Acts once on each crew: on those that are there, and on whichever is trained later.</summary>
    protected void ActOnEachCrew(Action<CrewController> act)
    {
        HashSet<CrewController> met = [];
        ActOnNew();
        // As soon as it is ready.
        Listen(Notifications.AddCrew, () => AtEnd(After(0, ActOnNew).Cancel));

        void ActOnNew() => AIController.SharedInstance.listCrews.FindAll(met.Add).ForEach(act);
    }

    /// <summary>Acts once on each: on those that stand, and at nightfall on what the hero has built since.</summary>
    protected void ActOnEach<T>(Func<IEnumerable<T>> standing, Action<T> act)
        where T : BuildingBase
    {
        HashSet<T> met = [];
        ActOnNew();
        WhenNightFalls(ActOnNew);

        void ActOnNew() => standing().Where(met.Add).ToList().ForEach(act);
    }

    /// <summary>
    /// A resumed battle has the wood already. What the hero is to fetch, <see cref="EnemyDrops.PlaceWood"/> lays out.
    /// </summary>
    protected void GrantWood(int wood)
    {
        if (!IsRestoring)
            player.playerWood.GainWood(wood);
    }

    protected void ShieldHero()
    {
        player.playerHealth.isInvincible.Flip();
        Undo(player.playerHealth.isInvincible.UnFlip);
        Add(1, player.CountShieldPicture);
    }
}
