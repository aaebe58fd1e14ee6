namespace Duskmere.Engine;

/// <summary>Keeps at most one of its toggles on. They lie anywhere below its node.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Lets a click switch the chosen toggle off.</summary>
    public bool AllowsNone;

    public void SwitchOffAllBut(Toggle? chosen)
    {
        foreach (var toggle in Node.GetAllInChildren<Toggle>(includeInactive: true))
            if (toggle.Group == this && toggle != chosen)
                toggle.IsOn = false;
    }
}
