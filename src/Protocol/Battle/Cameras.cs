namespace kwb;

/// <summary>The camera file.</summary>
public class CamerasDataRespond : CamelEnvelope<CamerasData>;

/// <summary>The content of the camera file.</summary>
public class CamerasData
{
    [JsonProperty("config")]
    public required Cameras cameras;
}

/// <summary>The camera sizes by map shape.</summary>
public class Cameras
{
    [JsonProperty("cameras")]
    public required List<CameraData> CameraDatas;
}

/// <summary>The camera's size on one shape of map after a number of zooms.</summary>
public class CameraData
{
    [JsonProperty("stage_type")]
    public MapType stageType;

    [JsonProperty("zoom_times")]
    public int zoomTimes;

    [JsonProperty("camera_size")]
    public float cameraSize;
}
