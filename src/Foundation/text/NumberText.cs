namespace kwb;

/// <summary>The texts of whole numbers that change or appear every frame. Those few are mostly the same ones.</summary>
public static class NumberText
{
    /// <summary>Each number keeps its text in the slot of its remainder.</summary>
    [ProcessWide]
    private static readonly (int Number, string? Text)[] Recent = new (int, string?)[8191];

    public static string Of(int number)
    {
        ref var slot = ref Recent[(uint)number % Recent.Length];
        if (slot.Text is null || slot.Number != number)
            slot = (number, number.ToString());
        return slot.Text!;
    }
}
