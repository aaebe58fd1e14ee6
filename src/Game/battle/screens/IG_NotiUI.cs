/*
 * Puts a notice's title and text into its labels. PlayStartAnim hides the countdown label, so
 * StartCountdown must come after it for the label to show.
 */
namespace kwb.UI;

// TODO(battle/screens): a stand-in.
public class IG_NotiUI : Component
{
    public Label txt_title = null!;
    public Label txt_content = null!;
    public Label txt_TIMEout = null!;

    public void SetTitle(string title) => txt_title.Text = title;

    public void SetContent(string content) => txt_content.Text = content;

    public void PlayStartAnim() => txt_TIMEout.Hide();

    public void PlayFinishAnim() => this.Hide();

    public void StartCountdown(float time) => txt_TIMEout.Show();
}
