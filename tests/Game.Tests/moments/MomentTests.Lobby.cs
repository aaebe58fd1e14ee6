/*
 * Moments of the lobby: claims and purchases, journeys to another chapter, and popups that are
 * asked for just before a night. Pays, Journey and OpensIntoTheNight each build one kind of
 * Moment, and the short methods above them supply the starting state and the controls. They take
 * parameters, so the reflection that collects moments passes over them. Pays repeats a failed
 * change until the server's book has grown, while the night moments delay the server's answers so
 * that they arrive after the fighting has begun.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class MomentTests
{
    private Moment PatrolIsClaimed()
    {
        var patrol = StartAtPatrol(12);
        return Pays(player => player.Deeds.Of(Deed.PatrolClaimed), () => patrol.claimBtn);
    }

    private Moment TalentIsBought()
    {
        StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gold] = 5000);
        var tree = Lobby.talentPanel;
        return Pays(player => player.TalentLevel, () => tree.img_tut!, () => tree.popupTalentLevelup.upLevelBtn!);
    }

    private Moment DaysGiftIsTaken()
    {
        StartWithFeature(GameFeatureUnlock.UNLOCK_DAILYREWARDS);
        // A player without an entry for daily rewards counts as having claimed none.
        return Pays(
            player => player.Missions.GetValueOrDefault(EventType.DailyRewards)?.Claimed.Count ?? 0,
            () => Lobby.mainGameUI.dailiesBtn
        );
    }

    /// <summary>A change that has failed is tried again, as its player would.</summary>
    /// <param name="way">The controls that lead to it, each tapped when the next is out of reach.</param>
    private Moment Pays(Func<Player, long> book, params Func<Component>[] way)
    {
        var before = book(Server.ReadPlayer());
        // The way up to the last control is walked before the interruption. Controls are passed as
        // functions because they are looked up anew at each press.
        foreach (var control in way[..^1])
            Press(control());
        return new(
            () => Press(way[^1]()),
            () =>
            {
                // While a change is under way this returns false, so nothing is pressed twice.
                // Once the book has grown and all is quiet it returns true.
                if (Changes.AreUnderWay || book(Server.ReadPlayer()) > before)
                    return !Changes.AreUnderWay;
                // The furthest control within reach is pressed. If the level-up button is out of
                // reach, for example, the talent is tapped first and the button at a later poll.
                if (way.Select(control => control()).LastOrDefault(Bot.CanTap) is { } next)
                    Press(next);
                return false;
            },
            book
        );
    }

    private Moment JourneyBegins() => Journey(failures: 0);

    /// <summary>The energy is paid, but the server does not learn where the player goes.</summary>
    private Moment JourneyIsNotNoted() => Journey(failures: 2);

    private Moment Journey(int failures)
    {
        StartBattle(SecondStage + 1);
        ChoosePreviousChapter();
        RunFor(1);
        return new(
            () =>
            {
                // Set right before the tap, so that no request of the preparation uses up the
                // failures.
                Server.Fail("/profile", failures);
                Tap("travelBtn");
            },
            () => !Changes.AreUnderWay && IsTownOpen && !Lobby.travelPrompt.active
        );
    }

    private Moment PatrolOpensIntoTheNight()
    {
        StartInChapter(ChapterOf(GameFeatureUnlock.UNLOCK_PATROL), null, Row(1, delay: 9999), Row(2));
        return OpensIntoTheNight(() => TapHome(Lobby.mainGameUI.patrolBtn));
    }

    private Moment SeasonOpensIntoTheNight()
    {
        StartSeason(EventLiveOpsType.Lottery, null, Row(1, delay: 9999), Row(2));
        return OpensIntoTheNight(() => Hub.Show());
    }

    private Moment ClaimIsPaidInTheNight()
    {
        StartInChapter(ChapterOf(GameFeatureUnlock.UNLOCK_PATROL), null, Row(1, delay: 9999), Row(2));
        SkipTime(TimeSpan.FromHours(5));
        var patrol = OpenPatrol();
        // Five hours are 18,000 seconds, so the book starts at 0 claims + 1 earned. A paid claim
        // makes it 1 + 0 and a failed one leaves 0 + 1, hence By is 0.
        return OpensIntoTheNight(() => Press(patrol.claimBtn)) with { Book = HeldOrEarned, By = 0 };

        // A claim that fails leaves the earnings for the next one.
        static long HeldOrEarned(Player player) =>
            player.Deeds.Of(Deed.PatrolClaimed) + (player.LastSeen - player.PatrolSince) / 18_000;
    }

    [Fact]
    public void WhatIsPaidInTheNightIsShownInTheMorning()
    {
        // Only Begin is used: the test goes on to the dawn itself and takes the rewards there.
        ClaimIsPaidInTheNight().Begin();
        RunFor(5);
        SkipToDawn();
        TakeRewards();
    }

    /// <summary>The hero has to be free to move, whatever was asked for before.</summary>
    private Moment OpensIntoTheNight(Action open) =>
        new(
            () =>
            {
                // Answers take two seconds, so what is opened here gets its data when the night
                // has already started.
                Http.Lag = _ => 2;
                open();
                StartNight();
            },
            () =>
            {
                // Longer than the delay, so a popup that was going to open late would be open by
                // now.
                RunFor(5);
                Assert.DoesNotContain(
                    Scene.FindAll<Panel>(),
                    panel => panel is IBrowsingPopup or ShowRewardItemsPanel && panel.active
                );
                var place = Hero.Position;
                Hold(Key.D, 0.5f);
                // Shorter than the way out, so the hero cannot end where he began and a changed
                // position proves that he moved.
                Hold(Key.A, 0.2f);
                return IsNight && Hero.Position != place;
            }
        );
}
