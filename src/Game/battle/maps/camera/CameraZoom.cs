namespace kwb;

/// <summary>Zooms the camera in by the number of world units that its notification carries.</summary>
public sealed class CameraZoom : Component
{
    public const string CameraZoomEvent = "Camera.ZoomEvent";

    protected override void OnCreate() => this.AddObserver(ZoomToValue, CameraZoomEvent);

    private void ZoomToValue(object? sender, object? args)
    {
        if (args is float closer && TryGet<CameraMap>(out var rig))
            rig.ZoomToValue(rig._camera.HalfHeight - closer, 0.5f);
    }
}
