/*
 * Shows a campaign's packs as rows that share one chooser. SetData rebuilds the rows, and a row
 * hands itself to the chooser, which returns the two picks to it on confirmation.
 */
namespace kwb.UI.CRM;

/// <summary>The view in whose packs the player chooses two of the rewards.</summary>
public sealed class CRMTemplate7 : CRMPopupBase
{
    public Node rows = null!;
    public OptinalReward chooser = null!;

    public List<CRMTemplate7IAPPack> listIAPPack { get; private set; } = [];

    public override void SetData(CRMCampaignData data, Action? fallBack)
    {
        base.SetData(data, fallBack);
        // Left open, it would still write to the row it was opened for.
        chooser.Node.Hide();
        listIAPPack = rows.ShowEach(
            data.IapPacks ?? [],
            (CRMTemplate7IAPPack row, CRMCampaignIAPPack pack) => row.SetData(pack, this, data.EndsAt)
        );
    }

    public static Node Build()
    {
        var node = Frame<CRMTemplate7>(7, Tone.Epic, view => view.rows = Ui.Column(CRMTemplate7IAPPack.Build()));
        return node.With(OptinalReward.Build().As(out node.Require<CRMTemplate7>().chooser));
    }
}
