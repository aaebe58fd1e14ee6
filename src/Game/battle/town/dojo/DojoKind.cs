/*
 * Describes each dojo kind as one record that joins its ids to its fighter, speed, clips, sounds
 * and optional summon. The rows of Dojos are made once, when the type is initialised, but they
 * hold factories, so each call of one yields a new component, node or clip. A row sets only what
 * differs from the defaults below. BuildingDojo looks a row up by its Skill to find the sound of a
 * crew's return.
 */
using static kwb.ACTIVE_BUILDING_TYPE;

namespace kwb;

/// <param name="Crew">Makes the component of one fighter.</param>
/// <param name="Speed">World units a second.</param>
/// <param name="Attack">Makes the attack's clip under a state name.</param>
public sealed record DojoKind(
    ACTIVE_BUILDING_TYPE Type,
    int Item,
    int Skill,
    Func<CrewController> Crew,
    float Speed,
    Func<string, Clip> Attack,
    Func<Node>? Summon = null
) : BuildingKind(Type, Item, Skill, Summon)
{
    /// <summary>
    /// Rows that name no death sound, such as the shinobi's, keep this one.
    /// </summary>
    public SoundName Death { get; init; } = SoundName.Troop_Die;
    /// <summary>
    /// Null means a silent return: BuildingDojo plays a sound only when there is one.
    /// </summary>
    public SoundName? Revival { get; init; }

    /// <summary>How one falls, from its height in world units; null for what leaves nothing.</summary>
    public Func<float, Clip>? Fall { get; init; } = Deaths.Topple;

    /// <summary>It has no blood to shed.</summary>
    public bool IsMachine { get; init; }
    /// <summary>
    /// Separate from IsMachine, as a machine may walk: the burial and explosive bots leave this
    /// false.
    /// </summary>
    public bool Flies { get; init; }

    /// <summary>
    /// BuildingDojo takes the first row whose Skill matches, so a second row with the same Skill
    /// would not be found by it. Speeds here run from 3.6 for the wrestler to 6 for the healing
    /// drone and the shinobi. The machete, crossbow and flamethrower rows pass no Summon, which
    /// leaves it null.
    /// </summary>
    public static readonly DojoKind[] Dojos =
    [
        new(
            MACHETTE_DOJO,
            BuildingItemId.MacheteDojo,
            BuildingSkillId.MacheteDojo,
            () => new MacheteCrew(),
            5,
            name => Motions.Lunge(name, 0.55f, 0.6f)
        )
        {
            // Both sounds are given here. A row that sets Death alone would still bring its crews
            // back in silence, since neither falls back on the other.
            Death = SoundName.Machete_Troops_Die,
            Revival = SoundName.Machete_Troops_Revive,
        },
        new(
            CROSSBOW_DOJO,
            BuildingItemId.CrossbowDojo,
            BuildingSkillId.CrossbowDojo,
            () => new CrossbowCrew(),
            4.2f,
            name => Motions.Recoil(name, 0.5f)
        )
        {
            Death = SoundName.Crossbow_Troops_Die,
            Revival = SoundName.Crossbow_Troops_Revive,
        },
        new(
            SOUNDWAVE_DOJO,
            BuildingItemId.HealingDroneDojo,
            BuildingSkillId.HealingDroneDojo,
            () => new ForcefieldCrew(),
            6,
            name => Motions.Cast(name),
            TownSkills.HealingField
        )
        {
            Death = SoundName.Healing_Drone_Troops_Die,
            Revival = SoundName.Healing_Drone_Troops_Revive,
            Fall = Deaths.Drop,
            IsMachine = true,
            Flies = true,
        },
        new(
            FLAMETHORWER_DOJO,
            BuildingItemId.FlameThrowerDojo,
            BuildingSkillId.FlameThrowerDojo,
            () => new FlameThrowerCrew(),
            4,
            name => Motions.Recoil(name)
        )
        {
            Death = SoundName.Flamethrower_Troops_Die,
            Revival = SoundName.Flamethrower_Troops_Revive,
        },
        new(
            WRESTLER_DOJO,
            BuildingItemId.WrestlerDojo,
            BuildingSkillId.WrestlerDojo,
            () => new JuggernautCrew(),
            3.6f,
            name => Motions.Slam(name, 1.3f, 1.4f),
            () => new Node("Slam").With(new WrestlerSkillAttackSummon { soundName = SoundName.Wrestler_Jump_Smash })
        )
        {
            // Fall and IsMachine are left out, so a wrestler topples and counts as a fighter with
            // blood.
            Death = SoundName.Wrestler_Troops_Die,
            Revival = SoundName.Wrestler_Troops_Revive,
        },
        new(
            SHINOBI_DOJO,
            BuildingItemId.ShinobiDojo,
            BuildingSkillId.ShinobiDojo,
            () => new ShinobiCrew(),
            6,
            name => Motions.Cast(name, 0.5f),
            () => new Node("Thunder").With(new ThunderAttackSummon { thundersPerAttack = 1 })
        ),
        new(
            BURIAL_DOJO,
            BuildingItemId.BurialDojo,
            BuildingSkillId.BurialDojo,
            () => new BurialBotCrew(),
            4.4f,
            name => Motions.Lunge(name, 0.6f, 0.4f),
            () => new Node("Spade").With(new BurialBotSkill())
        )
        {
            // Only the fall and the machine flag differ from the defaults, so this bot dies with
            // Troop_Die and returns without a sound.
            Fall = Deaths.Crumble,
            IsMachine = true,
        },
        new(
            EXPLOSIVE_DOJO,
            BuildingItemId.ExplosiveDojo,
            BuildingSkillId.ExplosiveDojo,
            () => new ExplosiveBotCrew(),
            4,
            name => Motions.Bounce(name),
            TownSkills.Bomb
        )
        {
            Fall = null,
            IsMachine = true,
        },
        new(
            ICESHATTER_DOJO,
            BuildingItemId.IceshatterDojo,
            BuildingSkillId.IceshatterDojo,
            () => new IceshatterCrew(),
            3.8f,
            name => Motions.Cast(name, 0.5f),
            TownSkills.IceShard
        )
        {
            Death = SoundName.Iceshater_Troops_Die,
            Revival = SoundName.Iceshater_Troops_Revive,
        },
    ];
}
