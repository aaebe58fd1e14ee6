namespace kwb;

/// <summary>One modifier for each difficulty level, from level 0.</summary>
public sealed class DifficultyModList
{
    public DifficultyModifier[] mods = [];
}
