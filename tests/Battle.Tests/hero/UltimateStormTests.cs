/*
 * Checks that the hero's gun decides which ultimate is fired, how many shots it launches and how
 * many enemies they strike. The weapon table is cut to a single gun before the night starts, since
 * the hero takes his weapon from it then.
 */
namespace Duskmere.Game.Tests;

public class UltimateStormTests : DrivenGame
{
    [Theory]
    [InlineData(GunId.Revolver, "UltimateComet", 3)]
    [InlineData(GunId.Shotgun, "UltimateCannonade", 2)]
    [InlineData(GunId.Whip, "UltimateWhirlwind", 2)]
    [InlineData(GunId.LightSavior, "UltimateStarfall", 4)]
    [InlineData(GunId.Machete, "UltimateBladeStorm", 4)]
    [InlineData(GunId.Crossbow, "UltimateArrowRain", 4)]
    [InlineData(GunId.BlackHoleCannon, "UltimateDarkMatter", 2)]
    public void EachGunHasItsOwnStorm(int gun, string shot, int targets)
    {
        // A hero without a weapon item carries the table's first gun.
        var table = WireJson.Read<Weapons>(Content.ReadText("data/weapon.json")!)!;
        table.weapons.RemoveAll(weapon => weapon.id != gun);
        Server.SetTable("weapon", WireJson.Write(table));
        StartQuietNight();
        Hero.Position = new Vector2(0, 30);
        // Seven enemies stand on a half circle from 0 to 180 degrees, at distances growing from 11
        // to 12.2 so that no two are equally near. Their agents are switched off to keep them
        // there.
        var ring = Enumerable
            .Range(0, 7)
            .Select(i => SpawnEnemy(Hero.Position + Maths.Direction(i * 30) * (11 + i * 0.2f), hp: 1e5f))
            .ToList();
        ring.ForEach(enemy => enemy.agent!.Enabled = false);
        RunFrames(2);

        UltimateSkillController.Instance.ActiveUltimateSkill();

        // Counted before another frame runs, while no shot has had time to land.
        Assert.Equal(
            targets,
            Scene.FindAll<Projectile>().Count(flying => flying.Node.IsActive && flying.Node.Name == shot)
        );
        RunFor(3);
        Assert.Equal(targets, ring.Count(enemy => enemy.enemyHealth.isDamaged));
    }
}
