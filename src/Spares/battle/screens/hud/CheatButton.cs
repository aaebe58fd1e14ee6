namespace kwb.UI;

/// <summary>Marks the button of the debug panel.</summary>
public sealed class CheatButton : Component
{
    public Button _button => Node.Require<Button>();
}
