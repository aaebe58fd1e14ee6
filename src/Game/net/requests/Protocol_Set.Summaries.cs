/*
 * Gathers the figures that the end reports of a stage, a challenge and a mine send to the server.
 * The three outer summaries merge their own figures with shared parts for hero, town and session
 * through Joined, which needs key names that do not repeat across the parts. The figures are read
 * live from the map, the mine, the tracking state and the login data, so a summary has to be built
 * before those are reset or replaced. Building one is not free of effects: HeroSummary moves the
 * shared time mark in GameDataManager.timeRequest.
 */
namespace kwb.Common;

// The accounts of a battle that its end reports carry.
public partial class Protocol_Set
{
    /// <summary>
    /// Looked up anew at each use and not stored, so a summary reads the map and the mine that
    /// exist at that moment.
    /// </summary>
    private static MapInitializer Map => MapInitializer.instance;
    private static MinesController Mine => MinesController.Instance;

    /// <summary>
    /// pickUp needs at least three entries in the order bomb, magnet, heart; a shorter list throws.
    /// The time is rounded to whole numbers with halves going to the even one, so 62.5 is sent as
    /// 62 and 63.5 as 64.
    /// </summary>
    private static object StageSummary(int status, float time, IReadOnlyList<int> pickUp, int gold, int result) =>
        Joined(
            new
            {
                bomb = pickUp[0],
                magnet = pickUp[1],
                heart = pickUp[2],
                status,
                time = (long)MathF.Round(time),
                enemy = Map.EnemyKilled,
                elite = Map.eliteKilled,
                boss = Map.bossKilled,
                gold,
                random_designs = Map.numberDesignDrop,
                random_equipments = Map.numberEquipmentDrop,
            },
            HeroSummary(result),
            TownSummary(),
            SessionSummary()
        );

    /// <summary>
    /// The enemy count comes from the caller here, not from the map. Session id and result arrive
    /// through HeroSummary; the town and session parts are left out.
    /// </summary>
    private static object ChallengeSummary(int status, float time, int enemy, int gold, int result) =>
        Joined(
            new
            {
                status,
                time = (long)MathF.Round(time),
                enemy,
                boss = Map.bossKilled,
                gold,
                random_designs = Map.numberDesignDrop,
                random_equipments = Map.numberEquipmentDrop,
                random_gadgets = Map.numberGadGetDrop,
            },
            HeroSummary(result)
        );

    /// <summary>
    /// Has no hero part, so it leaves the time mark alone and must add the session id and the
    /// result itself; the id is the caller's, not the tracked one. Its keys read random_design and
    /// random_equipment, without the plural "s" of the other two summaries.
    /// </summary>
    private static object MineSummary(int status, int gold, string game_session_id, int game_result) =>
        Joined(
            new { status, gold },
            new
            {
                random_design = Mine.numberDesignMine,
                random_equipment = Mine.numberEquipmentMine,
                random_blueprint = Mine.numberDesignBuilding,
                gem = Mine.gemMine,
                silver_key = Mine.silverKeyMine,
                gold_key = Mine.goldKeyMine,
                revive_token = Mine.reviveTokenMine,
            },
            new
            {
                enemy = Map.mobKilled,
                elite = Map.eliteKilled,
                boss = Map.bossKilled,
            },
            TownSummary(),
            new { game_session_id, game_result },
            SessionSummary()
        );

    /// <summary>Also starts the count of time spent anew.</summary>
    private static object HeroSummary(int game_result)
    {
        // The old mark has to be saved before it is overwritten. With a mark of 1,000,000 and a
        // clock at 1,045,000, total_spt is 45,000; a second summary built right after would report
        // about 0, so build one per report.
        long previousRequest = GameDataManager.timeRequest;
        GameDataManager.timeRequest = MomentHelper.CurrentMilliseconds();
        var hero = GameController.instance;
        var slots = GameDataManager.LoginData.equipmentDataResponse.equipedData;
        return new
        {
            total_spt = GameDataManager.timeRequest - previousRequest,
            stage = SelectedMap.Stage.stageID,
            Tracking.game_session_id,
            stage_type = SelectedMap.Stage.stageType.ToString(),
            game_level = hero.playerXP.level,
            hp = (long)hero.playerHealth.HP,
            game_result,
            active_skill = SkillLevels(PowerupType.Active, PowerupType.Evo),
            passive_skill = SkillLevels(PowerupType.Passive),
            equipments = new
            {
                weapon = slots.equipedWeapon,
                necklace = slots.equipedNecklace,
                gloves = slots.equipedGloves,
                armor = slots.equipedArmor,
                belt = slots.equipedBelt,
                shoes = slots.equipedShoes,
            },
            equipments_stats = new
            {
                weapon = EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Weapon),
                necklace = EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Necklace),
                gloves = EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Gloves),
                armor = EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Armor),
                belt = EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Belt),
                shoes = EquipmentDataHelper.GetEquipedLevel(EquipmentEquipSlot.Shoes),
            },
            weapon_stat = slots.equipedWeapon,
            monster_drop = Map.numberEquipmentDropTalent,
        };
    }

    /// <summary>
    /// Maps skill id to current level for the chosen kinds. Without a skill generator or a list of
    /// skills the result is empty, not null.
    /// </summary>
    private static Dictionary<int, int> SkillLevels(params PowerupType[] kinds)
    {
        // Filled through the indexer, so an id that occurs twice keeps its last level, where
        // ToDictionary would throw.
        Dictionary<int, int> levels = [];
        foreach (
            var skill in (SkillGenerator.Instance?.skillSelecteds ?? []).Where(skill =>
                kinds.Contains(skill.powerupType)
            )
        )
            levels[skill.id] = skill.currentLevel;
        return levels;
    }

    /// <summary>
    /// Reads through the map's level manager, so both must still exist when the report is built.
    /// </summary>
    private static object TownSummary() =>
        new
        {
            upgrade_main_building = Map.levelManager.numberUpgradeMainBuilding,
            build_barrack_or_town = Map.levelManager.numberBuildBarrackOrTown,
            upgrade_house = Map.levelManager.numberUpgradeHouse,
        };

    /// <summary>
    /// The tracked game_session_playtime is used as a start time in milliseconds, and the value
    /// sent under that name is the time elapsed since. spent_gem is a net figure: starting with 500
    /// and holding 420 gives 80, while holding 530 gives -30.
    /// </summary>
    private static object SessionSummary() =>
        new
        {
            game_session_playtime = MomentHelper.CurrentMilliseconds() - Tracking.game_session_playtime,
            revive_count = Tracking.revive_count_game,
            rebuild_count = Tracking.rebuild_count_game,
            trade_count = Tracking.trade_count_game,
            spent_gem = Tracking.game_session_start_gem - GameDataManager.LoginData.gem,
        };
}
