namespace kwb;

/// <summary>Keeps the label of its node at a key's text, in whichever language is current.</summary>
public sealed class LanguageHelperController : Component
{
    public string key = "";

    /// <summary>Follows the text, after a blank.</summary>
    public string paramCombiner = "";

    public void InitData() =>
        LOCHelper.SetTextAndLOCFont(Node.Require<Label>(), $"{LOCHelper.GetLOCText(key)} {paramCombiner}");

    protected override void OnCreate() => this.AddObserver(OnLanguageChanged, LOCHelper.LanguageChanged);

    protected override void OnEnable() => InitData();

    protected override void OnDestroy() => this.RemoveObserver(OnLanguageChanged, LOCHelper.LanguageChanged);

    private void OnLanguageChanged(object? sender, object? args) => InitData();
}
