namespace kwb.UI;

/// <summary>
/// Lies over the town without a button that closes it, because walking off or the next tap does. So does going back.
/// </summary>
public interface IPassing
{
    /// <summary>A page may lie over it, which is closed first. Any other is a hint, and lies over every page.</summary>
    bool LiesInTown => false;

    void Close();
}
