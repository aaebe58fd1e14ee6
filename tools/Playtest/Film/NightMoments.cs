/*
 * Stages scenes of the night: a night the bot plays, crates and what they hold, buildings under
 * attack, and things left lying at dawn. A method marked as a moment brings the game to the brink
 * of its scene at once and returns an action that plays the scene itself. Whatever stands before
 * the return has therefore already happened when the action begins. The crate scenes go through
 * Break, StartNight and Put, and both power-up scenes through StartPowerUps.
 */
namespace Duskmere.Playtest;

/// <summary>What lies out for the hero at night, and what it does.</summary>
internal static class NightMoments
{
    /// <summary>World units that he runs to each crate.</summary>
    private const float Way = 7;

    /// <summary>A whole one, as the bot plays it.</summary>
    [Moment("Night/Played")]
    private static Action Played(DrivenGame game)
    {
        game.SkipToChapter(8);
        game.Start();
        // One bot serves both halves: it plays up to nightfall here, and the action lets it go on
        // until day.
        var bot = new Bot(game);
        bot.PlayUntil(() => game.IsNight);
        return () => bot.PlayUntil(() => game.IsDay);
    }

    [Moment("Night/Heart")]
    private static Action Heart(DrivenGame game) => Break(game, CrateType.Meat);

    [Moment("Night/Bomb")]
    private static Action Bomb(DrivenGame game) => Break(game, CrateType.Bomb);

    [Moment("Night/Magnet")]
    private static Action Magnet(DrivenGame game) => Break(game, CrateType.Magnet);

    [Moment("Night/Chili")]
    private static Action Chili(DrivenGame game) => Break(game, CrateType.ChiliPepper);

    [Moment("Night/Mushroom")]
    private static Action Mushroom(DrivenGame game) => Break(game, CrateType.PowerupShrom);

    /// <summary>A pack overruns a squad, and then the tower behind it.</summary>
    [Moment("Night/Siege")]
    private static Action Siege(DrivenGame game)
    {
        game.StartQuietNight();
        var dojo = game.BuildPlot<BuildingDojo>();
        var tower = game.BuildPlot<BuildingTower>();
        game.Hero.gun.freezeGun = true;
        game.RunFor(4);
        game.Hero.Position = CameraMap.instance.Position = dojo.crewSpawnPosition.Position + new Vector2(0, -6);
        // The angle runs from 0 to 165 in steps of 15, so the twelve are spread about the squad's
        // spawn point instead of standing in one heap.
        for (var i = 0; i < 12; i++)
            game.SpawnEnemy(dojo.crewSpawnPosition.Position + 6 * Maths.Direction(15 * i), hp: 2000, damage: 400);
        return () =>
        {
            game.RunFor(5);
            tower.health.Hurt(-1);
            game.RunFor(1);
        };
    }

    /// <summary>Everything that can be built falls, and the main base last.</summary>
    [Moment("Night/Falls")]
    private static Action Falls(DrivenGame game)
    {
        game.StartEmptyTown();
        var keep = game.Level.mainBuilding;
        // The index sets the plots at x -12, -4, 4 and 12 from the keep and ten units below it.
        // The wall at -16 then lies between them and the hero at -20.
        foreach (var (i, kind) in new[] { "tower", "dojo", "house", "research" }.Index())
            game.AddPlot(kind, keep.Position + new Vector2(i * 8 - 12, -10));
        game.AddWall(keep.Position + new Vector2(0, -16), halfWidth: 10);
        game.BuildEverything();
        game.StartNight();
        game.Hero.Position = CameraMap.instance.Position = keep.Position + new Vector2(0, -20);
        game.RunFor(4);
        return () =>
        {
            // The list is copied first, since killing may change the scene that is being searched.
            // The keep's own health is passed over, so that it outlasts the rest by 0.8 seconds.
            foreach (var part in Scene.FindAll<Health>().Where(part => part.Node.Tag == GAME_TAGE.Pickup).ToList())
            {
                if (part != keep.health)
                    part.AutoKill();
            }
            game.RunFor(0.8f);
            // Hurt takes a loss as a negative number, so the HP that is left at this instant,
            // negated, is the whole of it.
            keep.health.Hurt(-keep.health.HP);
            game.RunFor(0.8f);
        };
    }

    /// <summary>Hearts and crates are left lying when the night is won.</summary>
    [Moment("Night/LeftAtDawn")]
    private static Action LeftAtDawn(DrivenGame game)
    {
        StartNight(game, CrateType.Meat);
        for (int i = 0; i < 4; i++)
            Put(game, new Vector2(i * 3 - 5, 6));
        game.RunFor(1);
        // Two crates are opened without the hero's help and the others stay shut, so that both
        // pickups and crates lie there at dawn.
        foreach (var crate in Scene.FindAll<Crate>().Take(2))
        {
            crate.SpawnPickup();
            crate.DestroyCrate();
        }
        game.RunFor(2);
        return () =>
        {
            game.Level.EndCurrentWave();
            game.RunFor(3);
        };
    }

    [Moment("Night/PowerUps")]
    private static Action PowerUps(DrivenGame game)
    {
        StartPowerUps(game);
        return () =>
        {
            game.RunUntil(() => Scene.Find<PowerupPickup>() is not null);
            game.RunFor(2);
            var goal = Scene.Find<PowerupPickup>()!;
            // He is set 11 units to the left and then runs right for 2.5 seconds, so he comes to
            // the pickup on foot.
            game.Hero.Position = CameraMap.instance.Position = goal.Position + new Vector2(-11, 0);
            game.Hold(Key.D, 2.5f);
            game.RunFor(2);
        };
    }

    [Moment("Night/PowerUpsLeft")]
    private static Action PowerUpsLeft(DrivenGame game)
    {
        StartPowerUps(game);
        game.RunUntil(() => Scene.Find<PowerupPickup>() is not null);
        game.Hero.playerHealth.isInvincible.Flip();
        game.RunFor(20);
        game.Hero.Position = CameraMap.instance.Position = Scene.Find<PowerupPickup>()!.Position + new Vector2(-10, 0);
        return () => game.RunFor(4);
    }

    private static void StartPowerUps(DrivenGame game)
    {
        // The flag has to be on the row before StartBattle is given the waves.
        var row = DrivenGame.Row(1, delay: 99);
        row.powerups = true;
        game.StartBattle(waves: [row, DrivenGame.Row(2)]);
        game.Battle.disableCrateSpawn = true;
        game.StartNight();
        game.RunFor(4);
    }

    private static Action Break(DrivenGame game, CrateType content)
    {
        StartNight(game, content);
        game.Hero.playerHealth.HP /= 2;
        for (int i = 0; i < 5; i++)
            game.SpawnDummy(game.Hero.Position + new Vector2(i * 3 - 6, 14), hp: 30);
        return () =>
        {
            // The offset counts from where he stands when the action runs. He then goes right,
            // left and right again, a second each, and so passes over the same ground more than
            // once.
            Put(game, new Vector2(Way, 0));
            game.RunFor(1);
            game.Hold(Key.D, 1);
            game.Hold(Key.A, 1);
            game.Hold(Key.D, 1);
            game.RunFor(3);
        };
    }

    private static void StartNight(DrivenGame game, CrateType content)
    {
        game.StartQuietNight();
        // With the other kinds struck from the list, only this content is left to draw, so this
        // comes before any crate is put out.
        CrateSpawner.Instance.listCrateReward.RemoveAll(reward => reward.crateType != content);
        game.RunFor(5);
    }

    private static void Put(DrivenGame game, Vector2 offset) =>
        ObjectPooler.SharedInstance.Spawn(Crate.PoolTag, game.Hero.Position + offset);
}
