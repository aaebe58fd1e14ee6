/*
 * Gauges one skill twice in the same game, on a first night without the part and on a night of the
 * next battle with it, and holds the change to a range. Gauge picks a measure that suits the
 * skill, such as a distance, a count, a width or a time, so its numbers compare only within one
 * skill. Between the two nights the part is put on at the server and the profile is fetched, so
 * that the next battle starts with it.
 */
namespace Duskmere.Game.Tests;

/// <summary>What each Excellent part says of its skill, gauged by night against the same skill without it.</summary>
public sealed class TechPartEffectTests : DrivenGame
{
    private static readonly Vector2 Field = new(0, 28);

    /// <summary>
    /// The last two numbers bound the change that the quoted words promise: "20% faster" has to
    /// come out between 1.15 and 1.25 times the bare value, and "2 more times" at exactly 2 more.
    /// </summary>
    [Theory]
    [InlineData(2500001, SkillId.Drill, "20% faster", 1.15, 1.25)]
    [InlineData(2500002, SkillId.LaserBeam, "2 more times", 2, 2)]
    [InlineData(2500004, SkillId.Hammer, "any number of enemies", 20, 30)]
    [InlineData(2500005, SkillId.Plasma, "2 seconds longer", 1.8, 2.2)]
    [InlineData(2500006, SkillId.Pineapple, "close around you", 0.1, 0.6)]
    [InlineData(2500007, SkillId.Horseshoe, "thrown again", 1.3, 3)]
    [InlineData(2500008, SkillId.BlackHawk, "50% wider", 1.49, 1.51)]
    [InlineData(2500008, SkillId.WhiteEagle, "50% wider", 1.49, 1.51)]
    [InlineData(2500008, SkillId.MechaPhoenix, "50% wider", 1.49, 1.51)]
    [InlineData(2500009, SkillId.GoldLaser, "50% wider", 1.49, 1.51)]
    [InlineData(2500009, SkillId.EvolvedLaser, "50% wider", 1.49, 1.51)]
    [InlineData(2500010, BuildingSkillId.AcidTower, "50% wider", 1.49, 1.51)]
    public void AnExcellentPartChangesItsSkillAsItSays(int part, int skill, string says, double least, double most)
    {
        OwnEveryBuilding();
        StartQuietNight();
        Assert.Contains(says, LOCHelper.GetLOCText($"{part}_item_effect"));
        var bare = Gauge(skill);

        // Parts 2500007 to 2500009 go to the attack slot like those up to 2500003. The rest here,
        // 2500004 to 2500006 and 2500010, go to the defense slot.
        var slot = part is <= 2500003 or (>= 2500007 and <= 2500009) ? "attack_1" : "defense_1";
        Server.EditPlayer(player => player.TechParts.Worn[slot] = player.TechParts.Add(part, Rarity.Excellent).Id);
        var profile = GameDataManager.LoginData;
        Protocol_Set.Protocol_GetProfile_Request(profile.token, GameDataManager.ReloadLoginData);
        // The answer puts another object in place of the noted profile, which is how its arrival
        // is recognised. Going on sooner could start the battle from the old profile.
        RunUntil(() => GameDataManager.LoginData != profile);
        StartNextBattle();
        StartNight();
        var worn = Gauge(skill);

        // Words that promise an amount are checked by difference, the others by ratio. A beam that
        // goes from 3 hits to 5 gives 2, while a width that goes from 1 to 1.5 gives 1.5.
        var isSum = skill is SkillId.LaserBeam or SkillId.Hammer or SkillId.Plasma;
        Assert.InRange(isSum ? worn - bare : worn / bare, least, most);
    }

    /// <summary>
    /// Hero and dummy stand at the same places on both nights. The gun is frozen because hits notes
    /// whatever hurts the dummy, and the dummy's great health and lack of damage let it outlast the
    /// measuring.
    /// </summary>
    private float Gauge(int skill)
    {
        (Hero.Position, Hero.gun.freezeGun) = (Field, true);
        var dummy = SpawnDummy(Field + new Vector2(skill == SkillId.Plasma ? 2.5f : 5, 0), hp: 1e6f, damage: 0);
        List<float> hits = [];
        dummy.enemyHealth.onHurt.Add(() => hits.Add(Clock.Time));
        RunFor(1);
        if (skill == BuildingSkillId.AcidTower)
        {
            var tower = AddPlot("tower", Field);
            tower.LoadData(1, skill);
            return tower.Node.GetInChildren<MolotovBurn>()!.offsetDistance;
        }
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
                // Thirty stand on one spot, so 30 is the most that can be counted. For the
                // difference to reach 20, the bare hammer may strike ten of them at most.
                var crowd = Enumerable.Range(0, 30).Select(_ => SpawnDummy(hammer.Position, damage: 0)).ToList();
                RunFor(0.1f);
                return crowd.Count(enemy => Lost(enemy) > 0);
            case SkillId.Horseshoe:
                var throws = 0;
                SkillGenerator.Instance.activeSkills[skill].shooter!.onShoot.Add(() => throws++);
                RunFor(20);
                return throws;
            case SkillId.BlackHawk or SkillId.WhiteEagle or SkillId.MechaPhoenix:
                RunUntil(() => hits.Count > 0, 20);
                // A harmful thing that is itself a projectile counts as 0, so the result is the
                // width of the blast and not that of what brings it.
                return Scene
                    .FindAll<Harmful>()
                    .Max(blast => blast.Node.TryGet(out Projectile? _) ? 0 : blast.Node.LocalScale.X);
            case SkillId.GoldLaser:
                return Await<LaserGoldProjectile>().Node.LocalScale.X;
            case SkillId.EvolvedLaser:
                return Await<LaserEvoProjectile>().Node.LocalScale.X;
            case SkillId.Plasma:
                // The tuple is filled from left to right, so the time is read after the wait for
                // the flail and does not include it.
                var (flail, start) = (Await<OrbitalWeapon>(), Clock.Time);
                RunUntil(() => !flail.Node.IsActive, 20);
                return Clock.Time - start;
            default:
                // Of the skills in the cases, the pineapple alone gets here. Its farthest distance
                // from the hero is sought over 240 frames, so a smaller value means that it keeps
                // closer.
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
