/*
 * Looks up a table row by id and passes it to Setup, which returns at once on null, so an unknown
 * id leaves the unit unchanged.
 */
namespace kwb;

public static partial class EnemySetup
{
    public static void SetupMob(AIComponent unit, int id, float speedMultiplier) =>
        Setup(unit, GameDataManager.enemy.MobDict.GetValueOrDefault(id), speedMultiplier);

    public static void SetupElite(AIComponent unit, int id, float speedMultiplier) =>
        Setup(unit, GameDataManager.enemy.EliteDict.GetValueOrDefault(id), speedMultiplier);

    public static void SetupBoss(AIComponent unit, int id, float speedMultiplier) =>
        Setup(unit, GameDataManager.enemy.BossDict.GetValueOrDefault(id), speedMultiplier);
}
