/*
 * Ties each entry's button and selection to its position in the list, and raises the events
 * through virtual methods that a subclass can override. Methods that take an index throw when it
 * is out of range, except Select and SetProperties, which do nothing.
 */
namespace kwb.UI;

/// <summary>A list of entries that reports clicks and selections by index.</summary>
public class Menu : Component
{
    public List<MenuEntry> entries = [];

    public event EventHandler<InfoEventArgs<int>>? ClickEvent;
    public event EventHandler<InfoEventArgs<int>>? SelectEvent;

    public void Select(int index) => entries.ElementAtOrDefault(index)?.button.Select();

    /// <returns>Its index, or -1 when all are locked.</returns>
    public int SelectFirstAvailable()
    {
        var index = entries.FindIndex(entry => entry.button.Interactable);
        // When all are locked the index is -1, which Select ignores.
        Select(index);
        return index;
    }

    public virtual void Lock(int index) => entries[index].button.Interactable = false;

    public void UnLock(int index) => entries[index].button.Interactable = true;

    public void UnlockAll() => entries.ForEach(entry => entry.button.Interactable = true);

    public void SetEntryActive(int index, bool active) => entries[index].Node.SetActive(active);

    public MenuEntry GetEntry(int index) => entries[index];

    public Vector2 GetEntryPosition(int index) => entries[index].Position;

    public void SetProperties<T>(int index, T properties)
        where T : IUIProperties => entries.ElementAtOrDefault(index)?.Get<Widget<T>>()?.SetProperties(properties);

    protected virtual void OnEntryClicked(int index) => ClickEvent?.Invoke(this, new(index));

    protected virtual void OnEntrySelected(int index) => SelectEvent?.Invoke(this, new(index));

    protected override void OnFirstFrame()
    {
        // Each listener keeps the index its entry has now. Entries added after the first frame are
        // not wired, and reordering the list would make the reported indices point at other
        // entries.
        foreach (var (index, entry) in entries.Index())
        {
            entry.button.AddListener(() => OnEntryClicked(index));
            entry.onSelect.Add(() => OnEntrySelected(index), this);
        }
    }
}
