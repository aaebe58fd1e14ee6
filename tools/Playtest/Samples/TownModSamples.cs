/*
 * Shows the level-up choice, the held skills, the traders and single town mods at work. The marked
 * methods are fixed samples, while Of makes two for each town mod id asked for: the card alone in
 * a choice, and a night fought under it. Of reads the ids from the data file, whereas Mods goes
 * through TownModManager and is read only inside a set-up, once the game runs. OfferOnly rewrites
 * the loaded configuration so that a choice can draw only the wanted mods, so it must come before
 * the choice is opened.
 */
namespace Duskmere.Playtest;

/// <summary>The level-up choice and the traders.</summary>
internal static class TownModSamples
{
    private const int GloomBrute = 1220000;

    /// <summary>Seconds that a card is at work before its picture is taken, and in which a gathered heart still shows.</summary>
    private const float WorkTime = 3,
        HeartTime = 0.7f;
    /// <summary>
    /// Offset of the house from the midpoint between tower and dojo in FightUnder.
    /// </summary>
    private static readonly Vector2 HouseBeside = new(8, 5);

    /// <summary>Those with the longest texts come first: where they fit, all do.</summary>
    private static IEnumerable<TownModData> Mods =>
        TownModManager.Instance.dataConfigs.townModConfig.OrderByDescending(mod =>
            RichText.Plain(mod.CardEffect()).Length
        );

    /// <summary>A choice with one card, and a night under it, for each of the ids that is a town mod's.</summary>
    public static IEnumerable<Sample> Of(string[] ids) =>
        from mod in WireJson.Read<TownModeDataConfigs>(Content.ReadText("data/townmod.json")!)!.townModConfig
        where ids.Contains($"{mod.id}")
        from sample in new[]
        {
            new Sample($"TownMod/{mod.id}", Settle: 2, game => Choose(game, () => Mods.Where(row => row.id == mod.id))),
            new Sample($"TownMod/{mod.id}-at-work", Settle: WorkTime, game => FightUnder(game, mod.id)),
        }
        select sample;

    /// <summary>
    /// Asks for just as many mods as one choice offers, so the longest texts fill it.
    /// </summary>
    [Sample("TownModChoice", Settle = 2)]
    private static void Choice(DrivenGame game) => Choose(game, () => Mods.Take(TownModManager.OfferSize));

    /// <summary>A town mod, behind which a skill waits to be chosen.</summary>
    [Sample("LevelUp", Settle = 2)]
    private static void LevelUp(DrivenGame game)
    {
        game.StartEmptyTown();
        game.Battle.levelUpUI.OnLevelUp();
        // The choice does not open at once, so the game runs until it is up.
        game.RunUntil(() => game.Battle.IsChoosingTownMod);
    }

    /// <summary>A new skill, a level and an evolution, each with the longest text that it can have.</summary>
    [Sample("SkillChoice", Settle = 2)]
    private static void SkillChoice(DrivenGame game)
    {
        game.StartEmptyTown();
        // Drill is held at level 4 and can be offered another level, Horseshoe at 5 goes with the
        // evolution SpiralBlade, and Hammer is not held and so is new.
        game.GiveSkill(SkillId.Drill, level: 4);
        game.GiveSkill(SkillId.Horseshoe, level: 5);
        var generator = SkillGenerator.Instance;
        game.Battle.levelUpUI.OnLevelUp();
        // Waits for the level-up's own choice to stand before OfferSkills puts the three skills
        // forward.
        game.RunUntil(() => game.Battle.IsChoosingTownMod);
        game.Battle.levelUpUI.OfferSkills([
            .. new[] { SkillId.Hammer, SkillId.Drill, SkillId.SpiralBlade }.Select(id => generator.GetSkillById(id)!),
        ]);
    }

    [Sample("HeldSkills")]
    private static void HeldSkills(DrivenGame game)
    {
        game.StartQuietNight();
        int[] attacks = [SkillId.Drill, SkillId.Horseshoe, SkillId.Hammer, SkillId.StormHammer, SkillId.Rocket];
        // Five attacks and six passives make eleven entries. Levels run from 1 to 5 and start
        // over, so index 4 gets level 5 and index 5 level 1. An id that the generator does not
        // know is passed over.
        foreach (var (i, id) in attacks.Concat(Enumerable.Range(SkillId.FirstPassive, 6)).Index())
            if (SkillGenerator.Instance.GetSkillById(id) is { } skill)
                game.GiveSkill(skill.id, 1 + i % 5);
        // Brings the display up to date with the skills just given.
        game.Battle.heldSkills.Refresh();
    }

    [Sample("HeldSkills/Pause")]
    private static void HeldSkillsInPause(DrivenGame game)
    {
        HeldSkills(game);
        game.Tap("btn_pause");
        game.RunFor(1);
        // Taps the middle of the second attack's box, found by its place on the screen and not by
        // a name.
        game.Tap(game.Battle.pausePopup.skills.attacks[1].Node.Box().ScreenBounds.Center);
    }

    [Sample("ExperienceBar")]
    private static void Bar(DrivenGame game)
    {
        game.StartEmptyTown();
        game.Tap("ExperienceBar");
    }

    [Sample("TownModTrader")]
    private static void Trader(DrivenGame game)
    {
        game.StartEmptyTown();
        OfferOnly(Mods.Take(4));
        var mods = TownModManager.Instance;
        // Set before GetTownModListThisWave, which makes the list that the trader shows.
        mods.dataConfigs.discountAppearPercentage = 1;
        mods.GetTownModListThisWave();
        // Takes one of the undiscounted mods, so the panel shows a picked card beside those still
        // for sale. Last throws if each one in the list is discounted.
        mods.PickTownMod(mods.listTownModThisWave.Keys.Last(mod => !mod.isDiscount), 1);
        game.Battle.ShowTraderPanel();
    }

    [Sample("PickedTownMods")]
    private static void Picked(DrivenGame game)
    {
        game.StartEmptyTown();
        // The list is made in full first, so picking mods cannot disturb the query while it is
        // being read.
        foreach (var mod in Mods.Take(15).ToList())
            TownModManager.Instance.PickTownMod(mod, 1);
        game.StartNight();
        game.RunFor(1);
        game.Tap("btn_pause");
        game.RunFor(1);
        // Taps an item by its class name to open what the pause screen says of a picked mod.
        game.Tap(nameof(PauseModItem));
    }

    [Sample("DayTraders")]
    private static void Services(DrivenGame game)
    {
        game.StartEmptyTown();
        // Puts two traders in different states before the panel opens: the first with a free use,
        // the second already applied without gems.
        CacheConfig.Instance.avaliable_Traders[0].FreeUse = 1;
        CacheConfig.Instance.avaliable_Traders[1].Apply(usegem: false);
        UIUtils.SharedInstance.ShowPopup<TradingPanel>();
    }

    /// <summary>
    /// Takes a function and not a list, because the mods come from TownModManager and are to be
    /// read only after the town has started.
    /// </summary>
    private static void Choose(DrivenGame game, Func<IEnumerable<TownModData>> mods)
    {
        game.StartEmptyTown();
        OfferOnly(mods());
        game.Battle.levelUpUI.OnLevelUp();
    }

    /// <summary>
    /// Builds a town with a tower, a dojo and a house, picks the mod, and only then starts the
    /// night, so the mod is in force from its beginning. The last step sets an alarm and returns;
    /// it goes off during the sample's Settle, 3 - 0.7 = 2.3 seconds in, which leaves the heart 0.7
    /// seconds to show.
    /// </summary>
    private static void FightUnder(DrivenGame game, int id)
    {
        game.StartEmptyTown();
        var (tower, dojo) = (game.BuildPlot<BuildingTower>(), game.BuildPlot<BuildingDojo>());
        var between = (tower.Position + dojo.Position) / 2;
        game.AddPlot("house", between + HouseBeside).LoadData(1, BuildingSkillId.House);
        TownModManager.Instance.PickTownMod(id, wave: 1);
        game.StartNight();
        game.Hero.Position = between;
        game.RunFor(3);
        var keep = game.Level.mainBuilding;
        Surround(game.Hero.Position, 7);
        Surround(keep.Position, 5);
        // Some cards act only on elites, or as the base is wounded.
        game.SpawnEnemy(game.Hero.Position + new Vector2(0, 9), GloomBrute, hp: 5000);
        game.RunFor(1);
        // Damage is passed as a negative number: a keep with 400 health at most is hurt by -100.
        keep.health.Hurt(-keep.health.maxHP / 4);
        // And some on what the hero gathers.
        Alarm.After(
            WorkTime - HeartTime,
            () => ObjectPooler.SharedInstance.Spawn(nameof(HPPickup), game.Hero.Position)
        );

        void Surround(Vector2 place, float distance)
        {
            // Eight enemies, one every 45 degrees, close the circle.
            for (int i = 0; i < 8; i++)
                game.SpawnEnemy(place + distance * Maths.Direction(45 * i), hp: 5000);
        }
    }

    private static void OfferOnly(IEnumerable<TownModData> mods)
    {
        // Adds every tag to the map's pool and clears each mod's required tag below, so no mod is
        // held back by its tag.
        TownModManager.Instance.poolTagInThisMap.AddRange(Enum.GetValues<TownModTag>());
        // Collected before the loop changes any mod, since the sequence passed in may be a query
        // over the same configuration.
        HashSet<TownModData> offered = [.. mods];
        foreach (var mod in TownModManager.Instance.dataConfigs.townModConfig)
            (mod.active, mod.requireTag) = (offered.Contains(mod), TownModTag.NONE);
    }
}
