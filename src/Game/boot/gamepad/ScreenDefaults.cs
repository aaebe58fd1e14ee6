namespace kwb;

/// <summary>Reads a screen's default control and its way back from how the kit has drawn them, as a player does.</summary>
public sealed class ScreenDefaults : IFocusHabits
{
    /// <summary>How likely a control is to be what the player came for, least first.</summary>
    private enum Rank
    {
        Dear,
        Icon,
        Shade,
        WayBack,
        Tool,
        Plain,
        Action,
        TapAnywhere,
        CallToAction,
    }

    /// <summary>
    /// Real seconds for which a key is meant for what it has just closed. The building menu may come back by then, too.
    /// </summary>
    private const float Aftermath = 1;

    /// <summary>When there was last something else to press than the button that begins the night.</summary>
    private float busyAt = float.NegativeInfinity;

    /// <summary>Nothing lies over the town, so the stick moves the hero.</summary>
    public static bool IsTownOpen => Scene.Sole<GameController>()?.hero?._joystick is { } stick && Reach.IsOpen(stick);

    /// <summary>The first lesson waits for a step of the hero's, though it covers the town.</summary>
    public bool AreWalkKeysFree =>
        !IsTownOpen && Scene.Sole<GameController>()?.moveTutorialPanel is not { active: true };

    public Selectable? DefaultAmong(List<Selectable> controls)
    {
        var named = Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.gamepadDefaultSelectable);
        var given = controls.FindLast(named.ToHashSet().Contains) ?? controls.Find(IsPointedAt);
        if (IsTownOpen && given is null)
            return controls.Find(control => control == GameController.instance.startWaveButton && IsNightMeant);
        busyAt = Clock.RealTime;
        if (IsTownOpen)
            return !Focus.IsShown && Town.Menu.HasJustOpened ? null : given;
        // Enter is pressed blind, so it is not let loose among the wares of a list, nor takes one of a row of them.
        var first =
            given
            ?? controls
                .Where(control => Focus.IsShown || !IsListed(control))
                // Its cross gives the reward up, which a stray press must not.
                .Where(control => control.Node.GetInParents<StandInVideoCard>() is null)
                .OrderByDescending(RankOf)
                .ThenByDescending(control => MathF.Round(control.Box.Width * control.Box.Height))
                .FirstOrDefault();
        if (Focus.IsShown || first is null)
            return first;
        // Where anything has a price, it only leads back.
        if (given is null && !IsWayBack(first) && controls.Exists(HasPrice))
            return null;
        return controls.Count(control => control.Node.Name == first.Node.Name) < 2 ? first : null;
    }

    public Selectable? BackAmong(List<Selectable> controls) =>
        controls.FindLast(IsWayBack) ?? controls.FindLast(Reach.FillsScreen) ?? controls.Find(IsWayHome);

    public bool TakeIdlePress()
    {
        if (!IsTownOpen)
            return AreWalkKeysFree;
        if (IsStillBusy || Town.Game.powerupMenuPanel.active)
            return false;
        if (TownSights.OfferUnderHero is { IsWanted: true } offer)
            offer.OfferAgain();
        return false;
    }

    public bool CloseOpen()
    {
        // Of those in the town, a page may lie over the panels. The others are hints, which lie over every page.
        var open = Scene.FindAll<IPassing>().FindAll(passing => IsTownOpen || passing is not Panel);
        open.ForEach(passing => passing.Close());
        return open.Count > 0;
    }

    private bool IsStillBusy => Clock.RealTime < busyAt + Aftermath;

    /// <summary>Who builds with the same key may want back what the ground offered him.</summary>
    private bool IsNightMeant =>
        !IsStillBusy && (TownSights.OfferUnderHero is not { IsWanted: true } || !TownSights.IsWoodLeft);

    private static Rank RankOf(Selectable control)
    {
        if (Reach.FillsScreen(control))
            return control.Get<ClickSound>() is null ? Rank.Shade : Rank.TapAnywhere;
        // An offer opens by itself, under the key that was pressed for something else.
        if (control.Get<PriceButton>() is { IsMoney: true } || (ToneOf(control) is not null && ShowsGem(control)))
            return Rank.Dear;
        if (control.Get<BasicItem>() is not null)
            return Rank.Icon;
        bool hasCaption = control.Node.GetInChildren<Label>() is not null;
        if (IsWayBack(control))
            return hasCaption ? Rank.Plain : Rank.WayBack;
        // The lobby's bars stay in reach round its pages.
        if (control.Node.GetInParents<Canvas>()?.Order == CanvasOrder.Header || control.Get<BottomTab>() is not null)
            return Rank.Tool;
        return ToneOf(control) switch
        {
            null => Rank.Plain,
            Tone.Danger => Rank.Dear,
            _ when !hasCaption => Rank.Tool,
            Tone.Neutral or Tone.Muted or Tone.Dark => Rank.Tool,
            Tone.Confirm or Tone.Accent when !IsListed(control) => Rank.CallToAction,
            _ => Rank.Action,
        };
    }

    /// <summary>Its face is a number of something that the player gives, or money.</summary>
    private static bool HasPrice(Selectable control) =>
        control.Get<PriceButton>() is { IsMoney: true }
        || (
            control.Cost is not (null or "Icons/Video")
            && control.Node.GetInChildren<Label>() is { Text: [>= '0' and <= '9', ..] }
        );

    private static Tone? ToneOf(Selectable control) =>
        Enum.GetValues<Tone>()
            .Cast<Tone?>()
            .FirstOrDefault(tone => control.Get<Image>()?.Sprite == Theme.Button(tone!.Value));

    private static bool ShowsGem(Selectable control) =>
        control.Node.GetAllInChildren<Image>().Exists(image => image.Sprite?.Id == Theme.IconOf(ResourceType.Gem));

    /// <summary>A hand waves the player there, and leaves the rest within reach.</summary>
    private static bool IsPointedAt(Selectable control) =>
        Scene.FindAll<HandTutorial>().Exists(hand => hand.Node.IsActive && hand.Target == control.Box);

    private static bool IsListed(Selectable control) => control.Node.GetInParents<ScrollView>() is not null;

    private static bool IsWayBack(Selectable control) =>
        control == control.Node.GetInParents<Panel>()?.closeButton
        || control == Scene.Sole<GameController>()?.pauseResumeButton
        || control.Node.GetAllInChildren<Image>().Exists(image => image.Sprite?.Id is "Icons/Close" or "Icons/Back");

    private static bool IsWayHome(Selectable control) =>
        TitleScreenController.Instance?.bottomTabGroup is { } tabs
        && tabs.GetCunrrentIndexTab() != BottomTabGroup.Home
        && control.Node == tabs.GetBottomTabByIndex(BottomTabGroup.Home).Node;
}
