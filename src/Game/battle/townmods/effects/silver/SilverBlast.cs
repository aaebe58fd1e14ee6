namespace kwb.RuneSystem;

/// <summary>The trade between how many marks a silver blast needs and how hard it hits.</summary>
internal static class SilverBlast
{
    public static float FactorOf(float percent)
    {
        if (percent != 0)
            return percent / 100;
        Log.Error("Damage multiple = 0!!");
        return 1;
    }

    /// <summary>Its undoing goes back to the default number of marks, whatever else changed that.</summary>
    public static void Retune(int moreMarks, float damageFactor, Action<Action> undo)
    {
        var mark = Town.Bonus.silverMarkBonus;
        if (mark.global_stack + moreMarks < 0)
            Log.Error("Global Stack < 0");
        mark.global_stack = Math.Max(mark.global_stack + moreMarks, 0);
        mark.modify_silver_blast_damage *= damageFactor;
        undo(() => mark.global_stack = mark.default_max_stack);
        undo(() => mark.modify_silver_blast_damage /= damageFactor);
    }
}
