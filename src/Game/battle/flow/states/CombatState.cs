namespace kwb.Core;

/// <summary>The state in which the battle is played, by day and by night. It decides what follows the hero's death.</summary>
public sealed class CombatState : GameState
{
    /// <summary>Seconds of real time between the hero's fall and the decision.</summary>
    private const float DeathDecisionDelay = 0.5f;

    private static bool IsLobbyBusy =>
        TutorialManager.Instance.IsAnnouncing
        || Pointer.HitAt(Vector2.Zero)?.GetInParents<Canvas>()?.Order >= CanvasOrder.Lobby;

    /// <summary>Nothing is left to hold still, and the menu would lie under what the night has brought.</summary>
    private static bool IsDawnBreaking => UIUtils.SharedInstance.isPopupActive<WinWavePopup>();

    public override void Enter()
    {
        owner.playerHealth.onDeath.Add(OnDeath);
        this.AddObserver(OnTimerReached, GameTimer.TimeLimitNotification);
        this.AddObserver(OnPickup<ChestState>, ChestPickup.ChestPickupEvent);
        this.AddObserver(OnPickup<DevilDealState>, DevilDealPickup.DevilDealPickupEvent);
        this.AddObserver(OnPickup<HaloState>, HaloPickup.HaloPickupEvent);
        Input.Pause.Pressed.Add(OnPauseAction);
        Loop.LostFocus.Add(OnPlayerLeft);
    }

    public override void Exit()
    {
        owner.playerHealth.onDeath.Remove(OnDeath);
        this.RemoveObserver(OnTimerReached, GameTimer.TimeLimitNotification);
        this.RemoveObserver(OnPickup<ChestState>, ChestPickup.ChestPickupEvent);
        this.RemoveObserver(OnPickup<DevilDealState>, DevilDealPickup.DevilDealPickupEvent);
        this.RemoveObserver(OnPickup<HaloState>, HaloPickup.HaloPickupEvent);
        Input.Pause.Pressed.Remove(OnPauseAction);
        Loop.LostFocus.Remove(OnPlayerLeft);
    }

    public void OnPause()
    {
        owner.ChangeState<PauseState>();
        owner.infoMC.ShowInfoMC(owner.hero);
    }

    /// <summary>Keeps the night for the player, who has turned to something else.</summary>
    public void OnPlayerLeft()
    {
        if (!PauseController.isPaused && !owner.npcTutorialPanel.Node.IsActive && Level.nightMode && !IsDawnBreaking)
            OnPause();
    }

    protected override void OnFirstFrame() => owner.topUI.btn_pause.AddListener(PauseAfterThisFrame);

    protected override void OnAppPause(bool paused)
    {
        if (paused && owner.CurrentState == this)
            OnPlayerLeft();
    }

    private void OnTimerReached(object? sender, object? args) => owner.ChangeState<PlayerSurvivedState>();

    private void OnPickup<TState>(object? sender, object? args)
        where TState : PickupMenuState, new() => owner.ChangeState<TState>();

    private void OnPauseAction()
    {
        // Before the first day there is no morning for the menu to retreat to.
        if (!Level.hasDayBegun || IsDawnBreaking)
            return;
        // By day the lobby's prizes and guides lie above the menu, and wait on the clock that it would stop.
        if (Level.nightMode || owner.IsChoosingTownMod || !IsLobbyBusy)
            PauseAfterThisFrame();
    }

    /// <summary>The frame of the press is still played, and a death or a level in it must find this state listening.</summary>
    private void PauseAfterThisFrame()
    {
        Run(Await());

        IEnumerator<Wait> Await()
        {
            yield return Wait.EndOfFrame;
            // The key is still heard after the main base's fall, where a pause would leave the defeat behind.
            if (owner.CurrentState == this)
                OnPause();
        }
    }

    private void OnDeath()
    {
        // This very fall may have decided the night. Whoever is down by then waits for the morning.
        if (!Level.IsNightDecided)
            Level.Tonight.StartDelayMethodRealTime(DeathDecisionDelay, DecideRevival);
    }

    private void DecideRevival()
    {
        var health = owner.playerHealth;
        if (!health.isDead)
            return;
        if (health.numberRevive > 0)
        {
            health.numberRevive--;
            Level.PlayerRevive(showEffect: true, percent_hp: 1, is_night_mod: true);
        }
        else if (owner.playerReviveChecking.free_stack > 0)
        {
            GameTimer.SharedInstance.Stop();
            Pauser.Pause();
            UIUtils.SharedInstance.ShowPopup<RevivalSuperMonthlyCardUI>();
        }
        else if (owner.disableRevive && Level.reviveTrials == 1)
            Level.reviveTrials = 0;
        else
        {
            Level.CallShowStateRevive();
            owner.hero.ReleaseDeathHold();
        }
    }
}
