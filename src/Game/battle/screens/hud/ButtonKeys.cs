namespace kwb.UI;

public static class ButtonKeys
{
    /// <summary>The key does what a tap would, so it does nothing while the button is hidden or covered, or in a pause.</summary>
    public static void AnswerTo(this Button button, InputAction key) =>
        key.Pressed.Add(
            () =>
            {
                if (!PauseController.isPaused && button.IsReachable)
                    button.Activate();
            },
            button
        );
}
