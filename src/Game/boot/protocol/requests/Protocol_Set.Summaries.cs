/*
 * Builds the accounts of a stage, a challenge and a mine run from smaller anonymous objects, which
 * Joined puts together. The callers pass in what only the battle knows, while the parts read the
 * rest from Tracking, GameDataManager and SelectedMap at the moment of the call. An account must
 * therefore be built before that state is set up for another battle. HeroSummary also writes to
 * that state, so the stage and challenge accounts should be built once per report.
 */
namespace kwb.Common;

// The accounts of a battle that its end reports carry.
public partial class Protocol_Set
{
    // TODO(boot/protocol): the zeros stand for counters of the map, the hero and the skills.

    static object StageSummary(int status, float time, IReadOnlyList<int> pickUp, int gold, int result) =>
        Joined(
            new
            {
                bomb = pickUp[0],
                magnet = pickUp[1],
                heart = pickUp[2],
                status,
                time = (long)MathF.Round(time),
                enemy = 0,
                elite = 0,
                boss = 0,
                gold,
                random_designs = 0,
                random_equipments = 0,
            },
            HeroSummary(result),
            TownSummary(),
            SessionSummary()
        );

    /// <summary>
    /// Carries neither the town nor the session part that a stage has. The enemy count comes from
    /// the caller, and the session id comes in with HeroSummary.
    /// </summary>
    static object ChallengeSummary(int status, float time, int enemy, int gold, int result) =>
        Joined(
            new
            {
                status,
                time = (long)MathF.Round(time),
                enemy,
                boss = 0,
                gold,
                random_designs = 0,
                random_equipments = 0,
                random_gadgets = 0,
            },
            HeroSummary(result)
        );

    /// <summary>
    /// Leaves HeroSummary out, so GameDataManager.timeRequest keeps running through a mine report.
    /// That is also why the session id and the result, which HeroSummary gives the other accounts,
    /// are added here from the arguments.
    /// </summary>
    static object MineSummary(int status, int gold, string game_session_id, int game_result) =>
        Joined(
            new { status, gold },
            // TODO(battle/flow): the finds, from the counters of MinesController.
            new
            {
                random_design = 0,
                random_equipment = 0,
                random_blueprint = 0,
                gem = 0,
                silver_key = 0,
                gold_key = 0,
                revive_token = 0,
            },
            new
            {
                enemy = 0,
                elite = 0,
                boss = 0,
            },
            TownSummary(),
            new { game_session_id, game_result },
            SessionSummary()
        );

    /// <summary>Also starts the count of time spent anew.</summary>
    static object HeroSummary(int game_result)
    {
        // Read before the next line overwrites it, or total_spt would come out as zero.
        long previousRequest = GameDataManager.timeRequest;
        // Milliseconds. With an old stamp of 1000 and a clock at 61000, total_spt is 60000, and
        // the next call counts from 61000.
        GameDataManager.timeRequest = MomentHelper.CurrentMilliseconds();
        var slots = GameDataManager.LoginData.equipmentDataResponse.equipedData;
        // The span is taken from the stored stamp and not from a second reading of the clock, so
        // that successive spans meet without a gap or an overlap.
        return new
        {
            total_spt = GameDataManager.timeRequest - previousRequest,
            stage = SelectedMap.Stage.stageID,
            Tracking.game_session_id,
            stage_type = SelectedMap.Stage.stageType.ToString(),
            game_level = 0,
            hp = (long)0,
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
            monster_drop = 0,
        };
    }

    static Dictionary<int, int> SkillLevels(params PowerupType[] kinds)
    {
        Dictionary<int, int> levels = [];
        foreach (var skill in new List<SkillData>().Where(skill => kinds.Contains(skill.powerupType)))
            levels[skill.id] = skill.currentLevel;
        return levels;
    }

    static object TownSummary() =>
        new
        {
            upgrade_main_building = 0,
            build_barrack_or_town = 0,
            upgrade_house = 0,
        };

    /// <summary>
    /// Only reads its sources, so calling it again does no harm. Tracking.game_session_playtime is
    /// used as a starting moment in milliseconds, not as a duration. spent_gem is the net change:
    /// from 500 gems at the start to 420 now gives 80, while a rise to 530 gives -30.
    /// </summary>
    static object SessionSummary() =>
        new
        {
            game_session_playtime = MomentHelper.CurrentMilliseconds() - Tracking.game_session_playtime,
            revive_count = Tracking.revive_count_game,
            rebuild_count = Tracking.rebuild_count_game,
            trade_count = Tracking.trade_count_game,
            spent_gem = Tracking.game_session_start_gem - GameDataManager.LoginData.gem,
        };
}
