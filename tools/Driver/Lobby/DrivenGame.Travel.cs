namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>Picks the chapter before the one being played, which brings up the prompt to travel there.</summary>
    public void ChoosePreviousChapter()
    {
        foreach (var control in new[] { "stageBtn", "previousBtn", "choiceBtn" })
        {
            Tap(control);
            RunFor(0.5f);
        }
    }
}
