namespace Duskmere.Game.Tests;

/// <summary>What each Excellent part says of its skill, gauged by night against the same skill without it.</summary>
public sealed class TechPartEffectTests : DrivenGame
{
    private const int FirstDefensePart = 2500004;
    private static readonly Vector2 Field = new(0, 28);

    [Theory]
    [InlineData(2500001, SkillId.Drill, "20% faster", 1.15, 1.25)]
    [InlineData(2500002, SkillId.LaserBeam, "2 more times", 2, 2)]
    [InlineData(2500004, SkillId.Hammer, "any number of enemies", 20, 30)]
    [InlineData(2500005, SkillId.Plasma, "2 seconds longer", 1.8, 2.2)]
    [InlineData(2500006, SkillId.Pineapple, "close around you", 0.1, 0.6)]
    public void AnExcellentPartChangesItsSkillAsItSays(int part, int skill, string says, double least, double most)
    {
        StartQuietNight();
        Assert.Contains(says, LOCHelper.GetLOCText($"{part}_item_effect"));
        var bare = Gauge(skill);

        var slot = part < FirstDefensePart ? "attack_1" : "defense_1";
        Server.EditPlayer(player => player.TechParts.Worn[slot] = player.TechParts.Add(part, Rarity.Excellent).Id);
        var profile = GameDataManager.LoginData;
        Protocol_Set.Protocol_GetProfile_Request(profile.token, GameDataManager.ReloadLoginData);
        RunUntil(() => GameDataManager.LoginData != profile);
        StartNextBattle();
        StartNight();
        var worn = Gauge(skill);

        Assert.InRange(skill is SkillId.Drill or SkillId.Pineapple ? worn / bare : worn - bare, least, most);
    }

    private float Gauge(int skill)
    {
        (Hero.Position, Hero.gun.freezeGun) = (Field, true);
        var dummy = SpawnDummy(Field + new Vector2(skill == SkillId.Plasma ? 2.5f : 5, 0), hp: 1e6f, damage: 0);
        List<float> hits = [];
        dummy.enemyHealth.onHurt.Add(() => hits.Add(Clock.Time));
        RunFor(1);
        GiveSkill(skill);
        switch (skill)
        {
            case SkillId.Drill:
                var drill = Await<Projectile>();
                var from = drill.Position;
                RunFor(0.2f);
                return drill.Position.DistanceTo(from);
            case SkillId.LaserBeam:
                RunUntil(() => hits.Count > 0, 20);
                RunFor(2);
                return hits.Count;
            case SkillId.Hammer:
                var hammer = Await<BrickProjectile>();
                var crowd = Enumerable.Range(0, 30).Select(_ => SpawnDummy(hammer.Position, damage: 0)).ToList();
                RunFor(0.1f);
                return crowd.Count(enemy => Lost(enemy) > 0);
            case SkillId.Plasma:
                var (flail, start) = (Await<OrbitalWeapon>(), Clock.Time);
                RunUntil(() => !flail.Node.IsActive, 20);
                return Clock.Time - start;
            default:
                var (fruit, farthest) = (Await<PineappleProjectile>(), 0f);
                for (var frame = 0; frame < 240; frame++)
                {
                    RunFrames();
                    farthest = MathF.Max(farthest, fruit.Position.DistanceTo(Hero.Position));
                }
                return farthest;
        }
    }

    private T Await<T>()
        where T : Component
    {
        RunUntil(() => Scene.Find<T>() is not null, 20);
        return Scene.Find<T>()!;
    }
}
