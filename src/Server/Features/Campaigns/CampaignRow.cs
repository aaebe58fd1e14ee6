namespace Duskmere.Server;

/// <summary>One campaign of the pool: an offer with its packs, or a reminder of another offer.</summary>
public sealed class CampaignRow
{
    /// <summary>In its packs the first reward is fixed, and the buyer chooses two of the others.</summary>
    public const int ChoiceTemplate = 7;

    /// <summary>A text key; with "_TEXT" it is that of the description.</summary>
    public string Name = "";
    public int Template;

    /// <summary>
    /// It is due on this one of the days that the player plays in its week, counted from 0. The offers have the first two,
    /// for those who play at weekends.
    /// </summary>
    public int Day;

    /// <summary>The defeats that the player must have had. It then follows the last of them, on any day.</summary>
    public int Losses;

    /// <summary>Its pictures are "CRMAsset/" + this + "Icon" and "Scene".</summary>
    public string Art = "";
    public CRMRemindPopupType Reminder = CRMRemindPopupType.NONE;
    public List<Pack> Packs = [];

    /// <param name="Cents">Picks the store's product; 0 is free.</param>
    public sealed record Pack(string Name, int Cents, List<BaseRewardData> Rewards);
}
