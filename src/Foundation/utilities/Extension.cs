namespace kwb.Utilities;

/// <summary>Shorthand for showing and hiding, and for buttons that click.</summary>
public static class Extension
{
    public static void Show(this Component component) => component.Node.SetActive(true);

    public static void Hide(this Component component) => component.Node.SetActive(false);

    /// <summary>Each click plays the click sound and then runs <paramref name="callback"/>.</summary>
    public static void AddListener(
        this Button button,
        Action? callback,
        string buttonName = "",
        string screenName = ""
    ) => button.Clicked.Add(() => PlayClick(callback));

    public static void PlayClick(Action? callback, string buttonName = "", string screenName = "")
    {
        AudioManager.Instance.PlaySound(SoundName.Button_Click);
        callback?.Invoke();
    }

    // Nothing in the game calls what follows.

    public static T? Cast<T>(this Component component)
        where T : class => component as T;
}
