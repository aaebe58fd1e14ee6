/*
 * Rates companions by playing bouts of 60 seconds against the same crowd and comparing the damage
 * dealt. Each companion gets a game of its own, so nothing carries over from one to the next.
 * Within a game two bouts with the same seed are set against each other, and ChoiceTable ranks the
 * ratios. The options --chapter and, for side-kicks, --level replace the usual values.
 */
namespace Duskmere.Playtest;

/// <summary>Gauges side-kicks and the mounts' skills by what they deal, over the hero's gun.</summary>
internal static class CompanionLab
{
    private const float Seconds = 60;
    private const int UsualChapter = 13,
        UsualLevel = 20;

    /// <summary>Of those that fight. What the others are for is healing.</summary>
    public static void SideKicks(Arguments arguments, Report report)
    {
        var table = WireJson.Read<SideKickDatas>(Content.ReadText("data/sidekick.json")!)!;
        ChoiceTable.Print(
            report,
            "side-kicks",
            "of the gun's damage",
            table
                .listSideKick.Where(kind => kind.sideKickType == TypeSideKick.OffensiveSidekick)
                .Select(kind => (kind.sideKickName, WorthOf(kind.sideKickId)))
        );

        // The first measured bout holds gun and side-kick, the second the side-kick alone, and
        // their difference stands for the gun. With 300 and 100 the gun dealt 200, so the worth is
        // 0.5. The gun has to have dealt something, or there is nothing to divide by.
        double WorthOf(int id)
        {
            using var game = new PlaytestGame(arguments);
            int chapter = arguments.Number("--chapter", UsualChapter);
            game.SkipToChapter(chapter);
            game.OwnSideKicks(arguments.Number("--level", UsualLevel), id);
            game.StartQuietNight(StageIds.First + chapter - 1);
            game.Hero.gun.weaponLevel = SkillDraw.TopLevel;
            var field = SparringField.Place(game, SparringField.Crowd);
            // A passive may hand him another weapon at first.
            field.Bout(game, seconds: 3, seed: 1);
            double both = field.Bout(game, Seconds, seed: 1);
            field.RestTheGun();
            double own = field.Bout(game, Seconds, seed: 1);
            return own / (both - own);
        }
    }

    /// <summary>The hero's damage with the skill pressed whenever it is ready, over never.</summary>
    public static void Mounts(Arguments arguments, Report report)
    {
        (string, int)[] mounts = [("Horse", MountId.Horse), ("Bear", MountId.Bear), ("Jetpack", MountId.Jetpack)];
        ChoiceTable.Print(
            report,
            "mounts",
            "of the damage without their skill",
            mounts.Select(mount => (mount.Item1, WorthOf(mount.Item2)))
        );

        // The bout without the skill must come first, since Play stays set once it is given. With
        // 100 before and 120 after, the worth is 1.2, and 1 means that the skill adds nothing.
        double WorthOf(int id)
        {
            using var game = new PlaytestGame(arguments);
            int chapter = arguments.Number("--chapter", UsualChapter);
            game.SkipToChapter(chapter);
            game.StartRiding(id, stageId: StageIds.First + chapter - 1);
            var field = SparringField.Place(game, SparringField.Crowd);
            double without = field.Bout(game, Seconds, seed: 1);
            field.Play = game.Mount.OnButtonSkillClicked;
            return field.Bout(game, Seconds, seed: 1) / without;
        }
    }
}
