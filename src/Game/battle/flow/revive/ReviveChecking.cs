namespace kwb;

/// <summary>Counts one side's revives and derives how long the next takes and protects. All times are seconds.</summary>
public sealed class ReviveChecking(
    int freestack,
    int revive_timer_base,
    int revive_timer_per_stack,
    int immortal_time_base,
    int immortal_time_per_stack
)
{
    private const int MaxStack = 100;
    private const int MaxReviveTimer = 30;
    private const int MaxImmortalTime = 10;

    /// <summary>Free revives left.</summary>
    public int free_stack = freestack;

    /// <summary>Revives of any kind used in this battle.</summary>
    public int stack;
    public int revive_now_button_life_time = 5;

    /// <summary>Instant revives left in this wave, by token and by video.</summary>
    public int stack_revive_now_by_token = 1;
    public int stack_revive_now_by_Ads = 1;

    /// <summary>Taken off the revival time: first seconds, then a percentage.</summary>
    public int flat_reduce;
    public int percent_reduce;

    public bool CanShowRevival_Button() => stack_revive_now_by_token > 0 || stack_revive_now_by_Ads > 0;

    public int GetRevivalTime() =>
        Maths.Floor(
            (100 - percent_reduce)
                * (Grown(revive_timer_base, revive_timer_per_stack, MaxReviveTimer) - flat_reduce)
                / 100f
        );

    public int GetImmortalTime() => Grown(immortal_time_base, immortal_time_per_stack, MaxImmortalTime);

    public void ResetOnNewWave(int maxstack)
    {
        stack_revive_now_by_token = maxstack;
        stack_revive_now_by_Ads = 1;
    }

    public void NormalRevive() => stack++;

    public void ReviveByToken()
    {
        stack++;
        stack_revive_now_by_token--;
    }

    public void ReviveByAds()
    {
        stack++;
        stack_revive_now_by_Ads--;
    }

    private int Grown(int start, int perStack, int cap) =>
        Maths.Clamp(start + Math.Clamp(stack, 0, MaxStack) * perStack, start, cap);

    // Nothing in the game calls what follows.

    public void ResetOnNewBattle() => stack = 0;
}
