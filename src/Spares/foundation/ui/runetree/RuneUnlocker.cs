/*
 * Turns presses on a rune's button into a choice and, when held, into a bought level. OnFrame
 * reads the input and calls StartPress, which sets the toggle and may start Hold; Hold fills the
 * bar and ends in LevelUp. LevelUp pays and raises the level through its setter, which redraws the
 * icon and invokes onLevel, so that the row and then the tree can open further rows. Releasing the
 * input or losing the focus stops the hold.
 */
namespace kwb.UI;

/// <summary>A rune's button in the tree: a press chooses the rune, and holding it buys a level.</summary>
public sealed class RuneUnlocker : TieredUnlockable, IFocusListener, IHoverListener
{
    public RuneIcon rune = null!;
    public Toggle toggle = null!;
    public Button button = null!;
    public Image levelupSlider = null!;
    public Particles? levelupParticles;
    public int maxLevel = 5;

    /// <summary>Seconds.</summary>
    public float holdToUnlockTime = 0.8f;
    public Signal onLevel = new();

    private Routine? _pressAndHoldRoutine;
    private bool _isSelected;
    private bool _isPointerOn;

    [Transient]
    public override int level
    {
        get => rune.data!.level;
        set
        {
            // The level is stored first because the toggle check and the icon read it. Listeners
            // come last, so they find everything up to date.
            rune.data!.level = value;
            CheckToggleRequirement();
            rune.Refresh();
            onLevel.Invoke();
        }
    }

    [Transient]
    public bool locked
    {
        get => !button.Interactable;
        // The button's own state is the only record of the lock, and StartPress reads it back.
        set => button.Interactable = !value;
    }

    [Transient]
    public bool toggleOn
    {
        get => toggle.IsOn;
        set => toggle.IsOn = value;
    }

    public int costPerLevel => rune.data!.costPerLevel;

    public static RuneUnlocker Build(RuneData data, ToggleGroup row, RuneDescription card)
    {
        var (unlocker, icon, chosen) = (new RuneUnlocker(), new RuneIcon(), Ui.Highlight().Hidden());
        var face = Ui.IconFrame(out icon.iconImage, size: 150)
            .With(chosen, Ui.Chip(out icon.levelText, Tone.Accent).On(Spot.TopRight));
        (unlocker.rune, icon.data) = (icon, data);
        // The toggle only keeps the choice, so it has a node of no size where it catches no pointer.
        var keeper = Ui.Blank("Chosen")
            .Size(0, 0)
            .At(Spot.Centre)
            .With(
                new Toggle
                {
                    Group = row,
                    TakesFocus = false,
                    OnLook = chosen,
                    Reacts = false,
                },
                out unlocker.toggle
            );
        Ui.Column(face, Ui.Bar(out unlocker.levelupSlider, height: 24).Width(150), keeper)
            .Gap(8)
            .Hug()
            .Clickable(out unlocker.button)
            .With(icon)
            .With(unlocker)
            .With(new RuneDescriptionSetOnSelect { runeIcon = icon, runeDescription = card });
        unlocker.levelupSlider.Fill = 0;
        return unlocker;
    }

    /// <summary>
    /// Checks neither the price nor maxLevel; StartPress does so before it starts the hold that
    /// ends here.
    /// </summary>
    public void LevelUp()
    {
        PointsTracker.pts -= costPerLevel;
        // The setter makes the toggle interactable at level 1 before the next line turns it on.
        level++;
        (toggleOn, levelupSlider.Fill) = (true, 0);
        levelupParticles?.Play();
    }

    void IFocusListener.OnFocus() => _isSelected = true;

    void IFocusListener.OnBlur()
    {
        _isSelected = false;
        ReleasePress();
    }

    void IHoverListener.OnPointerEnter(PointerEvent e) => _isPointerOn = true;

    void IHoverListener.OnPointerExit(PointerEvent e) => _isPointerOn = false;

    protected override void OnFirstFrame() => CheckToggleRequirement();

    protected override void OnFrame()
    {
        var clicked = Input.Click.WasPressed && _isPointerOn;
        // StartPress ignores a button without the focus, so a click must select it first. Submit
        // selects nothing and so acts only on the button that already has the focus.
        if (clicked)
            button.Select();
        if (clicked || Input.Submit.WasPressed)
            StartPress();
        if (Input.Click.WasReleased || Input.Submit.WasReleased)
            ReleasePress();
    }

    /// <summary>
    /// A rune without a level cannot be chosen.
    /// </summary>
    private void CheckToggleRequirement() => toggle.Interactable = level != 0;

    private void StartPress()
    {
        // Ends a hold still running from the other input, so that two never fill the bar at once.
        ReleasePress();
        if (locked || !_isSelected)
            return;
        // Only ever turns the choice on: pressing a chosen rune again does not clear it, and at
        // level 0 the toggle stays as it was.
        toggleOn |= toggle.Interactable;
        // The last point cannot be spent.
        if (level < maxLevel && costPerLevel < PointsTracker.pts)
            _pressAndHoldRoutine = Run(Hold());
    }

    private void ReleasePress()
    {
        _pressAndHoldRoutine?.Stop();
        levelupSlider.Fill = 0;
    }

    private IEnumerator<Wait> Hold()
    {
        // At 0.4 of 0.8 seconds the bar is half full. The routine ends after one level, so the
        // next one needs a new press.
        for (var timer = 0f; timer < holdToUnlockTime; timer += Clock.Delta)
        {
            levelupSlider.Fill = timer / holdToUnlockTime;
            yield return Wait.Frame;
        }
        LevelUp();
    }
}
