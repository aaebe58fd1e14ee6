using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Every way on from a won chapter leads to the next battle, whether or not the chapter was won before.</summary>
public class WayOnTests : DrivenGame
{
    private int Last => StageIds.OfChapter(Server.Tables.Stages.Count);

    /// <param name="presses">Keys, the last as often as it takes; or names of controls, whichever of them is there.</param>
    [Theory]
    [InlineData("confirmBtn", "startChapter")]
    [InlineData("confirmBtn", "skipBtn", "startChapter")]
    [InlineData("leaveBtn")]
    [InlineData("btn_piggy")]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter, Key.Escape)]
    [InlineData(Key.PadSouth, Key.PadEast)]
    public void LeadsToTheNextBattle(params object[] presses)
    {
        ShortenChapters();
        StartBattle(Last - 1);

        Win();
        GoOn(presses);
        Travel();
        Win();
        GoOn(presses);

        Server.Fail("end_main_stage_v2", afterCommit: true);
        Win();
        ReloadBy(() => Tap("Back to town"));
        Win();
        GoOn(presses);
        Win();
        GoOn(presses);
    }

    /// <param name="template">Of a campaign whose banner can be bought from, or leads to its offer.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void LeadsPastAnOffer(int template)
    {
        ShortenChapters();
        OfferCampaigns(template);
        StartBattle(Last - 1);
        Press(AwaitCampaign().closeButton!);
        Win();
        var victory = Scene.Find<VictoryPopup>()!;
        Assert.True(victory.crmBanner.Node.IsActive);
        Assert.Equal(victory.confirmBtn, Focus.Habits!.DefaultAmong(Reach.Controls()));
        GoOn([Key.Enter]);
    }

    private void ReloadBy(Action leave)
    {
        var left = Battle;
        leave();
        RunUntil(() => left.IsDestroyed, 20);
        new Bot(this) { IsBare = true }.PlayUntil(() => Bot.CanTap(Scene.Sole<GameController>()?.startWaveButton));
    }

    private void Win()
    {
        WinNight();
        AwaitEndScreen();
    }

    private void Travel()
    {
        ChoosePreviousChapter();
        ReloadBy(() => Tap("travelBtn"));
        Assert.Equal(Last - 1, Level.currentStageID);
    }

    private void GoOn(object[] presses)
    {
        var won = Battle;
        ReloadBy(() =>
        {
            for (var turn = 0; turn < 20 && !won.IsDestroyed; turn++)
            {
                if (presses[Math.Min(turn, presses.Length - 1)] is Key key)
                    PushKey(key);
                else if (Controls.FirstOrDefault(it => presses.Contains(it.Name) && IsUncovered(it)) is { } button)
                    Tap(button.Box().ScreenBounds.Center);
                RunFor(1);
            }
        });
        Assert.Equal((Last, 1, Last), (Level.currentStageID, Level.currentWave, Server.ReadPlayer().Campaign.Selected));
    }
}
