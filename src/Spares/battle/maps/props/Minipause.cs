namespace kwb.Core;

/// <summary>Lets an animation event or a button ask for a short freeze.</summary>
public sealed class Minipause : Component
{
    public void Pause(float duration) => PauseController.SharedInstance.Pause(duration);
}
