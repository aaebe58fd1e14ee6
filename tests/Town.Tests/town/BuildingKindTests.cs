/*
 * Builds each kind of tower and dojo, sets three enemies near it for a night and checks that it
 * does what sets it apart. Sightings gathers, frame by frame, what happens to those enemies, and
 * OwnEffects holds one predicate per skill id that judges the result. The theory raises a building
 * to level three, has it judged, lets it fall and be restored at dawn, and has it judged again. A
 * new kind needs a line in OwnEffects, or its case fails at the start.
 */
using static kwb.BuildingSkillId;

namespace Duskmere.Game.Tests;

/// <summary>Every kind of tower and dojo, in a real battle.</summary>
public class BuildingKindTests : TownTest
{
    /// <summary>
    /// How long each kind is watched, in game seconds. A building whose effect takes longer to show
    /// would fail its predicate.
    /// </summary>
    private const float Seconds = 9;

    /// <summary>What happened to three enemies near a building: one at its foot, one beside that, and a tough one further off.</summary>
    private sealed record Sightings(EquippedBuilding Building, AIComponent Near, AIComponent Beside, AIComponent Tough)
    {
        /// <summary>
        /// Each flag, once set, stays set for the whole watch, since a stun or a shield may be over
        /// long before the predicate is asked.
        /// </summary>
        public bool SawStun,
            SawFreeze,
            SawBurial,
            SawSilence,
            SawLure,
            SawCrewFall,
            SawShield;
        /// <summary>
        /// Filled in after the last frame, from the 10 health the hero starts the watch with.
        /// </summary>
        public float HeroHealed;
        public readonly HashSet<string> Shots = [];

        /// <summary>
        /// Has to be called after each frame that is run. States and projectiles that come and go
        /// between two calls leave no trace.
        /// </summary>
        public void Note()
        {
            AIComponent[] all = [Near, Beside, Tough];
            SawStun |= all.Any(enemy => enemy.isStun);
            SawFreeze |= all.Any(enemy => enemy.is_freeze);
            SawBurial |= all.Any(BurialSystem.SharedInstance.IsBurial);
            SawSilence |= all.Any(enemy => enemy.is_silent);
            SawLure |= all.Any(enemy => enemy.ForceTargetMove is not null);
            SawCrewFall |= Building is BuildingDojo dojo && dojo.crewList.Exists(crew => !crew.IsActive);
            SawShield |= BuildingConfigs.ShareInstance.nano_health.IsActive;
            // Names are kept and not the shots themselves, so a hundred arrows of one name count
            // as one entry, and an empty set means that no projectile was ever seen.
            Shots.UnionWith(Scene.FindAll<Projectile>().Select(shot => shot.Node.Name));
        }

        /// <summary>
        /// Holds when the enemies named were hurt and the rest were not, both ways round. Without
        /// arguments it means that nobody was hurt, and its negation that at least one was.
        /// </summary>
        public bool HurtOnly(params AIComponent[] enemies) =>
            new[] { Near, Beside, Tough }.All(enemy => Lost(enemy) > 0 == enemies.Contains(enemy));

        public bool HurtSeveral => new[] { Near, Beside, Tough }.Count(enemy => Lost(enemy) > 0) > 1;

        /// <summary>
        /// Part of a name is enough, and the damage may have fallen on any of the three, so a shot
        /// that was seen but hit nobody does not count.
        /// </summary>
        public bool Fired(string shot) =>
            Shots.Any(name => name.Contains(shot)) && Lost(Near) + Lost(Beside) + Lost(Tough) > 0;
    }

    /// <summary>
    /// Each predicate names what must and, where kinds are alike, what must not be seen.
    /// ArrowTower, for one, has to spare the tough enemy, which PlasmaTower has to hurt alone.
    /// </summary>
    private static readonly Dictionary<int, Func<Sightings, bool>> OwnEffects = new()
    {
        [BuildingSkillId.ArrowTower] = seen => seen.Fired("TowerArrow") && Lost(seen.Tough) == 0,
        [BuildingSkillId.RocketTower] = seen => seen.Fired("TowerRocket") && seen.HurtOnly(seen.Near, seen.Beside),
        [BuildingSkillId.AcidTower] = seen =>
            seen.Shots.Count == 0 && seen.HurtOnly(seen.Near, seen.Beside, seen.Tough),
        [BuildingSkillId.LightningTower] = seen => seen.Shots.Count == 0 && seen.HurtSeveral,
        [BuildingSkillId.NuclearTower] = seen => seen.Fired("TowerShell"),
        [BuildingSkillId.SpikeTower] = seen => seen.SawLure && Lost(seen.Near) > 0 && Lost(seen.Tough) == 0,
        [BuildingSkillId.NanoShieldTower] = seen => seen.SawShield && seen.SawSilence,
        [DeathRayTower] = seen => seen.SawStun && seen.HurtSeveral,
        [BuildingSkillId.PlasmaTower] = seen => seen.HurtOnly(seen.Tough),
        [MacheteDojo] = seen => seen.Fired("1110004") && seen.SawLure,
        [CrossbowDojo] = seen => seen.Fired("1110009"),
        [FlameThrowerDojo] = seen => seen.Fired("1110051") && seen.HurtSeveral,
        [HealingDroneDojo] = seen => seen.HeroHealed > 0 && seen.HurtOnly(),
        [WrestlerDojo] = seen => seen.SawLure && seen.Shots.Count == 0 && !seen.HurtOnly(),
        [ShinobiDojo] = seen => seen.Shots.Count == 0 && seen.HurtSeveral && !seen.SawCrewFall,
        [ExplosiveDojo] = seen => seen.SawCrewFall && !seen.HurtOnly(),
        [BurialDojo] = seen => seen.SawBurial && seen.HurtSeveral,
        [IceshatterDojo] = seen => seen.SawFreeze && seen.HurtSeveral,
    };

    /// <summary>
    /// The cases come from the list of kinds and not from the keys of OwnEffects, so a kind that
    /// was forgotten there shows up as a failure instead of going untested.
    /// </summary>
    public static TheoryData<int> Kinds => [.. BuildingKind.All.Select(kind => kind.Skill)];

    [Theory, MemberData(nameof(Kinds))]
    public void AKindHasItsOwnEffectAtLevelThreeAndAgainAfterItsRuinIsRestored(int skillId)
    {
        Assert.True(
            OwnEffects.ContainsKey(skillId),
            $"OwnEffects has no line that tells {skillId} from the other kinds."
        );
        StartTown();
        Assert.True(
            BuildingUtils.SettingOf(skillId) is not null,
            $"{skillId} cannot be built: `Playtest check --only town` names what it lacks."
        );
        var isTower = BuildingUtils.SettingOf(skillId)!.type == BUILDING_TYPE.TOWER;
        var building = (EquippedBuilding)AddPlot(isTower ? "tower" : "dojo", Field);
        Choose(building, skillId);
        var firstHP = building.health.maxHP;
        // One choice has already built level 1, and two more make 3. The health is read in between
        // to show that levels raise it.
        Choose(building, skillId, times: 2);
        Assert.Equal(3, building.current_buildding_level);
        Assert.True(building.health.maxHP > firstHP);

        AssertOwnEffect(building, skillId);

        (building as BuildingDojo)?.crewList.ForEach(crew => crew.health.AutoKill());
        building.health.AutoKill();
        // The ruin stands in for the building: exactly one of the two may be active, and dawn has
        // to turn that round.
        var ruin = building.Node.Require<BuildingCollider>().buildingBreak;
        Assert.True(ruin.IsActive && !building.IsActive);
        Dawn();
        Assert.True(building.IsActive && !ruin.IsActive);

        AssertOwnEffect(building, skillId);
    }

    private void AssertOwnEffect(EquippedBuilding building, int skillId)
    {
        StartNight();
        var needsPatient = skillId == HealingDroneDojo;
        (Hero.gun.freezeGun, Hero.playerHealth.HP) = (true, 10);
        if (needsPatient)
            Hero.Position = Field + new Vector2(14, 0);
        // The second enemy stands about 1.6 from the first, close enough for a blast to reach
        // both, while the third is 7 to the other side. Its 200,000 health keeps it alive under
        // heavy hits.
        var seen = new Sightings(
            building,
            Dummy(Field + new Vector2(0, -3)),
            Dummy(Field + new Vector2(1.5f, -3.4f)),
            Dummy(Field + new Vector2(-7, 0), hp: 200_000)
        );
        // A rocket would push one into the other's blast.
        foreach (var enemy in new[] { seen.Near, seen.Beside, seen.Tough })
            enemy.moveComponent!.knockbackImmune = true;
        for (var frame = 0; frame < Seconds / FrameTime; frame++)
        {
            RunFrames();
            seen.Note();
        }
        // The predicate for HealingDroneDojo reads this, so it must be set before OwnEffects is
        // asked.
        seen.HeroHealed = Hero.playerHealth.HP - 10;
        Assert.True(
            OwnEffects[skillId](seen),
            $"{skillId} did not do what OwnEffects says. The enemies lost {Lost(seen.Near)}, {Lost(seen.Beside)}, {Lost(seen.Tough)} to the shots [{string.Join(", ", seen.Shots)}]."
        );
        StepOff();
    }
}
