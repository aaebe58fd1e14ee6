namespace Duskmere.Playtest;

/// <summary>The effects of the hero's gear, caught in the act.</summary>
internal static class GearSamples
{
    [Sample("GearAuras", Settle = 0)]
    private static void Auras(DrivenGame game)
    {
        Wear(
            game,
            (GearId.GlowstoneAmulet, 2),
            (GearId.FrostCharm, 3),
            (GearId.ThunderGirdle, 2),
            (GearId.TrophyTorc, 2)
        );
        Wear(game, (GearId.PowderMitts, 2), (GearId.GlowstoneTreads, 1), (GunId.Machete, 2));
        game.EquipGun(GunId.Machete);
        for (var i = 0; i < 9; i++)
            game.SpawnEnemy(game.Hero.Position + Maths.Direction(i * 22) * (7 + i % 3), hp: 60).enemyType =
                EnemyType.Elite;
        game.RunUntil(() => Scene.Find<MolotovBurn>() is not null);
        game.RunFrames(8);
    }

    [Sample("GearPulses", Settle = 0)]
    private static void Pulses(DrivenGame game)
    {
        Wear(game, (GearId.GlowstoneMail, 3), (GearId.ThunderGirdle, 4), (GearId.GlowstoneTreads, 4));
        game.Hold(Key.Right, 1.2f);
        game.Hero.playerHealth.Hurt(-20);
        game.RunFor(0.15f);
    }

    private static void Wear(DrivenGame game, params (int Item, int Tier)[] effects)
    {
        if (Scene.Sole<LevelManager>() is null)
            game.StartQuietNight();
        game.Hero.Position = new Vector2(0, 20);
        foreach (var (item, tier) in effects)
            Templates.Spawn(GearRuneTemplates.PathOf(item, tier)).Require<Rune>().Attach(game.Hero, 1);
    }
}
