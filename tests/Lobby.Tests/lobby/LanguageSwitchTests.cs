/*
 * Switches a running game from Spanish to English and checks that no Spanish text survives. The
 * constructor serves a Spanish table whose texts are marked with their keys and then opens a
 * battle, so Leftovers can recognise old words wherever they are drawn. Each test changes the
 * language, one by day and one at night, waits in AwaitReload until the old town is destroyed and
 * a new first day has come, and searches the scene again.
 */
namespace Duskmere.Game.Tests;

/// <summary>A change of language in the middle of a game. The old language's texts carry their keys, so any leftover shows.</summary>
public class LanguageSwitchTests : DrivenGame
{
    private static readonly int[] Tabs =
    [
        BottomTabGroup.Shop,
        BottomTabGroup.Buildings,
        BottomTabGroup.Modes,
        BottomTabGroup.Talents,
        BottomTabGroup.Home,
    ];

    public LanguageSwitchTests()
    {
        LOCHelper.Choose(Language.WithId("es")!);
        var spanish = new KeyedTexts(PackagedTexts.TableOf("es")).Table;
        Server.SetTable(
            "localization_es",
            WireJson.Write(spanish.Select(text => new NationLanguageData { keyDev = text.Key, spanish = text.Value! }))
        );
        SkipToChapter(18);
        StartBattle(StageIds.OfChapter(18), Row(1), Row(2));
    }

    /// <summary>The labels and signs with a Spanish text, but for hidden labels that follow the language by themselves.</summary>
    private static IEnumerable<string> Leftovers =>
        Scene
            .Roots.SelectMany(root =>
                root.GetAllInChildren<Label>(includeInactive: true)
                    .Where(label => label.Node.IsActive || label.Get<LanguageHelperController>() is null)
                    .Select(label => (label.Node, label.Text))
                    .Concat(
                        root.GetAllInChildren<WorldText>(includeInactive: true).Select(sign => (sign.Node, sign.Text))
                    )
            )
            .Where(worded => KeyedTexts.IsKeyed(worded.Text))
            .Select(worded => $"{worded.Node.Path}: {RichText.Plain(worded.Text)}");

    [Fact]
    public void No_word_of_the_old_language_is_left_in_the_town_or_on_a_screen_that_was_open()
    {
        var tower = BuildPlot<BuildingTower>();
        var place = Level.listBuilding.IndexOf(tower);
        OpenHomesScreens();
        // Proves that the search finds marked texts at all; without it the empty results below
        // could pass for the wrong reason.
        Assert.NotEmpty(Leftovers);

        Press(OpenSettings().language);
        Tap("English");
        AwaitReload();
        // The tower stands at the same index with its level, so the reload has kept the town.
        Assert.Equal(1, Level.listBuilding[place].current_buildding_level);
        Assert.Empty(Leftovers);
        OpenHomesScreens();
        StartNight();
        RunFor(3);
        Assert.Empty(Leftovers);
    }

    [Fact]
    public void Texts_that_arrive_by_night_wait_for_the_morning()
    {
        Press(OpenSettings().language);
        var english = Scene
            .FindAll<ButtonLanguageElement>()
            .Find(button => button.languageType == LanguageType.English)!;
        // The button was looked up while the settings were open, and its method is called directly
        // once the night has begun.
        StartNight();
        english.ChangeLanguage();
        RunFor(3);
        Assert.True(IsNight);

        WinNight();
        AwaitReload();
        Assert.Equal(2, Level.currentWave);
        Assert.Empty(Leftovers);
    }

    /// <summary>
    /// Keeps hold of the present town before waiting, because its destruction is the sign that the
    /// reload has happened.
    /// </summary>
    private void AwaitReload()
    {
        var town = Battle;
        PlayUntil(() => town.IsDestroyed);
        AwaitFirstDay();
    }

    private void OpenHomesScreens()
    {
        foreach (var tab in Tabs)
            SelectTab(tab);
        // ToList settles which doors are open before the first is tapped, so popups that change
        // the buttons cannot disturb the loop.
        foreach (var door in Lobby.mainGameUI.buttons.All.Where(door => door.Refresh()).ToList())
        {
            TapHome(door.button);
            RunFor(1);
            Hold(Key.Escape, 0);
            RunFor(1);
        }
    }
}
