namespace kwb.RuneSystem;

/// <summary>"Thin Ice": chill peaks, and sets off its icy spike, X stacks sooner.</summary>
public sealed class TownModRune_14100046 : TownModRune
{
    protected override void Init(float x, float y) => Add(-Maths.Floor(x), ModifyChillStacks);

    public static void ModifyChillStacks(int amount) =>
        Chill.global_stack = Chill.number_chill_stack_for_icy_strike += amount;
}
