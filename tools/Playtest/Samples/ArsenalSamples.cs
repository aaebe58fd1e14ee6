namespace Duskmere.Playtest;

/// <summary>The looks of the statuses and of the hero's guns.</summary>
internal static class ArsenalSamples
{
    private const float BannerSeconds = 3;

    [Sample("Statuses", Settle = 0)]
    private static void Statuses(DrivenGame game)
    {
        game.StartQuietNight();
        game.RunFor(BannerSeconds);
        (game.Hero.Position, game.Hero.gun.freezeGun) = (new Vector2(0, 16), true);
        var bolt = new ProjectileRecipe
        {
            piercing = 1,
            lifeTimeDuration = 0.1f,
            size = 1,
            projectileSpeed = 4,
            projectileSpeed2 = 4,
        };
        var thunder = ThunderGenerator.SharedInstance;
        Action<AIComponent>[] lasting =
        [
            enemy => BurnSystem.SharedInstance.Burn(enemy.Node, 1, 9),
            enemy => FlameSystem.SharedInstance.Flame(enemy.enemyHealth, 1, 9, null, false, Color.Clear),
            enemy => FreezeSystem.SharedInstance.Freeze(enemy, 9),
            ChillSystem.SharedInstance.ApplyImpact,
            enemy => PlagueSystem.SharedInstance.ApplyImpact(enemy, 1, 9, 9),
            enemy => StunSystem.SharedInstance.Stun(enemy, 0, 9),
            enemy => SlowSystem.SharedInstance.ApplyImpact(enemy, 0.5f, 9),
            enemy => SilentSystem.SharedInstance.ApplyImpact(enemy, 1, 9),
            enemy => BurialSystem.SharedInstance.ApplyImpact(enemy, 9),
            SilverMarkSystem.SharedInstance.ApplyImpact,
        ];
        var enemies = Enumerable
            .Range(0, 15)
            .Select(i => game.SpawnEnemy(new Vector2(i % 5 * 4.5f - 9, 20 + i / 5 * 5), hp: 1000))
            .ToList();
        enemies.ForEach(enemy => enemy.agent!.Enabled = false);
        for (var i = 0; i < lasting.Length; i++)
            lasting[i](enemies[i]);
        game.RunFor(0.8f);
        thunder.GenerateAt(enemies[10].Node, 1);
        thunder.GenerateLightning(enemies[11].Node, enemies[12], bolt, ThunderEffects.Lightning, false);
        thunder.GenerateAtDeathRay(enemies[14], bolt, new Vector2(12, 16), Vector2.Zero);
        game.RunFor(0.17f);
    }

    [Sample("GunShotgun", Settle = 0)]
    private static void Shotgun(DrivenGame game) => Fire(game, GunId.Shotgun, 0.25f);

    [Sample("GunWhip", Settle = 0)]
    private static void Whip(DrivenGame game) => Fire(game, GunId.Whip, 0.14f);

    [Sample("GunMachete", Settle = 0)]
    private static void Machete(DrivenGame game) => Fire(game, GunId.Machete, 0.33f);

    [Sample("GunLightConqueror", Settle = 0)]
    private static void LightConqueror(DrivenGame game) => Fire(game, GunId.LightConqueror, 0.42f);

    [Sample("GunBlackHole", Settle = 0)]
    private static void BlackHole(DrivenGame game) => Fire(game, GunId.BlackHoleCannon, 1.2f);

    private static void Fire(DrivenGame game, int gun, float seconds)
    {
        game.StartQuietNight();
        game.RunFor(BannerSeconds);
        game.Hero.Position = new Vector2(0, 16);
        game.EquipGun(gun);
        for (var i = 0; i < 6; i++)
            game.SpawnEnemy(game.Hero.Position + Maths.Direction(20 + i * 14) * (8 + i % 3), hp: 600);
        var fired = false;
        game.Hero.gun.OnShoot.Add(() => fired = true);
        game.RunUntil(() => fired);
        game.RunFor(seconds);
    }
}
