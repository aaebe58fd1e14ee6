/*
 * Checks how texts are looked up and how a chosen language gets its file, from the data folder or
 * by download. OpenPopup sets up the version data and opens the language popup, whose buttons the
 * tests then use. Http.Intercept stands in for the server, and Requests shows whether a download
 * took place.
 */
namespace Duskmere.Game.Tests;

public sealed class LanguageTests : DrivenGame
{
    /// <summary>
    /// An answer with a single key, which serves both as the download and as a sound kept file.
    /// </summary>
    private const string French =
        """{"error_code":0,"data":{"config":[{"Key_Dev":"UI_LANGUAGE","French":"Langue"}]}}""";

    [Fact]
    public void A_rewritten_text_wins_an_absent_one_is_empty_and_an_unknown_key_shows_itself()
    {
        // A_Revamp wins over A although A comes later in the list. The null entry is skipped, and
        // B, which has no English text, gives an empty string rather than its key.
        LOCHelper.BuildLanguageCache([
            new() { keyDev = "A_Revamp", english = "new" },
            new() { keyDev = "A", english = "old" },
            null,
            new() { keyDev = "B", french = "seul" },
        ]);
        // An empty list must not wipe the cache, or A would show its own key below.
        LOCHelper.BuildLanguageCache([]);
        Assert.Equal(["new", "", "C"], new[] { "A", "B", "C" }.Select(LOCHelper.GetLOCText));
    }

    [Fact]
    public void A_stored_id_that_is_no_language_never_reaches_a_file_name()
    {
        // The id becomes part of a file name, so a stored value that is no known language has to
        // fall back to en.
        Prefs.Machine.SetString("currentLanguageid", "../../secrets");
        Assert.Equal("en", LOCHelper.CurrentLanguageID);
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData(French, 0)]
    [InlineData("{ torn", 1)]
    public void Choosing_a_language_uses_a_sound_kept_file_or_else_downloads_it(string? kept, int downloads)
    {
        var popup = OpenPopup();
        Http.Intercept = _ => new HttpAnswer(200, French);
        // This matches the hash in the version data, so the state of the kept file alone decides:
        // a missing or torn one costs one request, a sound one none.
        Prefs.Machine.SetString("MD5_localization_fr", "hash");
        if (kept is not null)
            DataFolder.TryWriteText("localization_fr.json", kept);

        Tap("French");
        RunFrames(10);
        Assert.True(Shows("Langue"));
        Assert.Equal(("fr", downloads), (LOCHelper.CurrentLanguageID, Requests.Count));
        Assert.Equal(
            LanguageType.French,
            popup.buttonLanguageElements.Single(button => button.yellow.IsActive).languageType
        );
    }

    [Fact]
    public void A_file_that_comes_after_another_choice_is_left_alone()
    {
        var buttons = OpenPopup().buttonLanguageElements;
        Http.Intercept = _ => new HttpAnswer(200, French);
        Prefs.Machine.SetString("MD5_localization_en", "hash");
        DataFolder.TryWriteText(
            "localization_en.json",
            """{"error_code":0,"data":{"config":[{"Key_Dev":"UI_LANGUAGE","English":"Tongue"}]}}"""
        );
        // French has no kept file and must be downloaded, while English is on disk. The French
        // answer therefore arrives after English was chosen and must not replace its texts.
        buttons[(int)LanguageType.French].ChangeLanguage();
        buttons[(int)LanguageType.English].ChangeLanguage();
        RunUntil(() => Requests.Count > 0);
        RunFrames(2);
        Assert.True(Shows("Tongue"));
    }

    [Fact]
    public void A_language_that_is_not_served_is_neither_offered_nor_stored()
    {
        var buttons = OpenPopup().buttonLanguageElements;
        // The version data also lists ro, yet no button is offered for it. The Korean button
        // exists but is inactive, and calling it directly must change nothing.
        Assert.Equal(
            ["English", "French"],
            buttons.Where(button => button.Node.IsActive).Select(button => button.Node.Name)
        );
        buttons[(int)LanguageType.Korean].ChangeLanguage();
        Assert.Equal(("English", "en"), (LOCHelper.GetCurrentLanguage(), LOCHelper.CurrentLanguageID));
    }

    private PopupLanguageSelectController OpenPopup()
    {
        Prepare();
        GameDataManager.TestURL = "http://127.0.0.1:1";
        GameDataManager.gameVersionData = new()
        {
            client_id = "",
            configDatas =
            [
                .. new[] { "en", "fr", "ro" }.Select(id => new ConfigData
                {
                    name = "localization_" + id,
                    version = "1",
                    md5 = "hash",
                }),
            ],
        };
        Scene.Add(UIUtils.Build());
        var popup = UIUtils.SharedInstance.GetPopup<PopupLanguageSelectController>(show: true);
        RunFor(0.5f);
        return popup;
    }
}
