/*
 * Switches sound and music, and leads to the language list and out of the game. The two switches
 * are kept in PausePopup's properties; each change flips the property and then calls a Load
 * method, which redraws the button and sets the volume from it. OnEnable runs the same two
 * methods, so buttons and volumes match the stored choice whenever the popup is enabled. Show
 * fills in the id and version.
 */
namespace kwb.UI;

/// <summary>Sound, music and language, the way out of the game, and what a bug report should quote.</summary>
public sealed class SettingPopup : Panel, IBrowsingPopup
{
    public Button sound = null!,
        music = null!,
        language = null!,
        quit = null!;

    /// <summary>The line with the language, and its button.</summary>
    public Node languageLine = null!;
    public Label seqIdText = null!,
        versionTxt = null!;

    private static AudioManager Audio => AudioManager.Instance;

    public override void Show()
    {
        base.Show();
        Audio.PlaySound(SoundName.Popup_Show);
        LoadInfo();
        // The language line is there only while the lobby's CanLoadDayAgain holds, checked anew at
        // each opening.
        languageLine.SetActive(TitleScreenController.CanLoadDayAgain);
    }

    /// <summary>The tap's own click came too early to be heard as the sound comes back.</summary>
    public void OnChangeSound()
    {
        // The property must flip first, since LoadSoundData reads it for both the button and the
        // volume.
        PausePopup.IsOnSound = !PausePopup.IsOnSound;
        LoadSoundData();
        Extension.PlayClick(null);
    }

    public void OnChangeMusic()
    {
        PausePopup.IsOnMusic = !PausePopup.IsOnMusic;
        LoadMusicData();
    }

    /// <summary>
    /// Does more than draw: it also sets the volume of the effects, to 1 or 0, so calling it is
    /// enough to apply a changed setting.
    /// </summary>
    public void LoadSoundData()
    {
        ShowSwitch(sound, PausePopup.IsOnSound);
        Audio.SFXVolume = PausePopup.IsOnSound ? 1 : 0;
    }

    public void LoadMusicData()
    {
        ShowSwitch(music, PausePopup.IsOnMusic);
        // Music comes back at the volume that the audio manager gives for it, where effects come
        // back at 1.
        Audio.MusicVolume = PausePopup.IsOnMusic ? Audio.GetVolumeMusic : 0;
    }

    /// <summary>
    /// Closes the settings first, so the list of languages does not open on top of them.
    /// </summary>
    public void LoadLanguage()
    {
        Hide();
        Lobby.OpenLanguagePopup();
    }

    public void LoadInfo()
    {
        // Worded again at each opening, so both lines are in the language of the moment.
        seqIdText.Text = LOCHelper.Format("MENU_SETTING_ID", GameDataManager.LoginData.seq_id);
        versionTxt.Text = LOCHelper.Format("UI_VERSION", AppInfo.Version);
    }

    protected override void OnEnable()
    {
        // Neither call plays a click or changes the stored choice, so enabling the popup has no
        // effect beyond matching what is stored.
        LoadSoundData();
        LoadMusicData();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        sound.AddListener(OnChangeSound);
        music.AddListener(OnChangeMusic);
        language.AddListener(LoadLanguage);
        // The button's node must carry an ExitGame, which Build attaches; it decides whether to
        // ask the player before quitting.
        quit.AddListener(quit.Node.Require<ExitGame>().Exit);
        // The list of languages names each in its own letters.
        Font.Display.OpenAhead();
    }

    /// <summary>
    /// The state is told by colour and by word. The button needs a label among its children, and
    /// the text is set by key along with its font.
    /// </summary>
    private static void ShowSwitch(Button button, bool isOn)
    {
        button.SetTone(isOn ? Tone.Confirm : Tone.Muted);
        LOCHelper.SetLOCTextAndFontByKey(
            button.Node.GetInChildren<Label>()!,
            isOn ? "MENU_SETTING_ON" : "MENU_SETTING_OFF"
        );
    }

    /// <summary>
    /// The sound and music buttons get no text here, as ShowSwitch words them from the stored
    /// state.
    /// </summary>
    [Template("Popups/SettingPopup")]
    private static Node Build() =>
        Ui.Popup<SettingPopup>(
                "MENU_SETTINGS",
                popup =>
                    Ui.Column(
                        Setting("Icons/Sound", "MENU_SETTING_SOUND", Ui.Button(out popup.sound, out _)),
                        Setting("Icons/Music", "MENU_SETTING_MUSIC", Ui.Button(out popup.music, out _)),
                        popup.languageLine = Setting(
                            "Icons/Globe",
                            "UI_LANGUAGE",
                            Ui.Button(out popup.language, "MENU_SETTING_CHANGE")
                        ),
                        Ui.Button(out popup.quit, "MENU_SETTING_QUIT", Tone.Danger).Width(460).With(new ExitGame()),
                        Ui.Row(Ui.Small(out popup.seqIdText).Left(), Ui.Small(out popup.versionTxt).Right())
                    ),
                width: 860
            )
            .Hidden();

    /// <summary>
    /// Frames a line of icon, heading and control; the caller makes the control and keeps its
    /// reference.
    /// </summary>
    private static Node Setting(string icon, string key, Node control) =>
        Ui.Well(Ui.Row(Ui.IconFrame(icon, Tone.Neutral, 110), Ui.Heading(key).Left(), control.Compact())).Pad(20, 16);
}
