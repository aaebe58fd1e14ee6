/*
 * Turns a step of a guide into a hand on the lobby's screen. OnTutorialStep blocks input for a
 * moment and runs Guide, which lets the screen settle, holds lists still where needed, and finds
 * the target through TabOf or, failing that, ControlOf. The target and the callback go to
 * UITutorial, whose NextStep later runs the callback and so leads to the next step. Once
 * isSkipTutorialStep is set, each further step closes the guide and passes straight on.
 * HideTutorial must end a guide, as it gives the lists back their scrolling.
 */
using static kwb.Tutorials.TutorialStep;

namespace kwb.Tutorials;

// Where each step of a guide points.
public sealed partial class TutorialManager
{
    // Real seconds: whatever stops the battle's clock meanwhile must not hold the input back for good.

    /// <summary>Those that a screen is given to settle before the hand comes.</summary>
    private const float Settle = 0.1f;
    /// <summary>
    /// Longer than the settling in Guide, which takes 0.1 seconds or, for some steps, 0.2, so a
    /// control that is ready normally has its hand before taps get through.
    /// </summary>
    private const float InputBlockSeconds = 0.25f;

    /// <summary>Points at the step's control; <paramref name="nextStepCB"/> runs when the player has used it.</summary>
    public void OnTutorialStep(TutorialStep step, Action? nextStepCB)
    {
        // The callback still runs, so the chain of steps reaches its end and whatever waits for
        // the guide goes on.
        if (isSkipTutorialStep)
        {
            HideTutorial();
            nextStepCB?.Invoke();
            return;
        }
        Lobby.BlockPanel.Show();
        this.StartDelayMethodRealTime(InputBlockSeconds, Lobby.BlockPanel.Hide);
        Run(Guide(step, nextStepCB));
    }

    /// <summary>Closes the guide, and frees the lists that it held still.</summary>
    public void HideTutorial()
    {
        // There may be no lobby, and then there is no guide to close and no list to free.
        if (Lobby is not { } lobby)
            return;
        lobby.uiTutorial.Hide();
        SetScrolling(lobby.talentPanel, true);
        SetScrolling(lobby.shopPanel, true);
        UIUtils.SharedInstance.ActionOn<EventMilestonePopup>(launch => SetScrolling(launch, true));
    }

    private static void SetScrolling(Panel screen, bool isOn)
    {
        // Inactive views are included, so that a page which is not showing yet is held or freed as
        // well.
        foreach (var view in screen.Node.GetAllInChildren<ScrollView>(includeInactive: true))
            view.Enabled = isOn;
    }

    private static IEnumerator<Wait> Guide(TutorialStep step, Action? next)
    {
        yield return Wait.RealSeconds(Settle);
        HalvoTracking.Instance.Track_Client_Tutorial($"{step}");
        // Set afresh at each step, on or off, so a step also frees what the one before it held.
        // The milestone popup is different: it is only switched off here, and HideTutorial
        // switches it on again.
        SetScrolling(Lobby.talentPanel, step != TargetEvolveItem);
        SetScrolling(Lobby.shopPanel, step is not (TargetShopCrate or TargetShopBuildingCrate));
        if (step == TargetServerLaunchChallengeReward)
            SetScrolling(Lobby.eventMilestonePopup, false);
        if (step == TargetShopBuildingCrate)
            Lobby.shopPanel.ScrollBuildingToPosition(ScreenType.SupplyCrateShop);
        if (step is TargetModeChallenge or HiddenTreasure1)
            Lobby.modeChallengePanel.CancelSuperAnimation();
        if (
            step
            is TargetEvolveItemUnlock
                or TargetShopCrate
                or TargetEquipmentTab
                or TargetPatrolClaim
                or PlayModeDailyChallenge
                or HiddenTreasure1
                or HiddenTreasure3
                or TargetServerLaunchChallengeButton
                or TargetServerLaunchChallengeReward
        )
            yield return Wait.RealSeconds(Settle);

        // A tab goes first: a step named in both TabOf and ControlOf would never reach its
        // control.
        if (TabOf(step) is { } index)
        {
            var tab = Lobby.bottomTabGroup.GetBottomTabByIndex(index);
            // The open tab takes no tap, so the guide would wait for ever.
            if (tab.IsActive)
                next?.Invoke();
            else
                Lobby.uiTutorial.FitToTarget(tab._button, next);
        }
        else if (ControlOf(step) is { } control)
        {
            // The shop may still be loading, or asking for gems where it will take the key.
            while (!IsReady(control) && Lobby.bottomTabGroup.TabWith(control) is { } tab)
            {
                // The player has left the page he was to be shown. BreakOff puts the feature back
                // in line for later, but it can also return early, so this routine ends itself in
                // either case.
                if (!tab.IsActive)
                {
                    Instance.BreakOff();
                    yield break;
                }
                // While input is blocked, the last step's overlay stays, so a short wait causes no
                // flicker. After that it must go, or it would cover the page for as long as the
                // control is not ready. FitToTarget shows it again.
                if (!Lobby.BlockPanel.active)
                    Lobby.uiTutorial.Hide();
                yield return Wait.Frame;
            }
            // The shop is held still now, wherever the player had scrolled it.
            if (step == TargetShopCrate)
                control.Node.GetInParents<ScrollView>()?.FocusOnItem(control.Box);
            // Steps that may be skipped get the close button at once. For the milestone reward,
            // the hole shows the whole first item while the hand points at the claim button.
            if (CanSkip(step))
                Lobby.uiTutorial.FitToTargetCanClose(control, next);
            else if (step == TargetServerLaunchChallengeReward)
                Lobby.uiTutorial.FitToTarget(Lobby.eventMilestonePopup.items[0].Node.Require<Image>(), control, next);
            else
                Lobby.uiTutorial.FitToTarget(control, next);
        }
    }

    /// <summary>The control is there to be used, for a key or for nothing.</summary>
    private static bool IsReady(Widget control) =>
        control.Get<Selectable>() is { IsUsable: true } button
        && (control != Lobby.shopPanel.GetBuildingKeyButtonForTutorial() || Lobby.shopPanel.TakesBuildingKey);

    /// <summary>
    /// Null means that the step points at no tab, and Guide then asks ControlOf.
    /// </summary>
    private static int? TabOf(TutorialStep step) =>
        step switch
        {
            TargetShopTab => BottomTabGroup.Shop,
            TargetEquipmentTab => BottomTabGroup.Buildings,
            TargetMainButton => BottomTabGroup.Home,
            TargetModeChallenge or HiddenTreasure1 => BottomTabGroup.Modes,
            TargetEvolveTab => BottomTabGroup.Talents,
            _ => null,
        };

    /// <summary>
    /// Asked only after the settling, because some targets lie in popups that the step before has
    /// just opened. The result is null if the level-up popup or the farm panel does not exist, or
    /// if the list of rocks is empty, and Guide then points at nothing. A new step needs an arm
    /// here or in TabOf.
    /// </summary>
    private static Widget? ControlOf(TutorialStep step) =>
        step switch
        {
            TargetEvolveItem => Lobby.talentPanel.img_tut,
            TargetEvolveItemUnlock => Lobby.talentPanel.popupTalentLevelup?.upLevelBtn,
            TargetShopCrate or TargetShopBuildingCrate => Lobby.shopPanel.GetBuildingKeyButtonForTutorial(),
            TargetShopBuilding => Lobby.shopPanel.GetBuildingButtonForTutorial(),
            TargetFirstEquipmentBuilding => Lobby.buildingListPanel.GetFirstBuildingItem(),
            TargetEquipmentEquipBuilding => Lobby.buildingInfoPopup.upgradeBuildingBtn,
            TargetPatrol => Lobby.mainGameUI.patrolBtn,
            TargetServerLaunchChallengeButton => Lobby.mainGameUI.serverLaunchChallengeBtn,
            TargetServerLaunchChallengeReward => Lobby.eventMilestonePopup.firstClaimBtn,
            TargetEquipmentBuilding => Lobby.equipmentPanel.GetBuildingButtonImage(),
            TargetPatrolClaim => Popup<PatrolPanel>().claimBtn,
            TargetModeDailyEvent => Lobby.modeChallengePanel.dailyEventBtn,
            TargetMysteryMineStart => Popup<DailyEventPanel>().goldMineUI.playGoldMineBtn,
            TargetModeDailyChallenge => Lobby.modeChallengePanel.DailyChallengeBtn,
            PlayModeDailyChallenge => Popup<DailyChallengePanel>().startDailyChallenge,
            HiddenTreasure2 => Lobby.modeChallengePanel.farmBtn,
            HiddenTreasure3 => FarmPanel.Instance?.RockyList.FirstOrDefault(),
            TargetStartButton => Lobby.mainGameUI.startBtn,
            _ => null,
        };

    private static T Popup<T>()
        where T : Panel => UIUtils.SharedInstance.GetPopup<T>();

    /// <summary>
    /// For the other steps, UITutorial offers the close button only when the target has been out of
    /// reach, or tapped without effect, for more than 3 real seconds.
    /// </summary>
    private static bool CanSkip(TutorialStep step) =>
        step
            is TargetEvolveItem
                or TargetEvolveItemUnlock
                or TargetPatrol
                or TargetPatrolClaim
                or TargetMysteryMineStart;
}
