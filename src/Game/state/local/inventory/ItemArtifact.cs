using Newtonsoft.Json;

namespace kwb;

/// <summary>An item with a level, counted in fragments.</summary>
public abstract class ItemArtifact : ItemInventory
{
    public int idOnInventory;
    public int fragment;
    public int level = 1;

    public override long Value => fragment;

    /// <summary>Ask before adding or taking.</summary>
    [JsonIgnore]
    public abstract bool IsCanStack { get; }
}

/// <summary>An artifact whose copies share one entry. Its count may fall below zero.</summary>
public class ItemStack : ItemArtifact
{
    public override bool IsCanStack => true;

    public override void Add(long number) => fragment = int.CreateSaturating(fragment + number);

    public override void Sub(long number) => Add(-number);
}
