/*
 * Shows a grid of language buttons, copied from one hidden pattern. CreateBtn runs on the first
 * frame and makes a button for each known language, showing those that are offered and have an
 * entry from the server. BeginWithCurrent points the gamepad at the current language, both then
 * and at each opening.
 */
namespace kwb;

/// <summary>Offers the languages that the server has texts for.</summary>
public sealed class PopupLanguageSelectController : Panel, IBrowsingPopup
{
    /// <summary>The hidden button that the others are copied from.</summary>
    public ButtonLanguageElement buttonLanguageElement = null!;
    public Node holderBtn = null!;

    [Transient]
    public List<ButtonLanguageElement> buttonLanguageElements = [];

    public override void Show()
    {
        // Set before the panel opens, as the language may have changed since. Until the buttons
        // exist the search finds nothing and the default is null, which is why CreateBtn repeats
        // the call.
        BeginWithCurrent();
        base.Show();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        CreateBtn();
    }

    private void CreateBtn()
    {
        foreach (var language in Language.All)
        {
            var button = buttonLanguageElement.Copy(holderBtn);
            // Has to come before DataFile and InitData, which both look the language up by this
            // type.
            button.languageType = language.Type;
            // The pattern is hidden, so each copy's visibility is set outright. A language left
            // out still gets its button, hidden, and the choice is not made again later.
            button.Node.Named(language.Type.ToString()).SetActive(language.Offered && button.DataFile is not null);
            button.InitData();
            buttonLanguageElements.Add(button);
        }
        BeginWithCurrent();
    }

    /// <summary>
    /// Language.All is indexed by the enum's value, so its order must match LanguageType. No match
    /// gives null.
    /// </summary>
    private void BeginWithCurrent() =>
        gamepadDefaultSelectable = buttonLanguageElements
            .Find(button => Language.All[(int)button.languageType] == LOCHelper.Current)
            ?._btnLanguageBtn;

    [Template("Popups/PopupLanguageSelectController")]
    private static Node Build() =>
        Ui.Popup<PopupLanguageSelectController>(
            "UI_LANGUAGE",
            popup =>
                Ui.Grid(2, 400, 116, Ui.Piece(out popup.buttonLanguageElement, LanguageButton).Hidden())
                    .Set<GridLayout>(grid => grid.Ragged = true)
                    .As(out popup.holderBtn)
        );

    /// <summary>
    /// The two backgrounds lie on top of each other, and InitData shows one of them: gold for the
    /// current language, muted for the others.
    /// </summary>
    private static Node LanguageButton(ButtonLanguageElement button) =>
        Ui.Stack(
                400,
                116,
                Ui.Picture("Ui/Button/Gold").Fill().As(out button.yellow),
                Ui.Picture("Ui/Button/Muted").Fill().As(out button.gray),
                Ui.Number(out button._name).Fill(new Padding(24, 0, 24, 10))
            )
            .Clickable(out button._btnLanguageBtn);

    // Nothing in the game calls what follows.

    public Button closeBtn => closeButton!;
}
