/*
 * Runs each comparison as a set of sieges: one town without the thing in question, then the same
 * town with each choice added. The public methods pick the base town and the choices, and all of
 * them end in Compare, which divides the strength borne with a choice by that borne without. Towns
 * are described as delegates, since Siege plays every try in a fresh game and has to raise the
 * town anew each time.
 */
namespace Duskmere.Playtest;

/// <summary>
/// Gauges what a town can have by how much longer it stands a <see cref="Siege"/>: 1.5 says that it bears an army half as
/// strong again as the same town without.
/// </summary>
internal sealed class TownLab(Arguments arguments, Report report)
{
    private const int UsualChapter = 9,
        UsualLevel = 2;

    private readonly int chapter = arguments.Number("--chapter", UsualChapter);

    /// <summary>That of every tower and dojo.</summary>
    private readonly int level = arguments.Number("--level", UsualLevel);

    /// <summary>
    /// The base town has dojos only and leaves its tower plots empty, so each figure is what
    /// filling them with one kind of tower adds.
    /// </summary>
    public static void Towers(Arguments arguments, Report report) =>
        new TownLab(arguments, report).CompareKinds<BuildingTower, BuildingDojo>(
            "towers",
            NamesOf(TowerKind.Towers),
            BuildingSkillId.MacheteDojo
        );

    public static void Dojos(Arguments arguments, Report report) =>
        new TownLab(arguments, report).CompareKinds<BuildingDojo, BuildingTower>(
            "dojos",
            NamesOf(DojoKind.Dojos),
            BuildingSkillId.ArrowTower
        );

    /// <summary>Towers and dojos stand already: what do the chapter's walls add?</summary>
    public static void Walls(Arguments arguments, Report report)
    {
        // Raise needs the lab's chapter and level, so the lab is kept in a variable.
        var lab = new TownLab(arguments, report);
        lab.Compare("walls", lab.FillAll, [("Town Wall", Raise)]);

        // Runs once in every try with walls, after FillAll and before the night starts.
        void Raise(DrivenGame game)
        {
            // A copy, so that nothing Show or LoadData does to the level's list can disturb the
            // loop.
            var walls = game.Level.listBuilding.OfType<BuildingWall>().ToList();
            if (walls.Count == 0)
                throw new PlaytestException($"Chapter {lab.chapter} has no walls: name another with --chapter.");
            foreach (var wall in walls)
            {
                // Some are for sale only once the main base has grown.
                wall.Show();
                wall.LoadData(lab.level, BuildingSkillId.Wall);
            }
        }
    }

    public static void Cards(Arguments arguments, Report report)
    {
        var lab = new TownLab(arguments, report);
        var table = WireJson.Read<TownModeDataConfigs>(Content.ReadText("data/townmod.json")!)!;
        var names = PackagedTexts.TableOf(Language.English.FileId);
        // Zero, the default, stands for all cards.
        int only = arguments.Number("--only", 0);
        // One need of these three kinds is enough to leave a card out, whatever its other needs.
        var later = table
            .townModConfig.Where(card => only == 0 || card.id == only)
            .ToLookup(card =>
                card.needs.Exists(need =>
                    need is TownModNeed.LATER_WAVE or TownModNeed.SPENDING or TownModNeed.BUILDING
                )
            );
        // Counts the groups, not the cards: it is zero only if no card matched. If --only names a
        // card that cannot be gauged, the count is one, the notice below is printed and no table
        // follows.
        if (later.Count == 0)
            throw new PlaytestException($"There is no town mod {only}.");
        if (later.Contains(true))
            Console.WriteLine(
                $"Not gauged, since a siege is a single night in a finished town: {string.Join(", ", later[true].Select(NameOf))}"
            );
        // Every rarity gets its own table and fights its base sieges anew. At four tries each, a
        // rarity of three cards takes 16 sieges.
        foreach (var rarity in later[false].GroupBy(card => card.rarity))
            lab.Compare(
                $"{rarity.Key} cards",
                lab.FillAll,
                rarity.Select(card =>
                    (
                        NameOf(card),
                        (Action<DrivenGame>)(game => TownModManager.ShareInstance.PickTownMod(card.id, wave: 1))
                    )
                )
            );

        string NameOf(TownModData card) => names[card.NameKey]!;
    }

    /// <param name="other">What stands on all plots for a <typeparamref name="TOther"/>.</param>
    private void CompareKinds<T, TOther>(string name, IEnumerable<(string Name, int Skill)> kinds, int other)
        where T : BuildingBase
        where TOther : BuildingBase =>
        Compare(
            name,
            game => Fill<TOther>(game, other),
            kinds.Select(kind => (kind.Name, (Action<DrivenGame>)(game => Fill<T>(game, kind.Skill))))
        );

    /// <summary>
    /// The choices are handed on as they come and are gauged only when the table reads them, after
    /// the base town has been measured.
    /// </summary>
    private void Compare(
        string kind,
        Action<DrivenGame> build,
        IEnumerable<(string Name, Action<DrivenGame> Add)> choices
    )
    {
        // Strength grows by a tenth every five seconds, so a choice that lets the town last ten
        // seconds longer in every try is worth 1.1 * 1.1 = 1.21.
        double without = Siege.Endure(arguments, chapter, build);
        Console.WriteLine(
            $"chapter {chapter}, level {level}: without, the town bears {without:0.00} times its last night"
        );
        ChoiceTable.Print(report, kind, "how much stronger an army the town bears", choices.Select(Gauge));

        // The same seeds leave the very same number if it never acted, or never where the town gives way.
        (string, double) Gauge((string Name, Action<DrivenGame> Add) choice) =>
            Siege.Endure(arguments, chapter, build + choice.Add) / without is var worth && worth == 1
                ? ($"{choice.Name} (no difference: perhaps it never acted)", worth)
                : (choice.Name, worth);
    }

    /// <summary>
    /// Puts up no walls, so that Walls can measure them against this same town.
    /// </summary>
    private void FillAll(DrivenGame game)
    {
        Fill<BuildingTower>(game, BuildingSkillId.ArrowTower);
        Fill<BuildingDojo>(game, BuildingSkillId.MacheteDojo);
        Fill<BuildingHouse>(game, BuildingSkillId.House);
    }

    /// <summary>
    /// Does nothing when no plot of that type is empty. A choice therefore only shows if the base
    /// town has left its plots free, which is why CompareKinds fills the other type first.
    /// </summary>
    private void Fill<T>(DrivenGame game, int skillId)
        where T : BuildingBase
    {
        // Each BuildPlot call has to lift a plot off level 0, for nothing else ends the loop.
        while (game.Level.listBuilding.OfType<T>().Any(plot => plot.current_buildding_level == 0))
            game.BuildPlot<T>(level, skillId);
    }

    /// <summary>
    /// Keeps the order of the kinds. A kind whose skill has no row in the table drops out without a
    /// word.
    /// </summary>
    private static IEnumerable<(string Name, int Skill)> NamesOf(IEnumerable<BuildingKind> kinds)
    {
        var table = WireJson.Read<Skill>(Content.ReadText("data/building_skill.json")!)!;
        return from kind in kinds
            from skill in table.activeSkills
            where skill.id == kind.Skill
            select (skill.name, skill.id);
    }
}
