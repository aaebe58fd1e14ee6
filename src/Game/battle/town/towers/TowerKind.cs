/*
 * Describes the player's tower kinds as rows of one table, tying a type to its item, skill, banner
 * colour, summon builder, visual and clips. Summon and Head are delegates, so filling the table
 * builds no nodes and no visuals. TownSkills supplies the summon builders, and its All method
 * turns the skill and builder of the kinds in BuildingKind.All into templates.
 */
using static kwb.ACTIVE_BUILDING_TYPE;

namespace kwb;

/// <param name="Banner">The colour of the cloth below its deck.</param>
public sealed record TowerKind(ACTIVE_BUILDING_TYPE Type, int Item, int Skill, int Banner, Func<Node> Summon)
    : BuildingKind(Type, Item, Skill, Summon)
{
    /// <summary>Of a kind that adds something to its hits, its kills or its fall.</summary>
    public Func<PrivateTower> Head { get; init; } = () => new PrivateTower();
    /// <summary>
    /// Kept by rows that do not set it; the death ray and the plasma tower float instead.
    /// </summary>
    public Clip Idle { get; init; } = TowerBuilder.Rest;
    /// <summary>
    /// The arrow, rocket and nuclear towers replace this with a kick.
    /// </summary>
    public Clip Attack { get; init; } = TowerBuilder.Throb;

    /// <summary>
    /// A row names only what departs from the defaults: the acid tower sets Head alone and so keeps
    /// Rest and Throb. The skill and the builder in a row must belong together, as the builder is
    /// registered under that skill's path.
    /// </summary>
    public static readonly TowerKind[] Towers =
    [
        new(ARROW_TOWER, BuildingItemId.ArrowTower, BuildingSkillId.ArrowTower, 0x3f9f5b, TownSkills.Archers)
        {
            // A factory and not an instance, so each call gives a visual of its own.
            Head = () => new ArrowTower(),
            Attack = TowerBuilder.Kick,
        },
        new(ROCKET_TOWER, BuildingItemId.RocketTower, BuildingSkillId.RocketTower, 0xff9d2e, TownSkills.Rockets)
        {
            Head = () => new RocketTower(),
            Attack = TowerBuilder.Kick,
        },
        new(ACID_TOWER, BuildingItemId.AcidTower, BuildingSkillId.AcidTower, 0x9be05a, TownSkills.AcidPool)
        {
            Head = () => new AcidTower(),
        },
        new(
            LIGHTNING_TOWER,
            BuildingItemId.LightningTower,
            BuildingSkillId.LightningTower,
            0xffe066,
            TownSkills.Lightning
        )
        {
            Head = () => new LightningTower(),
        },
        new(NUCLEAR_TOWER, BuildingItemId.NuclearTower, BuildingSkillId.NuclearTower, 0x74879b, TownSkills.Mortar)
        {
            Head = () => new NuclearTower(),
            Attack = TowerBuilder.Kick,
        },
        new(SPIKE_TOWER, BuildingItemId.SpikeTower, BuildingSkillId.SpikeTower, 0xd8503f, TownSkills.Spikes)
        {
            Head = () => new SpikeTower(),
        },
        new(
            NANOSHIELD_TOWER,
            BuildingItemId.NanoShieldTower,
            BuildingSkillId.NanoShieldTower,
            0x4fe0d2,
            TownSkills.Shield
        )
        {
            Head = () => new NanoShieldTower(),
        },
        new(DEATHRAY_TOWER, BuildingItemId.DeathRayTower, BuildingSkillId.DeathRayTower, 0xff8f7a, TownSkills.DeathRay)
        {
            Head = () => new FlyingFortressTower(),
            Idle = TowerBuilder.Floating,
        },
        new(PLASMA_TOWER, BuildingItemId.PlasmaTower, BuildingSkillId.PlasmaTower, 0x5ab8ff, TownSkills.Plasma)
        {
            Head = () => new PlasmaTower(),
            Idle = TowerBuilder.Floating,
        },
    ];
}
