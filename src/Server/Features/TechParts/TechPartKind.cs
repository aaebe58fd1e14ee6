namespace Duskmere.Server;

/// <summary>A row of content/server/tech_parts.json.</summary>
/// <param name="Type">Attack or defense, as in <see cref="TechPartRules"/>.</param>
/// <param name="Skills">A skill and its evolution.</param>
/// <param name="Bonuses">Its attack or health at each rarity from Normal to Excellent.</param>
public sealed record TechPartKind(int Id, string Name, int Type, List<int> Skills, List<int> Bonuses)
{
    public static List<TechPartKind> All(GameTables tables) => tables.Get<List<TechPartKind>>("tech_parts");

    public static TechPartKind? Find(GameTables tables, int id) => All(tables).Find(kind => kind.Id == id);

    public Gadget At(Rarity rarity, string ownedId = "")
    {
        int bonus = Bonuses[Math.Clamp((int)rarity, 1, Bonuses.Count) - 1];
        bool isAttack = Type == TechPartRules.Attack;
        return new()
        {
            _id = ownedId,
            content = nameof(ResourceType.Gadget),
            itemID = Id,
            itemName = Name,
            itemType = Type,
            itemRelateSkill = Skills,
            current_rarity = rarity,
            bonusAtk = isAttack ? bonus : 0,
            bonusHP = isAttack ? 0 : bonus,
            // The effect is the key of a text, so that it can be read in every language.
            techPartDescriptions = [$"{(isAttack ? "ATK" : "HP")} +{bonus}", $"{Id}_item_effect"],
            techPartBonus = [],
        };
    }

    [TableRule("tech_parts", "a type, a skill and four bonuses for each kind")]
    private static bool AreSound(GameTables tables) =>
        All(tables) is [_, ..] kinds
        && tables.Each(
            kinds,
            kind => kind is { Type: TechPartRules.Attack or TechPartRules.Defense, Skills: [_, ..], Bonuses.Count: 4 }
        );
}
