namespace Duskmere.Playtest;

/// <summary>The hero at work.</summary>
internal static class HeroSamples
{
    [Sample("HeroFight")]
    private static void Fight(DrivenGame game)
    {
        game.StartQuietNight();
        game.Hero.Position = new Vector2(0, 16);
        for (var i = 0; i < 9; i++)
            game.SpawnEnemy(game.Hero.Position + Maths.Direction(15 + i * 18) * (9 + i % 3 * 2), hp: 60);
        string[] drops = [PickupTags.Wood, PickupTags.Gold, PickupTags.Gem, nameof(HPPickup)];
        for (var i = 0; i < drops.Length; i++)
            ObjectPooler.SharedInstance.Spawn(drops[i], new Vector2(-11 + 2 * i, 12));
        game.RunUntil(() => game.Hero.gun.isCastSkill);
        game.RunFrames(8);
    }

    [Sample("HeroPowerups")]
    private static void Powerups(DrivenGame game)
    {
        var row = DrivenGame.Row(1, delay: 99);
        row.powerups = true;
        game.StartBattle(waves: [row, DrivenGame.Row(2)]);
        game.StartNight();
        game.RunFor(8);
        game.Hero.Position = Scene.Find<PowerupPickup>()!.Position + new Vector2(0, 5);
        game.RunFor(0.5f);
    }

    [Sample("HeroUltimate")]
    private static void Ultimate(DrivenGame game)
    {
        Fight(game);
        UltimateSkillController.Instance.ActiveUltimateSkill();
        game.RunFor(0.45f);
    }

    [Sample("HeroSpirit")]
    private static void Spirit(DrivenGame game)
    {
        Fight(game);
        game.Hero.playerHealth.AutoKill(null);
        game.RunFor(2);
    }

    [Sample("HeroGiant")]
    private static void Giant(DrivenGame game)
    {
        Fight(game);
        game.Hero.Revive(showEffect: true, 1, is_night_mod: true);
        game.Hero.ActiveMushroom();
        game.Hero.ActiveMoveSlow(0.5f, 9, false);
        game.Hero.PosMove = new Vector2(20, 10);
        HarmfulHelper.Spawn_AOEIntervalHarmful(
            new Vector2(7, 20),
            1,
            2.5f,
            9,
            0.5f,
            null,
            "PF_OnDeath_FlameThrower_Molotov"
        );
        HarmfulHelper.Spawn_TimeBomb_HurtEnemies(9, 1, new Vector2(-7, 21), 3, "bomb_timing");
    }
}
