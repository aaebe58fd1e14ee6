/*
 * Has a boss throw gourds to the left from beside the main building, then looks for one that comes
 * back. The hero stands on the left only to draw the throw and moves to the right before it can
 * reach him.
 */
namespace Duskmere.Game.Tests;

/// <summary>Shots that turn back at the edge of the field, on the map that their boss is met on.</summary>
public class BouncingShotTests : DrivenGame
{
    private const int PumpkinFields = 1000010;
    private const int Strawlord = 1230011;

    [Fact]
    public void GourdsThrownBesideTheKeepComeBackFromTheEdgeOfTheField()
    {
        StartQuietNight(PumpkinFields);
        Hero.gun.freezeGun = true;
        var boss = SpawnEnemy(Level.mainBuilding.Position - new Vector2(0, 8), Strawlord, hp: 100_000);
        (boss.is_silent, boss.agent!.Speed) = (true, 0);
        Hero.Position = boss.Position - new Vector2(8, 0);
        SkillEnemySummon.Instance.ActiveSkill(
            GameDataManager.enemy.EnemySkillDict[EnemySkillIds.BouncingSpray],
            boss,
            Hero.Node
        );
        Hero.Position = boss.Position + new Vector2(8, 0);
        RunFor(2);
        var gourds = Scene.FindAll<Projectile>().Where(shot => shot.ai_owner == boss).ToList();
        // With all of them flying left at this point, a later move to the right can only be a
        // turn.
        Assert.All(gourds, gourd => Assert.True(gourd.vector.X < 0));
        RunUntil(() => gourds.Exists(gourd => gourd.Node.IsActive && gourd.vector.X > 0), 6);
    }
}
