namespace kwb.UI;

/// <summary>A menu of entries, each a toggle that shows one item. One is selected, and then confirmed.</summary>
public abstract class ToggleGroupMenu<T> : Component
    where T : class
{
    public Toggle[] toggles = [];
    public ToggleGroup toggleGroup = null!;

    /// <summary>Keeps the last changed toggle under <see cref="preferenceKey"/>, and starts with it.</summary>
    public bool saveLastSelectionToPrefs;
    public string preferenceKey = "";

    /// <summary>With a gamepad, switching the current toggle on confirms it.</summary>
    public bool confirmsByGamepad;

    public readonly Signal<object, T> ConfirmEvent = new();

    [Transient]
    public Action<T>? SelectedCallback,
        ConfirmCallback;

    [Transient]
    public Action? CloseCallback;

    public int selectedItem { get; private set; } = -1;
    public int _currIndex { get; set; }
    public T? toggledData => entries.Find(entry => entry.Node.Require<Toggle>().IsOn)?.data;

    protected List<DataUIBinding<T>> entries =>
        field ??= [.. toggles.Select(toggle => toggle.Node.Require<DataUIBinding<T>>())];
    protected T? Selected => entries.ElementAtOrDefault(selectedItem)?.data;

    public void SetData(int index, T? item) => entries[index].data = item;

    public void SetActive(int index, bool active) => entries[index].Node.SetActive(active);

    public virtual void OnConfirmClicked()
    {
        if (toggledData is { } item)
            ConfirmEvent.Invoke(this, item);
    }

    protected void Select(int index)
    {
        SwitchOn(selectedItem = index);
        if (Selected is { } item)
            SelectedCallback?.Invoke(item);
    }

    // Not on the first frame: whoever opens the menu selects an entry at once.
    protected override void OnCreate()
    {
        var stored = saveLastSelectionToPrefs ? Prefs.Player.GetInt(preferenceKey) : 0;
        SwitchOn(stored >= 0 && stored < toggles.Length ? stored : 0);
        foreach (var (index, toggle) in toggles.Index())
            toggle.Changed.Add(() => OnToggleChanged(index));
    }

    private void SwitchOn(int index)
    {
        for (var i = 0; i < toggles.Length; i++)
            toggles[i].SetSilently(i == index);
        _currIndex = index;
    }

    private void OnToggleChanged(int index)
    {
        if (saveLastSelectionToPrefs)
            Prefs.Player.SetInt(preferenceKey, index);
        if (confirmsByGamepad && Input.GamepadConnected && toggles[index].IsOn && index == _currIndex)
            OnConfirmClicked();
        _currIndex = index;
    }

    // Nothing in the game calls what follows.

    public void RefreshToggleData() => entries.ForEach(entry => entry.Refresh());

    /// <summary>Does nothing: each entry draws its own description.</summary>
    public void RefreshDescription() { }
}
