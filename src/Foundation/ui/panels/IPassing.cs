namespace kwb.UI;

/// <summary>
/// Lies over the town without a button that closes it, because walking off or the next tap does. So does going back.
/// </summary>
public interface IPassing
{
    void Close();
}
