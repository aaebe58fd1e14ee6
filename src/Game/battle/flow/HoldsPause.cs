namespace kwb.Core;

/// <summary>
/// On a screen behind which the battle must stand still. Any resume resumes, so this pauses again before time has passed:
/// of several such screens, the last to close sets the battle going.
/// </summary>
public sealed class HoldsPause : Component
{
    protected override void OnLateFrame()
    {
        // A popup that is made but not yet shown is active too.
        if (Clock.Scale > 0 && Node.GetInParents<Panel>() is { active: true })
            PauseController.SharedInstance.Pause();
    }
}
