/*
 * Plays 25 random acts against a game in its third chapter while a check after each frame judges
 * the guide on show. Act rolls one of twelve acts, such as tapping the guide's target, changing
 * tabs, following a link, changing the wallet, playing a night or reopening the game. Watch hooks
 * Look into the frame loop, and Look lets a guide point at something unusable only for a moment.
 * Reopening replaces the game held in the field, so the hook has to be set again each time.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Finds, follows, half follows, pays away and cuts off the guides of three new features in any order.</summary>
public sealed class GuideOrderTests : IDisposable
{
    /// <summary>Seconds for which a guide may be on its way from one control to the next.</summary>
    private const float Settling = 0.6f;

    /// <summary>
    /// The pages that acts 4 to 6 jump to directly, without a tap on a tab.
    /// </summary>
    private static readonly ScreenType[] Links =
    [
        ScreenType.Shop,
        ScreenType.GemPackShop,
        ScreenType.Building,
        ScreenType.MergeBuilding,
        ScreenType.Evolve,
        ScreenType.MainScreen,
    ];

    private readonly TemporaryFolder folder = new();
    /// <summary>
    /// The acts rolled so far, in order, so that a failure tells how the game got there.
    /// </summary>
    private readonly List<string> life = [];
    private DrivenGame game;
    /// <summary>
    /// Look sets this to zero whenever the guide is in order and then adds one frame, so only an
    /// unbroken run of bad frames can reach the limit.
    /// </summary>
    private float falseFor;

    public GuideOrderTests() => game = new(dataFolder: folder.Location);

    private static UITutorial Guide => TitleScreenController.Instance.uiTutorial;

    private static bool CanLeave => !Guide.active && Bot.CanTap(TabAt(BottomTabGroup.Home)._button);

    public void Dispose()
    {
        // The game keeps its data in the folder, so it must be closed before the folder is
        // removed.
        game.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void AGuidePointsOnlyAtWhatIsThereAndFreeAndLetsThePlayerGo(int seed)
    {
        // The seed fixes the acts and the pauses between them, so a failing row can be rolled
        // again.
        var dice = new Random(seed);
        game.Server.EditNewPlayers(player =>
            player.Campaign.Current = player.Campaign.Selected = StageIds.OfChapter(3)
        );
        PlayerDataPrefabs.NumberTutBattle = 999;
        game.Boot();
        // Hooked in before the first wait, so that the guides met on the way to the town are
        // judged too.
        Watch();
        AwaitTown();
        for (var turn = 0; turn < 25; turn++)
        {
            Act(dice.Next(12), dice);
            game.RunFor(dice.NextSingle() * 2.5f);
        }
        AwaitTown();
        // A list that a guide had locked while pointing into it must not stay locked after the
        // last act.
        Assert.All(
            game.Lobby.Node.GetAllInChildren<ScrollView>(includeInactive: true),
            list => Assert.True(list.Enabled)
        );
    }

    private void Act(int act, Random dice)
    {
        life.Add($"{act}");
        // An act whose condition does not hold does nothing, and 11 is a plain pause. A roll of 2
        // taps the guide's target if a guide is up, or else a random tab; a roll of 3 only ever
        // taps a target.
        if (act < 4 && Guide.active && Guide.tutObject.Target is { } hole)
            game.Tap(hole.ScreenBounds.Center);
        else if (act < 3 && CanLeave)
            game.Tap(TabAt(dice.Next(5)).Node.Box().ScreenBounds.Center);
        else if (act is >= 4 and < 7 && CanLeave)
            game.Lobby.ShowpanelByType(Links[dice.Next(Links.Length)]);
        else if (act == 7 && Bot.CanTap(Guide.closeBtn))
            game.Tap(Guide.closeBtn.Box.ScreenBounds.Center);
        else if (act == 8)
            Pay(dice.Next(2) == 0 ? Currency.Gold : Currency.BuildingSilverKey, dice.Next(2) * 500);
        else if (act == 9 && game.Level.CanStartNight)
        {
            // The keys can walk the hero into it from behind a tab.
            game.StartNight();
            game.RunFor(1);
            game.SkipToDawn();
            AwaitTown();
        }
        else if (act == 10)
        {
            game = game.Reopen();
            Watch();
            AwaitTown();
        }
    }

    /// <summary>Has the player hold so much, as if he had spent or won the rest elsewhere.</summary>
    private void Pay(Currency currency, int rest)
    {
        game.Server.EditPlayer(player => player.Wallet[currency] = rest);
        // The edit above reaches only the server; the game learns of its new wallet through this
        // request.
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
    }

    /// <summary>Plays on to the town or to a guide.</summary>
    private void AwaitTown() =>
        new Bot(game).PlayUntil(() =>
            TitleScreenController.Instance is { IsOpening: false }
            && Bot.CanTap(game.Battle.startWaveButton)
            && !TutorialManager.Instance.IsAnnouncing
        );

    private void Watch()
    {
        // Wraps the present frame function instead of replacing it, so the game runs its frame
        // first and Look sees the result.
        var frame = game.RunFrame;
        game.RunFrame = () =>
        {
            frame();
            Look();
        };
    }

    private void Look()
    {
        if (
            TitleScreenController.Instance is null
            || !Guide.active
            || IsTrue(Guide.tutObject.Target!.Get<Selectable>())
        )
            falseFor = 0;
        falseFor += DrivenGame.FrameTime;
        Assert.True(falseFor < Settling, $"{string.Join(' ', life)}: {Guide?.tutObject.Target?.Node.Path}");
    }

    /// <summary>
    /// Being reachable is enough for most targets. The crate's button must also cost a key that the
    /// player holds, and a target on the talent page is right only while no talent is bought and
    /// the gold covers the first step.
    /// </summary>
    private static bool IsTrue(Selectable? target)
    {
        var (lobby, profile) = (TitleScreenController.Instance, GameDataManager.LoginData);
        if (target is not { IsReachable: true })
            return false;
        if (target == lobby.shopPanel.supplyCratePackNew.suppliesItem.x1Btn)
            return target.Cost?.StartsWith("Key/") == true && profile.building_silverKey > 0;
        if (target.Node.IsWithin(lobby.talentPanel.Node))
            return TalentHelper.Level == 0 && profile.gold >= TalentHelper.Ladder[0].cost;
        return true;
    }

    private static BottomTab TabAt(int index) =>
        TitleScreenController.Instance.bottomTabGroup.GetBottomTabByIndex(index);
}
