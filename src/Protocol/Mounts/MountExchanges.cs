namespace kwb;

/// <summary>The answer to /mount and to each change of a mount.</summary>
public class MountsResponse : Data.CamelEnvelope<MountsResponseData>;

/// <summary>The player's mounts.</summary>
public class MountsResponseData
{
    public int mount_token;
    public int equiped = ItemIds.FirstMount;
    public List<MountMetadata> mounts = [];
}
