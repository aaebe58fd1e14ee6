namespace kwb;

/// <summary>
/// Tells the scene which kind of device the player has just used. The first one lasts for the whole run.
/// </summary>
public sealed class InputDetector : SingletonMono<InputDetector>
{
    /// <summary>Despite its name, raised by the keyboard and the mouse.</summary>
    public Signal onControllerActive = new();

    /// <summary>Raised by the gamepad.</summary>
    public Signal onControllerInactive = new();

    public bool usingGamepad { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsDestroyed)
            Scene.Keep(Node);
    }

    protected override void OnFirstFrame()
    {
        usingGamepad = Input.UsingGamepad;
        Input.DeviceUsed.Add(OnDeviceUsed, this);
    }

    private void OnDeviceUsed(bool gamepad)
    {
        (gamepad ? onControllerInactive : onControllerActive).Invoke();
        usingGamepad = gamepad;
    }
}
