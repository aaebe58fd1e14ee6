namespace Duskmere.Playtest;

/// <summary>
/// Pictures an enemy's skills at work, on the first map where it appears, among others of its side: against a hero who
/// holds his fire, and then with a tower and a dojo beside him.
/// </summary>
internal static class SkillPictures
{
    private const float Health = 100_000;

    /// <summary>A long way, so that a skill shows before the crowd is upon the hero.</summary>
    private static readonly Vector2 ToHero = new(0, -18);
    private static readonly Vector2[] Company = [new(-4, 0), new(4, 0), new(-2, -3), new(2, -3)];

    private static readonly Vector2 ToTower = new(-5.5f, -18),
        ToDojo = new(4, -14.5f);

    /// <summary>Seconds into a skill.</summary>
    private static readonly float[] Moments = [0.1f, 0.3f, 0.6f, 0.9f, 1.2f, 1.7f, 2.4f, 3.2f];

    /// <summary>
    /// The first use of each skill, alone with the hero and beside the buildings, in several pictures. One that it does not
    /// use is a line on the console.
    /// </summary>
    public static List<(string Name, byte[] Png)> Take(DrivenGame game, EnemyKind kind)
    {
        List<(string, byte[])> pictures = [];
        Rehearse(game, kind, name => pictures.Add((name, PlaytestGame.Window.TakePicture())));
        return pictures;
    }

    /// <summary>Has the enemy use its skills on every occasion, and calls at the moments that are worth a picture.</summary>
    public static void Rehearse(DrivenGame game, EnemyKind kind, Action<string> takePicture)
    {
        game.StartQuietNight(FirstStageOf(kind));
        var start = FindClearing();
        (game.Hero.Position, game.Hero.gun.freezeGun, game.Hero.playerHealth.maxHP) = (start + ToHero, true, 100_000);
        // An elite's experience would bring a level, and with it a pause.
        game.Battle.multipleBioFuelValue = 0;
        (CameraMap.instance._camera.HalfHeight, CameraMap.instance.cameraFollowMC) = (15, true);
        CameraMap.instance.Position = start + ToHero / 2;
        // The ribbon that announces the night is gone by then.
        game.RunFor(3);
        foreach (var place in Company)
            game.SpawnEnemy(start + place, hp: Health, damage: 1);

        float time = 0;
        HashSet<int> used = [],
            shown = [];
        List<(float Time, string Name)> due = [];
        SkillEnemySummon.Instance.onCast.Add(cast =>
        {
            if (cast.Caster.id != kind.id)
                return;
            used.Add(cast.Skill.id);
            if (shown.Add(cast.Skill.id))
                due.AddRange(Moments.Select(moment => (time + moment, $"{cast.Skill.name}, {time:0.0} + {moment} s")));
        });
        var enemy = game.SpawnEnemy(start, kind.id, Health, damage: 10);
        // Left alone for longer than most live, then hurt, and at last killed: that is every occasion for a skill.
        float peace = 10 + 5 * EnemyChecks.SkillsOf(kind).Count();
        enemy.targetPlayer = true;
        PlayTo(peace);
        enemy.targetPlayer = EnemyUtils.IsTargetPlayer(enemy);
        Build("tower", BuildingSkillId.ArrowTower, start + ToTower);
        Build("dojo", BuildingSkillId.MacheteDojo, start + ToDojo);
        shown.Clear();
        PlayTo(2 * peace);
        enemy.enemyHealth.TakeDamage(0.6f * Health);
        PlayTo(time + 3);
        enemy.enemyHealth.AutoKill(null);
        PlayTo(time + 3);
        foreach (int skill in EnemyChecks.SkillsOf(kind).Except(used))
            Console.WriteLine($"{kind.asset} never came to use skill {skill}: see EnemySkill.condition_type.");

        void Build(string kind, int skillId, Vector2 at)
        {
            var building = game.AddPlot(kind, at);
            building.LoadData(1, skillId);
            building.ActiveUpgradeZone(false);
        }

        void PlayTo(float end)
        {
            for (; time < end; time += EngineTest.FrameTime)
            {
                game.RunFrames();
                foreach (var (_, name) in due.Where(picture => picture.Time <= time))
                    takePicture(name);
                due.RemoveAll(picture => picture.Time <= time);
            }
        }
    }

    /// <summary>One that is only ever summoned comes with others, so any stage will do.</summary>
    private static int FirstStageOf(EnemyKind kind) =>
        WireJson
            .Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!
            .listStages.Find(stage =>
                stage.listDataSpawn.Exists(row =>
                    kind.id == row.mobID || kind.id == row.eliteID || kind.id == row.bossID
                )
            )
            ?.stageID
        ?? DrivenGame.SecondStage;

    /// <summary>The northernmost place from which the whole company can walk straight to the hero.</summary>
    private static Vector2 FindClearing()
    {
        var places =
            from y in Enumerable.Range(0, 40)
            from x in Enumerable.Range(0, 20)
            select new Vector2(x % 2 == 0 ? x : -x, 40 - y);
        return places.First(place => Company.All(member => IsClear(place + member)));

        static bool IsClear(Vector2 from) =>
            Navigation.NearestWalkable(from) == from && Navigation.Slide(from, ToHero).DistanceTo(from + ToHero) < 0.1f;
    }
}
