/*
 * Takes a rating of one to five hearts. Show starts it at five and counts the showing, each heart
 * sets the score through Rate, and OnSubmit stores the answered mark, closes the popup and goes on
 * to the store's page for a high score. The score and the lit hearts change together in Rate. The
 * hearts' order in the list gives their value, so Build has to add them from one to five.
 */
namespace kwb.UI;

/// <summary>Asks for one to five hearts, and leads a happy player to the store's page.</summary>
public sealed class RatePopup : Panel
{
    /// <summary>The preference that counts the showings.</summary>
    public const string CountKey = "NumberPopupRateShow";

    /// <summary>
    /// The score must exceed the middling one, so 4 and 5 lead on from OnSubmit, while 3 and below
    /// just close the popup.
    /// </summary>
    private const int BestScore = 5,
        MiddlingScore = 3;

    /// <summary>A count at which nothing asks again.</summary>
    private const int Answered = 10;

    public string storeURL = "";

    /// <summary>The first child of each is its filled picture.</summary>
    public List<Button> hearts = [];
    public Button submitBtn = null!;

    /// <summary>
    /// Written by Rate alone, so that it agrees with the hearts that are lit.
    /// </summary>
    private int rateScore;

    public void SetCloseCallback(Action? callback) => closeCallback = callback;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        Rate(BestScore);
        DirectlyOpen();
        // The count is kept with the machine's preferences and not the player's.
        Prefs.Machine.SetInt(CountKey, Prefs.Machine.GetInt(CountKey) + 1);
    }

    public void OnSubmit()
    {
        // Overwrites the count of showings, so one number serves both as counter and as the mark
        // of an answer.
        Prefs.Machine.SetInt(CountKey, Answered);
        Hide();
        if (rateScore > MiddlingScore)
            DirectlyOpen();
    }

    public void DirectlyOpen()
    {
        // With no address in the settings nothing is opened.
        if (!string.IsNullOrEmpty(storeURL))
            Device.OpenLink(storeURL);
    }

    /// <summary>
    /// Hides the filled picture, and the empty heart beneath it stays visible and clickable.
    /// </summary>
    public void HideAllHeart() => hearts.ForEach(heart => heart.Node.Children[0].Hide());

    protected override void OnCreate()
    {
        base.OnCreate();
        storeURL = AppSettings.Load().ratingURL;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The index starts at 0 and the score at 1. The loop's variables are new for each heart,
        // so every listener keeps its own index.
        foreach (var (index, heart) in hearts.Index())
            heart.AddListener(() => Rate(index + 1));
        submitBtn.AddListener(OnSubmit);
    }

    private void Rate(int score)
    {
        rateScore = score;
        HideAllHeart();
        // All are put out first, so going from 5 to 3 darkens the last two: the slice holds
        // indexes 0, 1 and 2. A score beyond the number of hearts would throw.
        hearts[..score].ForEach(heart => heart.Node.Children[0].Show());
    }

    [Template("Popups/RatePopup")]
    private static Node Build() =>
        Ui.BannerPopup<RatePopup>(
                "RATE_TITLE",
                _ => Ui.Banner("Banner/Dusk", "Townsfolk/Mayor", "RATE_QUESTION"),
                popup =>
                {
                    var row = Ui.Row().Gap(16);
                    // Adds the hearts in rising order, which the index in OnFirstFrame and the
                    // slice in Rate depend on. The filled heart is the first child of the empty
                    // one, where both look for it.
                    for (var score = 1; score <= BestScore; score++)
                    {
                        row.With(
                            Ui.Icon("Account/HeartEmpty", 140)
                                .With(Ui.Icon("Icons/Heart", 140))
                                .Clickable(out var heart, $"heart{score}")
                        );
                        popup.hearts.Add(heart);
                    }
                    return Ui.Column(row, Ui.Button(out popup.submitBtn, "RATE_SUBMIT", Tone.Confirm));
                },
                Tone.Pink
            )
            .Hidden();
}
