namespace kwb.UI;

/// <summary>For trying the discount shop out: shows a button that its layout has given an action.</summary>
public sealed class DailyDiscountTest : Component
{
    public Button btnOpen = null!;

    protected override void OnFirstFrame() => btnOpen.Show();
}
