namespace kwb;

/// <summary>Keeps resources on the device, in the local player record. The server's profile knows nothing of them.</summary>
public sealed partial class ResourcesUtil : SingletonMonoDontDestroy<ResourcesUtil>
{
    [Template("Managers/ResourcesUtil")]
    private static Node Build() => new Node().With(new ResourcesUtil());
}
