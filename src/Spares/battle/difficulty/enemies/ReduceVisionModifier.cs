namespace kwb;

/// <summary>A cut in the hero's vision. It holds its numbers, but no rule of the battle applies them.</summary>
public sealed class ReduceVisionModifier : DifficultyModifier
{
    public int amountToReduce;
}
