namespace Duskmere.Game.Tests;

/// <summary>A real night on an empty field, with a sturdy hero who holds his fire out of the town's reach.</summary>
public abstract class EnemyTest : DrivenGame
{
    public const float Sturdy = 100_000;
    protected const float Damage = 100;

    /// <summary>Open ground on the second stage's map.</summary>
    protected static readonly Vector2 Field = new(-2, 31);

    protected EnemyTest()
    {
        StartQuietNight();
        Hero.Position = Field;
        Hero.gun.freezeGun = true;
        Hero.stats[StatType.Armor].UpdateBaseValue(0);
        Hero.playerHealth.maxHP = Sturdy;
        // An elite's experience would bring a level, and with it a pause.
        Battle.multipleBioFuelValue = 0;
        RunFrames(2);
    }

    protected static Enemy Catalogue => GameDataManager.enemy;
    protected float HeroDamage => Sturdy - Hero.playerHealth.HP;

    /// <summary>Everything that enemies and their skills have on the map, but for the remains of the dead.</summary>
    protected static List<string> Litter =>
        [
            .. Scene.FindAll<AIComponent>().Select(enemy => enemy.Node.Name),
            .. HostileShots.Select(shot => shot.Node.Name),
            .. Scene.FindAll<MolotovBurn>().Select(burn => burn.Node.Name),
            .. ObjectPooler
                .SharedInstance.Node.Children.Where(node => node.IsActive && node.Get<Pickup>() is null)
                .Where(node => node.Get<DamagePopup>() is null && node.Get<CrewController>() is null)
                .Where(node => node.Get<BossDeath>() is null)
                .Select(node => node.Name),
        ];

    protected static IEnumerable<Projectile> HostileShots =>
        Scene.FindAll<Projectile>().Where(shot => shot.ai_owner is AIComponent);

    /// <summary>An enemy beside the hero that does not walk, until a skill sets its speed.</summary>
    protected AIComponent Rooted(int id, float distance = 6, float hp = Sturdy)
    {
        var enemy = SpawnEnemy(Field + new Vector2(distance, 0), id, hp, Damage);
        enemy.agent!.Speed = 0;
        return enemy;
    }

    protected List<CrewController> CrewsAt(Vector2 place)
    {
        BuildPlot<BuildingDojo>();
        RunUntil(() => AIController.SharedInstance.listCrews.Count >= 2);
        var crews = AIController.SharedInstance.listCrews.Take(2).ToList();
        foreach (var crew in crews)
        {
            crew.agent.Enabled = false;
            crew.Position = place;
            crew.health.maxHP = Sturdy;
        }
        return crews;
    }

    /// <summary>Plays on, noting every shot and every enemy as it first shows, and sees that each shot is heard leaving.</summary>
    protected Sightings Watch(AIComponent caster, float seconds)
    {
        var seen = new Sightings(caster, Field - caster.specialPoint.Position);
        List<Projectile> flying = [];
        var isHeard = false;
        AudioManager.Overheard = (sound, _) =>
        {
            seen.Sounds.Add(sound);
            isHeard |= sound is SoundName.Monster_Bullet or SoundName.Monster_Bullet_Multi;
        };
        for (var frame = 0; frame < seconds / FrameTime; frame++)
        {
            isHeard = false;
            RunFrames();
            var shots = HostileShots.ToList();
            var fired = shots.Except(flying).ToList();
            // Those of the first frame left as the skill was cast.
            Assert.True(
                isHeard || frame == 0 || fired.TrueForAll(static shot => shot.enemySkill?.id == EnemySkillIds.RoyalRing)
            );
            seen.Shots.AddRange(
                fired.Select(shot => (Maths.Turn(seen.Aim.Angle, shot.vector.Angle), frame * FrameTime))
            );
            flying = shots;
            seen.Summons.AddRange([.. Enemies.Where(enemy => enemy != caster).Except(seen.Summons)]);
            seen.Objects.UnionWith(Litter);
            seen.TopSpeed = MathF.Max(seen.TopSpeed, caster.agent!.Speed);
            if (seen.Paces is not [.., var pace] || pace != caster.maxMoveSpeed)
                seen.Paces.Add(caster.maxMoveSpeed);
            seen.ShowedArrow |= caster.arrowAttack is { IsActive: true };
            seen.HeroWasSlowed |= Hero.slowVfx.IsActive;
        }
        seen.HeroDamage = HeroDamage;
        return seen;
    }

    /// <summary>Ends the night now, and sees that nothing of the enemies is left or comes later.</summary>
    protected void AssertTheNightEndsClean()
    {
        Level.EndCurrentWave();
        var damage = HeroDamage;
        RunFor(1);
        Assert.Empty(Litter);
        RunFor(1.5f);
        Assert.Empty(Litter);
        Assert.True(HeroDamage <= damage, "The hero was hurt after the night's end.");
        PlayUntil(() => IsDay, 20);
    }

    /// <param name="Caster">Who was watched.</param>
    /// <param name="Aim">From its muzzle to the hero.</param>
    public sealed record Sightings(AIComponent Caster, Vector2 Aim)
    {
        /// <summary>Degrees anticlockwise from the aim, and seconds into the watch.</summary>
        public List<(float Angle, float Time)> Shots { get; } = [];
        public List<AIComponent> Summons { get; } = [];
        public HashSet<string> Objects { get; } = [];
        public HashSet<SoundName> Sounds { get; } = [];

        /// <summary>Each speed that skills gave the caster, in turn.</summary>
        public List<float> Paces { get; } = [];
        public bool ShowedArrow { get; set; }
        public float TopSpeed { get; set; }
        public float HeroDamage { get; set; }
        public bool HeroWasSlowed { get; set; }
    }
}
