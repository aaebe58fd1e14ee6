namespace kwb;

// Granting a pack outside its own screen, where only its product id is known.
public sealed partial class IAPManager
{
    /// <summary>The preferences that name the campaign pack whose purchase is under way.</summary>
    public const string LastCampaignKey = "last_crm_campaignID",
        LastCampaignPackKey = "last_crm_packID";

    /// <summary>A chapter chest's pack id lies so far above its stage id.</summary>
    internal const int ChapterChestOffset = 299000801;
}
