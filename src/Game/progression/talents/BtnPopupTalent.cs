namespace kwb.UI;

/// <summary>Marks the button that opens a talent popup, so that the tap on it does not close the popup again.</summary>
public sealed class BtnPopupTalent : Component
{
    public bool checkClickBtn => Node.IsActive && Node.Box().Contains(Input.Pointer);
}
