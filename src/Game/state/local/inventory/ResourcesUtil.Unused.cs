/*
 * Gives each resource type one holder, found through resourceDict, and binds the holders to the
 * lists of the loaded player record. InitResources has to run after that record is loaded and
 * before balances are read or changed. Adding and taking go through the holder and then, unless
 * the caller declines, save the whole record.
 */
using BaseProject;

namespace kwb;

/// <summary>Keeps resources on the device, in the local player record. The server's profile knows nothing of them.</summary>
public sealed class ResourcesUtil : SingletonMonoDontDestroy<ResourcesUtil>
{
    private const int StartingGold = 150;
    private readonly Dictionary<TypeResources, UserResource> resourceDict = [];

    [Template("Managers/ResourcesUtil")]
    private static Node Build() => new Node().With(new ResourcesUtil());

    /// <summary>Binds the holders to the loaded record. The readers below need it to have run.</summary>
    public void InitResources()
    {
        var inventory = GameManager.Instance.dataCreatePlayer!.inventoryNew;
        var resources = CreateOrGetResource<UserResourceItem<ItemResources>>(TypeResources.Resources);
        resources.SetValue(inventory.resources);
        // An empty list marks a new player, who gets the starting gold. On the first run this
        // comes before the handler is attached, so no gold event is posted for it.
        if (inventory.resources.Count == 0)
            resources.AddOrOverrideValue((int)TypeResourcesValue.Gold, StartingGold);
        resources.eventChangeValue = Announce;

        BindStacks(TypeResources.Artifact, inventory.artifacts);
        BindStacks(TypeResources.Fragment, inventory.fragments);
    }

    /// <summary>
    /// A holder of another class than T counts as missing and is replaced.
    /// </summary>
    public T CreateOrGetResource<T>(TypeResources type)
        where T : UserResource, new() => GetResource(type) as T ?? CreateResource<T>(type);

    /// <summary>
    /// Replaces any holder already registered for the type, along with its bound list and its
    /// handler.
    /// </summary>
    public T CreateResource<T>(TypeResources type)
        where T : UserResource, new() => (T)(resourceDict[type] = new T { type = type });

    public bool ContainStat(TypeResources type) => resourceDict.ContainsKey(type);

    public UserResource? GetResource(TypeResources type) => resourceDict.GetValueOrDefault(type);

    /// <summary>
    /// Throws KeyNotFoundException while the Resources holder does not exist.
    /// </summary>
    public long GetResource(TypeResourcesValue id) => resourceDict[TypeResources.Resources].GetValue((int)id);

    public long GetResourceGold() => GetResource(TypeResourcesValue.Gold);

    public long GetResourceGem() => GetResource(TypeResourcesValue.Gem);

    public long GetResourceStamina() => GetResource(TypeResourcesValue.Stamina);

    public long GetResourceKey() => GetResource(TypeResourcesValue.KeyGacha);

    /// <summary>
    /// Hands out the list the holder works on, so a caller's edits change the holdings without a
    /// save.
    /// </summary>
    public List<ItemStack> GetResourceArtifact() => Stacks(TypeResources.Artifact).CollectionsValue;

    public List<ItemStack> GetResourceArtifactFragment() => Stacks(TypeResources.Fragment).CollectionsValue;

    /// <summary>
    /// A cost of type None is always met. Any other type needs its holder, since the indexer throws
    /// without one.
    /// </summary>
    public bool CheckResource(TypeResources type, int id, long value) =>
        type == TypeResources.None || resourceDict[type].GetValue(id) >= value;

    public bool CheckResource(Item item) => CheckResource(item.type, item.id, item.value);

    /// <summary>
    /// A type without a holder is skipped silently, though the save still runs. Pass save as false
    /// to group several changes and let the last one write.
    /// </summary>
    public void AddResource(TypeResources type, int id, long value, bool save = true)
    {
        GetResource(type)?.AddValue(id, value);
        SaveIf(save);
    }

    public void AddResource(params IEnumerable<Item> items)
    {
        // Saves once per item, as each call uses the default.
        foreach (var item in items)
            AddResource(item.type, item.id, item.value);
    }

    /// <summary>
    /// Does not check the balance, and a stack can fall below zero, so ask CheckResource first.
    /// </summary>
    public void SubResource(TypeResources type, int id, long value, bool save = true)
    {
        GetResource(type)?.SubValue(id, value);
        SaveIf(save);
    }

    public void SubResource(Item item, bool save = true) => SubResource(item.type, item.id, item.value, save);

    private static void SaveIf(bool save)
    {
        if (save)
            GameManager.Instance.SaveDataCreatePlayer();
    }

    private static void Announce(int id, long change)
    {
        // Only these three have an event; a change of Exp or KeyGacha is not announced.
        EventID? changed = (TypeResourcesValue)id switch
        {
            TypeResourcesValue.Gold => EventID.ChangeGold,
            TypeResourcesValue.Gem => EventID.ChangeGem,
            TypeResourcesValue.Stamina => EventID.ChangeStamina,
            _ => null,
        };
        if (changed is { } eventID)
            EventDispatcher.Instance.PostEvent(eventID);
    }

    private UserResourceCollectionItem<ItemStack> Stacks(TypeResources type) =>
        CreateOrGetResource<UserResourceCollectionItem<ItemStack>>(type);

    private void BindStacks(TypeResources type, List<ItemStack> items)
    {
        Stacks(type).SetValue(items);
        Stacks(type).eventChangeValue = static (_, _) => SaveIf(true);
    }
}
