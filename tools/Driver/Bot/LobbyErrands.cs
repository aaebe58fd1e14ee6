namespace Duskmere.Testing;

/// <summary>Follows the lobby's guides, opens the chapter chests and spends what they held, then goes back to the town.</summary>
public sealed partial class LobbyErrands : IHabit
{
    /// <summary>Canvas units and seconds of one pull at a list: slow enough for it to stop where it is let go.</summary>
    private const float PullLength = 400,
        PullTime = 0.8f;

    private static TitleScreenController Lobby => TitleScreenController.Instance;

    public bool TryAct(Bot bot)
    {
        if (TitleScreenController.Instance is null)
            return false;
        // Only a slow answer brings a prize by night.
        if (
            Bot.IsInBattle
            && bot.Game.Level.nightMode
            && Clock.Scale > 0
            && !Bot.Sees<Panel>()
                .Any(panel =>
                    panel is ShowRewardItemsPanel or ShopOpenPackPanel or ShopPackReceivedPanel && panel.active
                )
        )
            return false;
        if (TryWatchCrate(bot))
            return true;
        if (Bot.Find<ShowRewardItemsPanel>() is { active: true })
            TapPast(bot, "Rewards");
        else if (Bot.Find<NewFeaturePopup>() is { } news)
            bot.TryTap(news.isTapped ? null : news.closeBtn, $"News-{news.icon.Sprite?.Id.Replace('/', '-')}");
        else if (Bot.Find<WorldMapPanel>() is { } map)
        {
            // The bag or a lesson may lie over the map; another habit answers it.
            if (Uppermost<WorldMapPanel>() is null)
                return false;
            Browse(bot, map);
        }
        else if (
            Lobby.uiTutorial.active
            && (Lobby.shopPanel.active || !Bot.CanTap(PointedAt(Lobby.uiTutorial)))
            && bot.TryTap(Lobby.uiTutorial.closeBtn, "Guide-Skip")
        )
            return true;
        else if (Lobby.uiTutorial.active && PointedAt(Lobby.uiTutorial) is { } target)
            bot.TryTap(target, $"Guide-{target.Node.Name}");
        else
            return TutorialManager.Instance.IsAnnouncing || TryShop(bot);
        return true;
    }

    /// <summary>The screen of a kind, if nothing else lies over its middle.</summary>
    private static T? Uppermost<T>()
        where T : Panel => Pointer.HitAt(Vector2.Zero)?.GetInParents<T>();

    /// <summary>The control in the hole of the lobby's guide.</summary>
    private static Selectable? PointedAt(UITutorial guide) =>
        guide.tutObject.Target is { } hole ? Pointer.PressTargetAt(hole.ScreenBounds.Center)?.Get<Selectable>() : null;

    /// <summary>Answers "tap to continue" on the hint, since the prizes lie over the middle.</summary>
    public static void TapPast(Bot bot, string screen)
    {
        bot.Game.RunFor(2 * bot.ReadingTime);
        bot.Notice(screen);
        bot.Game.TapAway();
    }

    /// <summary>Taps a control, or pulls its list so that it comes nearer to the middle.</summary>
    public static void Reach(Bot bot, Component control, string screen)
    {
        if (bot.TryTap(control, screen) || control.Node.GetInParents<ScrollView>() is not { } list)
            return;
        if (bot.Game.HasOnlyGamepad)
        {
            bot.Game.StepTo(control.Node.Require<Selectable>());
            return;
        }
        var middle = list.Box.ScreenBounds.Center;
        var way = Math.Clamp(middle.Y - control.Position.Y, -PullLength, PullLength);
        if (MathF.Abs(way) > PullLength / 2)
            bot.Game.Drag(middle, middle + new Vector2(0, way), PullTime);
    }

    private static void Browse(Bot bot, WorldMapPanel map)
    {
        if (map.IsClaiming)
            return;
        // A chest's bubble may lie over the cross; a tap beside the road takes it away.
        if (map.blockRewards.Node.IsActive)
        {
            bot.Game.Tap(new Vector2(-520, -790));
            return;
        }
        // After a victory he first watches the next chapter open.
        var isVictory = !map.closeButton!.Node.IsActive;
        if (isVictory && map.startChapter.Node.LocalScale.X < 1)
            return;
        if (Scene.FindAll<ChestItemRewardChapterRow>().Find(chest => chest.notiChest.IsOn) is { } waiting)
        {
            Reach(bot, waiting.chestBtn, "WorldMap");
            bot.Game.RunFor(0.5f);
        }
        else
            bot.TryTap(isVictory ? map.startChapter : map.closeButton, "WorldMapDone");
    }
}
