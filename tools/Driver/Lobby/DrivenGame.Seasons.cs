using Duskmere.Server;

namespace Duskmere.Testing;

public partial class DrivenGame
{
    public static int SeasonsStage => StageIds.OfChapter(PackagedTables.Get<SeasonTable>("seasons").Chapter);

    public static LiveOpsGeneralPanel Hub => SeasonWatch.Instance!.Hub!;

    /// <summary>Boots into the chapter at which the seasons open, on the first day of the next season of a kind.</summary>
    public void StartSeason(EventLiveOpsType kind, Action<Player>? edit = null, params WaveSpawn[] waves)
    {
        var table = Server.Tables.Get<SeasonTable>("seasons");
        while (table.At(Clock.UnixSeconds).Rules.Id != (int)kind)
            Calendar.Skip(TimeSpan.FromDays(table.PlayDays + table.ExchangeDays));
        StartInChapter(StageIds.ChapterOf(SeasonsStage), edit, waves);
        RunUntil(() => SeasonWatch.Instance?.Hub is not null, 5);
        CloseOffers();
    }

    /// <summary>The player's state in the season that they were last seen in.</summary>
    public static SeasonProgress SeasonOf(Player player) => player.Season.In(Period.Window(0, 0));

    /// <summary>Goes through the events menu to a page of the hub.</summary>
    public void OpenHub(int page = 0)
    {
        if (!Hub.active)
        {
            CloseOffers();
            Press(OpenFromHome<EventsPanel>(Lobby.mainGameUI.eventsBtn).liveOpsBtn);
        }
        // In a wide window a page may show without one.
        if (Hub.tabItem[page].Node.IsActive)
            Press(Hub.tabItem[page]);
    }

    public void OpenSignIn()
    {
        OpenHub(Hub.ticketTabs is null ? 0 : 1);
        if (Hub.ticketTabs is { } tabs)
            Press(tabs.tabs[0]);
    }

    public void OpenSeasonMissions()
    {
        OpenHub(1);
        if (Hub.ticketTabs is { } tabs)
            Press(tabs.tabs[1]);
    }

    public void OpenSeasonShop()
    {
        CloseOffers();
        OpenFromHome<LiveOpsShop>(Lobby.mainGameUI.liveOpsShopBtn);
    }

    /// <summary>So late in the campaign, other features open popups by themselves.</summary>
    public void CloseOffers()
    {
        RunFor(1);
        while (Scene.FindAll<Panel>().Find(panel => Bot.CanTap(panel.closeButton)) is { } popup)
            Press(popup.closeButton!);
    }
}
