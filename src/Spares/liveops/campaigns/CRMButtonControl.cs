namespace kwb.UI.CRM;

/// <summary>A strip of campaigns that can be moved up and down, and sets the home button's time itself.</summary>
public sealed class CRMButtonControl : CRMButtonList
{
    /// <summary>Seconds for which the home button outlasts the first campaign to end.</summary>
    private const int Grace = 30;

    public override void Init()
    {
        if (CRMManager.Campaigns is [])
            Node.Hide();
        else
            base.Init();
    }

    public void GetBtnCoolDown() => Lobby.mainGameUI.CRMPopupBtn.Offer(FirstEnd + Grace);

    public void SetUpPosition(float pos_y) => parent.Position = parent.Position with { Y = pos_y };

    [Template("Popups/CRMButtonControl")]
    private static Node BuildControl() => Build<CRMButtonControl>();
}
