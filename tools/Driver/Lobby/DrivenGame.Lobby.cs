using Duskmere.Server;

namespace Duskmere.Testing;

// The ways into the lobby and through it that every feature's shortcuts use.
public partial class DrivenGame
{
    /// <summary>Boots into an empty town with one more feature open, and its news fetched.</summary>
    public void StartWithFeature(GameFeatureUnlock feature, Action<Player>? edit = null)
    {
        Server.EditNewPlayers(player =>
        {
            player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
            edit?.Invoke(player);
        });
        StartEmptyTown();
        RunFor(1);
    }

    /// <summary>Boots into a chapter's first day, with all that the chapter has open.</summary>
    public void StartInChapter(int chapter, Action<Player>? edit = null, params WaveSpawn[] waves)
    {
        if (edit is not null)
            Server.EditNewPlayers(edit);
        StartBattle(StageIds.OfChapter(chapter), waves);
    }

    /// <summary>Replaces all the rules of every home button, since one may count on another.</summary>
    public void ShowEveryHomeButton(bool badged = false, long endsAt = 0)
    {
        foreach (var door in Lobby.mainGameUI.buttons.All)
            door.ShownWhen(() => true).BadgedWhen(() => badged).CountsDownTo(() => endsAt);
    }

    /// <summary>Taps one of the home screen's buttons, through the tray if it lies there.</summary>
    public void TapHome(Button button)
    {
        var buttons = Lobby.mainGameUI.buttons;
        RunUntil(() => button.Node.ActiveSelf, 2);
        RunFrames(2);
        if (!button.Node.IsActive)
        {
            Tap(buttons.trayBtn.Box.ScreenBounds.Center);
            RunFor(0.5f);
        }
        Tap(button.Box.ScreenBounds.Center);
    }

    /// <summary>Taps a home button, and waits for the screen that it opens.</summary>
    public T OpenFromHome<T>(Button door)
        where T : Panel
    {
        TapHome(door);
        RunUntil(() => Scene.Find<T>() is { active: true }, 5);
        RunFor(0.5f);
        return Scene.Find<T>()!;
    }

    /// <summary>Taps a "tap anywhere" screen away, on its hint: a reward may lie in the middle.</summary>
    public void TapAway() => Tap(new Vector2(0, -790));

    /// <summary>Waits for rewards to be shown, and puts them away.</summary>
    public void TakeRewards()
    {
        RunUntil(() => Lobby.showRewardItemsPanel.active, 20);
        RunFor(1);
        TapAway();
        RunFor(1);
    }

    /// <summary>Presses a control that grants something, and puts the reward away.</summary>
    public void Collect(Component control)
    {
        Press(control);
        TakeRewards();
    }
}
