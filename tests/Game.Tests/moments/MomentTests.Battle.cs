/*
 * Moments of a battle: falls, victories, dawns and the popups that interrupt a night. An instance
 * method here that returns a Moment and takes no parameters is found by reflection and turned into
 * test rows, so adding one adds tests and may shift which interruptions later names meet. The
 * method itself prepares the scene undisturbed. The Begin action it returns then runs together
 * with the interruption, and IsOver is asked repeatedly while a bot answers the screens. With a
 * Book, the server's figure must change by exactly By; without one, no figure is compared.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class MomentTests
{
    /// <summary>And it is reported, which may take some tries.</summary>
    private bool IsDefeatShown =>
        Scene.Find<DefeatPopup>() is { Node.IsActive: true } && !Lobby.networkErrorPanel.active;

    private static long Held(Player player) => player.Deeds.Of(Deed.WaveWon);

    /// <summary>
    /// Reads the record of SecondStage alone, so a moment booked with it has to be lost on that
    /// stage.
    /// </summary>
    private static long Lost(Player player) => player.Campaign.RecordOf(SecondStage).Losses;

    private Moment BaseFalls()
    {
        StartQuietNight();
        return new(() => Fell(Level.mainBuilding.health), () => IsDefeatShown, Lost);
    }

    private Moment BaseHasFallen()
    {
        StartQuietNight();
        // The 1.5 seconds belong to Begin, so a lost focus or a key press comes when the fall is
        // already under way, not at its first instant as in BaseFalls.
        return new(
            () =>
            {
                Fell(Level.mainBuilding.health);
                RunFor(1.5f);
            },
            () => IsDefeatShown,
            Lost
        );
    }

    /// <summary>His countdown would end behind the defeat.</summary>
    private Moment BaseFallsAfterTheHero()
    {
        StartQuietNight();
        // Stays out of reach until the defeat shows: adding 1 to the largest float changes
        // nothing, so the last comparison below remains false.
        var defeatedAt = float.MaxValue;
        return new(
            () =>
            {
                Fell(Hero.playerHealth);
                // The hero's countdown has about a second left when the base falls, so it would
                // run out while the defeat is on the screen.
                RunUntil(() => Battle.WaveNotiUI.txt_TIMEout.Text == "1");
                Fell(Level.mainBuilding.health);
            },
            () =>
            {
                if (IsDefeatShown)
                    defeatedAt = MathF.Min(defeatedAt, Clock.RealTime);
                // Checked at every poll, not just at the end: the hero may not come back to life
                // behind the defeat unless day has come.
                Assert.True(Hero.playerHealth.isDead || IsDay);
                return Clock.RealTime > defeatedAt + 1;
            },
            Lost
        );
    }

    private Moment HeroFalls()
    {
        StartQuietNight();
        return new(() => Fell(Hero.playerHealth), () => !Hero.playerHealth.isDead);
    }

    private Moment LastEnemyFalls()
    {
        // The second row is needed. With one row this would be the last night, and winning it
        // would bring the victory instead of a new day.
        StartBattle(SecondStage, Row(1), Row(2));
        StartNight();
        // Enemies must be on the field before there is anything to strike down.
        RunUntil(() => Enemies.Count > 0);
        return new(StrikeEnemiesDown, () => IsDay, Held);
    }

    private Moment WonNightIsReported()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        StartNight();
        // Waiting for the decision is part of Begin, so late answers or a lost network set up
        // beforehand cover the report of the win.
        return new(() => RunUntil(() => Level.IsNightDecided), () => IsDay, Held);
    }

    private Moment WinningsAreShown()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        StartNight();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        // Begin is empty because the popup is already open: the interruption falls on the popup
        // itself.
        return new(() => { }, () => IsDay && Level.currentWave == 2);
    }

    private Moment DawnBreaks()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        StartNight();
        RunUntil(() => UIUtils.SharedInstance.isPopupActive<WinWavePopup>());
        RunFor(2);
        return new(
            () => UIUtils.SharedInstance.GetPopup<WinWavePopup>().ClosePopup(),
            () => IsDay && Level.currentWave == 2
        );
    }

    private Moment LastNightIsWon()
    {
        StartBattle(SecondStage, Row(1, mob: -1));
        StartNight();
        return new(
            () => RunUntil(() => Level.IsNightDecided),
            () => Scene.Find<VictoryPopup>() is { Node.IsActive: true },
            player => player.Campaign.RecordOf(SecondStage).Wins
        );
    }

    private Moment VictoryIsLeft()
    {
        StartBattle(SecondStage, Row(1, mob: -1));
        StartNight();
        AwaitEndScreen();
        var victory = Scene.Find<VictoryPopup>()!;
        RunUntil(() => victory.confirmBtn.IsReachable);
        // Either way out counts, the world map or a later stage. While no level is loaded the
        // comparison with null is false, so the wait goes on.
        return new(
            () => Press(victory.confirmBtn),
            () => UIUtils.SharedInstance.isPopupActive<WorldMapPanel>() || Level?.currentStageID > SecondStage
        );
    }

    private Moment DefeatIsLeft()
    {
        StartQuietNight();
        LoseNight();
        return new(() => Tap("Try again"), () => IsDay);
    }

    private Moment NightIsGivenUp()
    {
        StartQuietNight();
        Hold(Key.Escape, 0);
        RunFor(0.5f);
        Tap("homeBtn");
        RunFor(0.5f);
        // Keeps the battle being left, since IsOver has to see this very one destroyed and not
        // whatever Battle returns later.
        var left = Battle;
        return new(() => Tap("_confirmButton"), () => left.IsDestroyed && IsTownOpen);
    }

    private Moment CardsAreOpen()
    {
        StartQuietNight();
        return new(
            () =>
            {
                // Exactly the experience missing for a level, so the choice of cards opens. IsOver
                // also wants normal speed, or a game left standing still would pass.
                Hero.playerXP.GainXP(Hero.playerXP.currentExpToNextLevel);
                RunUntil(() => Battle.IsChoosingTownMod, 5);
            },
            () => !Battle.levelUpUI.isLevelUp && Clock.Scale == 1
        );
    }

    private Moment RollIsOpen()
    {
        StartQuietNight();
        return new(
            () => UIUtils.SharedInstance.ShowPopup<GoldRollUI>(),
            () => !LuckyTrainUI.IsAnyOpen && Clock.Scale == 1
        );
    }

    private Moment NightBegins()
    {
        StartEmptyTown();
        return new(() => Tap("startWaveButton"), () => IsNight);
    }

    /// <summary>The hero shops on the pad that brings the night, which waits until he is done.</summary>
    private Moment TraderIsOpenOnTheNightsPad()
    {
        StartEmptyTown();
        var pad = new Vector2(15, -25);
        Templates.Get("Map/NextWaveZone").Copy(pad);
        RunFor(1.5f);
        return new(
            () =>
            {
                UIUtils.SharedInstance.ShowPopup<TownModTraderPanel>();
                Hero.Position = pad;
                RunFor(3);
                // Three seconds on the pad must not bring the night while the trader is open. It
                // comes only once he is closed.
                Assert.True(IsDay);
            },
            () => IsNight && !UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>()
        );
    }

    private Moment HeroRestsByAGenerator()
    {
        StartEmptyTown();
        foreach (var hazard in (string[])["Generator", "FallingIce"])
            Templates.Get($"Hazards/{hazard}").Copy(Hero.Position + Vector2.UnitX);
        // Nothing is awaited here: after 20 seconds beside the hazards the first poll either fails
        // on damage or ends the moment.
        return new(
            () => RunFor(20),
            () =>
            {
                Assert.False(Hero.playerHealth.isDamaged || Hero.playerHealth.isDead);
                return true;
            }
        );
    }

    private static void Fell(Health victim) => victim.AutoKill();
}
