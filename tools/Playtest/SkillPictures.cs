namespace Duskmere.Playtest;

/// <summary>Pictures an enemy's skills at work, among others of its side and against a hero who holds his fire.</summary>
internal static class SkillPictures
{
    private const float Health = 1000;

    // On the second stage's map: a long way to the hero, so that a skill shows before the crowd is upon him.
    private static readonly Vector2 Start = new(0, 36),
        HeroStand = new(0, 18);
    private static readonly Vector2[] Company = [new(-4, 0), new(4, 0), new(-2, -3), new(2, -3)];

    /// <summary>Seconds into a skill.</summary>
    private static readonly float[] Moments = [0.1f, 0.5f, 1, 2];

    /// <summary>The first use of each skill, in several pictures. One that it does not use is a line on the console.</summary>
    public static List<(string Name, byte[] Png)> Take(DrivenGame game, EnemyKind kind)
    {
        game.StartQuietNight();
        (game.Hero.Position, game.Hero.gun.freezeGun, game.Hero.playerHealth.maxHP) = (HeroStand, true, 100_000);
        // An elite's experience would bring a level, and with it a pause.
        game.Battle.multipleBioFuelValue = 0;
        (CameraMap.instance._camera.HalfHeight, CameraMap.instance.cameraFollowMC) = (15, true);
        CameraMap.instance.Position = (Start + HeroStand) / 2;
        // The ribbon that announces the night is gone by then.
        game.RunFor(3);
        foreach (var place in Company)
            game.SpawnEnemy(Start + place, hp: 100_000, damage: 1);

        float time = 0;
        HashSet<int> used = [];
        List<(float Time, string Name)> due = [];
        List<(string, byte[])> pictures = [];
        SkillEnemySummon.Instance.onCast.Add(cast =>
        {
            if (cast.Caster.id == kind.id && used.Add(cast.Skill.id))
                due.AddRange(Moments.Select(moment => (time + moment, $"{cast.Skill.name}, {time:0.0} + {moment} s")));
        });
        var enemy = game.SpawnEnemy(Start, kind.id, Health, damage: 10);
        // Left alone for longer than most live, then hurt, and at last killed: that is every occasion for a skill.
        PlayTo(15);
        enemy.enemyHealth.TakeDamage(0.6f * Health);
        PlayTo(18);
        enemy.enemyHealth.AutoKill(null);
        PlayTo(21);
        foreach (int skill in EnemyChecks.SkillsOf(kind).Except(used))
            Console.WriteLine($"{kind.asset} never came to use skill {skill}: see EnemySkill.condition_type.");
        return pictures;

        void PlayTo(float end)
        {
            for (; time < end; time += EngineTest.FrameTime)
            {
                game.RunFrames();
                foreach (var (_, name) in due.Where(picture => picture.Time <= time))
                    pictures.Add((name, PlaytestGame.Window.TakePicture()));
                due.RemoveAll(picture => picture.Time <= time);
            }
        }
    }
}
