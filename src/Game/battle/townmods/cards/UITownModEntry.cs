/*
 * Makes the card's face a button and passes its tap to the callback that Display stored. Each new
 * offer stores a callback and so arms the card again.
 */
namespace kwb.UI;

/// <summary>A card of the level-up choice. It answers one tap per offer.</summary>
public sealed class UITownModEntry : TownModCard
{
    public Button selectButton = null!;

    protected override float PopTime => 0.2f;

    public static Node Build() => Ui.Piece<UITownModEntry>(card => card.Face(200).Clickable(out card.selectButton));

    public void SetTownModData(TownModData dt, Action onSelectCallback) => Display(dt, onSelectCallback);

    public void SetSkill(SkillData skill, Action onSelectCallback) => Display(skill, onSelectCallback);

    protected override void OnCreate() => selectButton.AddListener(Select);

    private void Select()
    {
        // Cleared before the call, so that an offer set by the callback itself keeps its own
        // callback.
        var callback = OnSelectCallback;
        OnSelectCallback = null;
        callback?.Invoke();
    }
}
