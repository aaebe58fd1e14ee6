/*
 * Builds the pause menu and fills it from the state of the battle. Build creates this component
 * inside a hidden panel and hands the panel, the hero's figures and the resume button to the game
 * controller, which keeps them. OnCreate binds the other buttons, and Show refreshes the mods, the
 * quit button, the hero's figures and the sound switch. The switch and the settings popup both end
 * in CheckSound, which reads the audio manager's volumes, so icon and caption follow what is
 * really set.
 */
namespace kwb.UI;

/// <summary>The pause menu: the town mods in force, the hero's skills, the hero's figures, the sound switch and the ways on.</summary>
public sealed class PausePopup : UITweener
{
    /// <summary>Opens the damage report.</summary>
    public Button archivementBtn = null!;
    public Button homeBtn = null!,
        settingsBtn = null!,
        musicBtn = null!;
    /// <summary>
    /// Build takes it from the first child of the music button, so that child has to stay the
    /// picture.
    /// </summary>
    public Image musicIcon = null!;
    public Label musicCaption = null!;

    /// <summary>One icon for each mod in force; more are copied from the first.</summary>
    public List<PauseModItem> _modItemList = [];
    /// <summary>
    /// One detail view serves the mods, the skills and the powerups; whichever was tapped last
    /// fills it.
    /// </summary>
    public PauseModItemFull _modItemInfo = null!;
    public Label noModsHint = null!;
    public PowerupListUI skills = null!;

    /// <summary>
    /// Kept in the machine's preferences as 1 or 0, and on as long as nothing has been stored.
    /// </summary>
    public static bool IsOnSound
    {
        get => Prefs.Machine.GetInt("is_on_sound", 1) == 1;
        set => Prefs.Machine.SetInt("is_on_sound", value ? 1 : 0);
    }

    public static bool IsOnMusic
    {
        get => Prefs.Machine.GetInt("is_on_music", 1) == 1;
        set => Prefs.Machine.SetInt("is_on_music", value ? 1 : 0);
    }

    private static AudioManager Audio => AudioManager.Instance;
    /// <summary>
    /// One of the two volumes above zero is enough, so music alone or effects alone still counts as
    /// sound.
    /// </summary>
    private static bool IsAudible => Audio.MusicVolume > 0 || Audio.SFXVolume > 0;

    /// <summary>The menu's panel, hidden. The pause state binds its resume button.</summary>
    public static Node Build(GameController game)
    {
        // The component has to exist before the layout, whose calls write the buttons and labels
        // straight into its fields. It starts with one hidden mod icon, which also serves as the
        // pattern for copies.
        var popup = game.pausePopup = new PausePopup
        {
            _modItemList = [PauseModItem.Build().Hidden().Require<PauseModItem>()],
        };
        // The frame is a plain Panel, and this component sits on the column inside it. Showing or
        // hiding the whole menu therefore goes through the pauseMenu node and not through this
        // component.
        return Ui.Popup<Panel>(
                "INGAME_PAUSED",
                _ =>
                    Ui.Column(
                            Ui.Heading("INGAME_PAUSE_MODS"),
                            Ui.Well(
                                Ui.GridList(out var _, 5, 140, 140, 330, popup._modItemList[0].Node),
                                Ui.Body(out popup.noModsHint).Width(760).At(Spot.Centre)
                            ),
                            Ui.Heading("INGAME_PAUSE_SKILLS"),
                            PowerupListUI.Build(out popup.skills, size: 112).Hug(Axes.X),
                            InfoMC.Build().As(out game.infoMC),
                            Ui.Row(
                                Tool(
                                    Ui.IconButton(out popup.homeBtn, "Icons/Home", Tone.Danger, 128),
                                    Ui.Small("INGAME_QUIT_CONFIRM")
                                ),
                                Tool(
                                    Ui.IconButton(out popup.archivementBtn, "Battle/Report", size: 128),
                                    Ui.Small("INGAME_DAMAGE_BUTTON")
                                ),
                                Tool(
                                    Ui.IconButton(out popup.settingsBtn, "Icons/Gear", size: 128),
                                    Ui.Small("MENU_SETTINGS")
                                ),
                                Tool(
                                    Ui.IconButton(out popup.musicBtn, "Icons/Sound", size: 128),
                                    Ui.Small(out popup.musicCaption)
                                )
                            ),
                            Ui.Button(out game.pauseResumeButton, "INGAME_RESUME", "Icons/Play", Tone.Confirm)
                                .Means(Role.Onward)
                                .Width(520)
                        )
                        .With(popup),
                closable: false
            )
            .With(PauseModItemFull.Build().As(out popup._modItemInfo))
            .As(out game.pauseMenu)
            .Set<Panel>(_ => popup.musicBtn.Node.Children[0].As(out popup.musicIcon))
            .Hidden();

        // A second line would lift its icon above the others.
        static Node Tool(Node button, Node caption) =>
            Ui.Column(button, caption.Set<Label>(text => text.Style = text.Style with { Wrap = false })).Gap(4);
    }

    /// <summary>
    /// Expects the level, the hero and the game controller to be in place, since it reads the phase
    /// and the hero's figures from them.
    /// </summary>
    public override void Show()
    {
        // The list of icons only grows: with one icon and four mods, three copies are added, and a
        // later showing with two mods reuses the first two. With no mods the single icon stays
        // hidden.
        var picked = TownModManager.Instance.InForce;
        while (_modItemList.Count < picked.Count)
            _modItemList.Add(_modItemList[0].Copy(_modItemList[0].Node.Parent));
        // Icons left from a showing with more mods would otherwise stay visible, as the loop below
        // touches only as many as there are mods now.
        HideAllItems();
        foreach (var (icon, mod) in _modItemList.Zip(picked))
        {
            // The mod is captured anew in each round, so a tap opens the details of the icon's own
            // mod. The tapped node is passed along with it.
            icon.SetModData(mod, tapped => _modItemInfo.ShowTownModData(mod, tapped));
            icon.Show();
        }
        noModsHint.Node.SetActive(picked.Count == 0);
        LOCHelper.SetLOCTextAndFontByKey(
            noModsHint,
            GameDataManager.Instance.playMode == PlayMode.MeteorFall
                ? "INGAME_PAUSE_NO_MODS_METEOR"
                : "INGAME_PAUSE_NO_MODS"
        );
        // A chapter has nowhere to retreat to by day.
        homeBtn.Node.Parent!.SetActive(
            GameDataManager.Instance.playMode != PlayMode.Normal || LevelManager.Current.Phase == RunPhase.Night
        );
        GameController.instance.infoMC.ShowInfoMC(GameController.instance.hero);
        CheckSound();
    }

    /// <summary>
    /// Deliberately empty, like SetOff: a call to either leaves the menu as it stands.
    /// </summary>
    public override void Hide() { }

    public override void SetOff() { }

    public void HideAllItems() => _modItemList.ForEach(icon => icon.Hide());

    /// <summary>The icon is on while anything is heard, so the caption tells when the settings have silenced a half.</summary>
    public void CheckSound()
    {
        // The icon knows only on and off. With music at 0 and effects at 1 it shows "on", and the
        // caption adds that the music is off.
        musicIcon.Sprite = LoadResourcesController.Instance.LoadIconSound(IsAudible ? "on" : "off");
        // Both on and both off share the plain caption, because the icon already tells those two
        // apart.
        LOCHelper.SetLOCTextAndFontByKey(
            musicCaption,
            (Audio.MusicVolume > 0, Audio.SFXVolume > 0) switch
            {
                (false, true) => "INGAME_PAUSE_MUSIC_OFF",
                (true, false) => "INGAME_PAUSE_MUSIC_ONLY",
                _ => "INGAME_PAUSE_SOUND",
            }
        );
    }

    /// <summary>One switch for music and effects.</summary>
    public void BtnMusicClick()
    {
        // Read before the volumes change. If only the effects are heard, the first press silences
        // both, and the second brings back the music at its stored volume and the effects at full.
        var turnOn = !IsAudible;
        (Audio.MusicVolume, Audio.SFXVolume) = turnOn ? (Audio.GetVolumeMusic, 1) : (0, 0);
        // The preferences get the same value for both halves, so they record the switch and not
        // the separate volumes.
        IsOnSound = IsOnMusic = turnOn;
        // Has to follow the new volumes, from which it works out the icon and the caption.
        CheckSound();
        Extension.PlayClick(null);
    }

    // The places of the skills show by themselves whether they are locked.
    public void ShowLockSkill() { }

    protected override void OnCreate()
    {
        archivementBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<TotalDamagePopup>());
        // The button only asks; the popup it opens does the leaving once the player confirms.
        homeBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<ConfirmQuitGamePopup>());
        // The battle stands still behind them, and they lead back here.
        settingsBtn.AddListener(() =>
            UIUtils.SharedInstance.ShowPopup<SettingPopup>(settings => settings.SetCloseCallBack(CheckSound))
        );
        musicBtn.AddListener(BtnMusicClick);
        skills.showsRoom = true;
        // The skill is read at the tap and not when the button is bound, so a place that is filled
        // later shows its current skill. A tap counts on the place holding one.
        foreach (var place in skills.attacks.Concat(skills.passives))
            place.button.AddListener(() => _modItemInfo.ShowSkill(place.skill!, place.Node));
        // Powerups go through a call of their own, as they are held in another field than skills.
        foreach (var place in skills.powerups)
            place.button.AddListener(() => _modItemInfo.ShowPowerup(place.powerup!, place.Node));
    }

    // Nothing in the game calls what follows.

    public void LockSkill() { }
}
