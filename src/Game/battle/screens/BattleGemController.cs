namespace kwb;

/// <summary>Gems spent during a wave are charged only once it is won or the battle ends. They wait here until then.</summary>
public sealed class BattleGemController : SingletonMono<BattleGemController>
{
    /// <summary>Smaller amounts mark a use that was not paid with gems.</summary>
    private const int LeastCharge = 2;

    // Real seconds, since a defeat settles under the pause.
    private const float SendGap = 0.3f;

    private readonly record struct Spend(int Gems, Action? OnCharged, Action? OnRefunded, GEM_SOURCE Source);

    private readonly Queue<Spend> unsent = [];
    private Action? onSettled;
    private Routine? settling;

    /// <summary>Gems that are off the profile's balance here, but still on the server's.</summary>
    public static int SetAside =>
        ModeBattle.GemsOwed
        + (Scene.Sole<BattleGemController>()?.unsent.Sum(spend => spend.Gems < LeastCharge ? 0 : spend.Gems) ?? 0);

    public void AddGemToWaitingList(int gem, Action? use_action, Action? refund_action, GEM_SOURCE source)
    {
        unsent.Enqueue(new Spend(gem, use_action, refund_action, source));
        GameDataManager.ShowBalances();
    }

    /// <summary>Charges every waiting spend, then calls back. A call during a settling joins it.</summary>
    public void UseGemOnWinWave(Action? callback)
    {
        onSettled += callback;
        if (settling is not { IsRunning: true })
            settling = Run(Settle());
    }

    public void RefundGemOnRetry()
    {
        while (unsent.TryDequeue(out var spend))
            spend.OnRefunded?.Invoke();
    }

    /// <summary>What a battle that was given up had set aside is never charged, and so shows again.</summary>
    protected override void OnFirstFrame() => GameDataManager.ShowBalances();

    protected override void OnAppQuit() => RefundGemOnRetry();

    private IEnumerator<Wait> Settle()
    {
        yield return Wait.EndOfFrame;
        while (unsent.TryDequeue(out var spend))
        {
            Charge(spend);
            yield return Wait.RealSeconds(SendGap);
            yield return Wait.Until(() => !this.IsSending);
        }

        GameController.instance.topUI.UpdateGemText();
        var callback = onSettled;
        (onSettled, settling) = (null, null);
        Loop.Guard(callback, "The settling of the night's gems");
    }

    private void Charge(Spend spend)
    {
        if (spend.Gems < LeastCharge)
        {
            Finish();
            return;
        }
        this.SendPayment<ConsumeResponse>(
            (success, fail) => Protocol_Set.Protocol_Consume_Request("Gem", spend.Gems, spend.Source, success, fail),
            Finish,
            spend.OnRefunded
        );

        void Finish()
        {
            spend.OnCharged?.Invoke();
            // No way back to the morning may bring it again, nor owe its gems.
            RunShares.Store(Trader.ShareKey);
        }
    }

    // Nothing in the game calls what follows.

    public static BattleGemController instance => Instance;

    public void Clear() => unsent.Clear();
}
