namespace kwb;

/// <summary>The items that the local player record holds.</summary>
public class Inventory
{
    public List<ItemResources> resources = [];
    public List<ItemStack> artifacts = [];
    public List<ItemStack> fragments = [];

    // Nothing in the game calls what follows.

    [Newtonsoft.Json.JsonIgnore]
    public bool IsEmptyArtifact => artifacts.Count == 0;

    /// <summary>Items have no order but that of their arrival, so this moves nothing.</summary>
    public void SortAll() { }
}
