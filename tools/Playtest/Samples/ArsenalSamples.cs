/*
 * Dresses new players in a weapon and three pieces of epic gear, starts a quiet night in chapter
 * 14 and puts dummies around the hero. The samples differ in nothing but the ids they hand to
 * Fight, which returns 0.45 after the dummies appear.
 */
namespace Duskmere.Playtest;

/// <summary>Three late heroes, each with nothing but what his gear brings.</summary>
internal static class ArsenalSamples
{
    [Sample("Arsenal/Sapper")]
    private static void Sapper(DrivenGame game) =>
        Fight(game, GunId.Shotgun, GearId.BuilderBelt, GearId.PowderMitts, GearId.WatchmanCoat);

    [Sample("Arsenal/Firewalker")]
    private static void Firewalker(DrivenGame game) =>
        Fight(game, GunId.Whip, GearId.EmberPendant, GearId.GlowstoneMail, GearId.GlowstoneTreads);

    [Sample("Arsenal/Marksman")]
    private static void Marksman(DrivenGame game) =>
        Fight(game, GunId.Crossbow, GearId.MarksmanGloves, GearId.FrostCharm, GearId.PatrolBoots);

    private static void Fight(DrivenGame game, params int[] gear)
    {
        game.Server.EditNewPlayers(player => Array.ForEach(gear, item => game.Wear(player, item, Rarity.Epic)));
        game.StartQuietNight(StageIds.OfChapter(14));
        game.RunFor(5);
        game.Hold(Key.Down, 0.8f);
        // Seven dummies from 150 to 390 degrees in steps of 40, by turns 4.2 and 7.7 away: i = 1
        // stands at 190 degrees, 7.7 out.
        for (var i = 0; i < 7; i++)
            game.SpawnDummy(game.Hero.Position + Maths.Direction(150 + 40 * i) * (4.2f + i % 2 * 3.5f));
        game.RunFor(0.45f);
    }
}
