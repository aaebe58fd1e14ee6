/*
 * Holds the item numbers and two of the tiers as constants, so that a rune can name the item whose
 * lower tier it takes over, as AuraSlow does with FrostCharm. Item and tier are separate numbers:
 * EquipActiveSkill has to compare both, GlowstoneAmulet and ExcellentTier, to tell one copy from
 * the others.
 */
namespace kwb.Equipment;

/// <summary>The ids of the gear.</summary>
public static class GearId
{
    /// <summary>The tiers that an item gains at these rarities.</summary>
    public const int ExcellentTier = 2,
        EpicTier = 3;

    public const int WatchmanCoat = 2100001;
    public const int EmberPendant = 2100002;
    public const int BuilderBelt = 2100003;
    public const int MarksmanGloves = 2100004;
    public const int PatrolBoots = 2100005;
    public const int GlowstoneAmulet = 2110000;
    public const int TrophyTorc = 2110001;
    public const int AcornLocket = 2110002;
    public const int FrostCharm = 2110003;
    public const int CaptainGauntlets = 2120000;
    public const int PowderMitts = 2120002;
    public const int BrawlerWraps = 2120003;
    public const int MenderRobe = 2130003;
    public const int WardenPlate = 2130004;
    public const int GlowstoneMail = 2130005;
    public const int ThunderGirdle = 2140002;
    public const int HunterSash = 2140004;
    public const int WindrunnerBoots = 2150000;
    public const int GlowstoneTreads = 2150004;
}
