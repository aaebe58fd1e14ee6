/*
 * Plays a crate opening reward by reward. SetData stores the list and starts the first reward;
 * OnLoadData lays a reward out unseen and sets an alarm that opens the chest and calls
 * OnShowReward, which lets taps through again. A tap leads to OnShowNextItem, which starts the
 * next reward or closes through OnSkip. Super rewards pass through AnnounceSuper before
 * OnLoadData. _count is the index of the next reward, and numberVfx must keep its value until the
 * effects lit under it are put out.
 */
namespace kwb.UI;

/// <summary>Opens a crate: the chest rattles, and each tap reveals the next reward in the light of its rarity.</summary>
public sealed class ShopOpenPackPanel : Panel
{
    /// <summary>The chest's states, which also name its pictures.</summary>
    public const string SHOP_NORMAL_CHEST_ANIM = "NormalChest",
        SHOP_EXCELLENT_CHEST_ANIM = "ExcellentChest",
        SHOP_BUILDING_NORMAL_CHEST_ANIM = "BuildingChestNormal",
        SHOP_BUILDING_EXCELLENT_CHEST_ANIM = "BuildingChestExcellent";

    /// <summary>
    /// RevealSeconds is both the length of the rattle clips and the delay before the chest opens,
    /// so the two end together. FirstSuperSeconds likewise sets the length of the emblem's swell.
    /// </summary>
    private const float RevealSeconds = 0.55f,
        FirstSuperLead = 0.05f,
        FirstSuperSeconds = 2.5f,
        LaterSuperSeconds = 3;

    /// <summary>The effect that also announces a super reward.</summary>
    private const int SuperEffect = 5;

    /// <summary>From this many rewards on, the list that follows reports the exit instead.</summary>
    private const int ManyRewards = 10;

    public Button tapToContinueBtn = null!,
        skipBtn = null!;
    public BasicItem item = null!;
    public Label rarityTxt = null!,
        nameTxt = null!;
    public Animator _animator = null!;
    public Image chest = null!;

    /// <summary>Each has a child for every effect index.</summary>
    public Node bgVfxUnBox = null!,
        VfxUnBox = null!;

    /// <summary>The emblem that swells before a super reward.</summary>
    public Animator animFx = null!;
    public Sprite equipmentSprite = null!,
        buildingSprite = null!;

    private List<BaseRewardData> _datas = [];
    private int _count,
        numberVfx;
    private Rarity _chestRarity;
    /// <summary>
    /// The pending opening of the chest, kept so that Hide can cancel it.
    /// </summary>
    private Alarm? reveal;

    /// <summary>
    /// Every rarity but Normal gets the excellent chest.
    /// </summary>
    public static string ChestOf(bool isBuilding, Rarity crate) =>
        (isBuilding, crate == Rarity.Normal) switch
        {
            (true, true) => SHOP_BUILDING_NORMAL_CHEST_ANIM,
            (true, false) => SHOP_BUILDING_EXCELLENT_CHEST_ANIM,
            (false, true) => SHOP_NORMAL_CHEST_ANIM,
            (false, false) => SHOP_EXCELLENT_CHEST_ANIM,
        };

    public void SetData(List<BaseRewardData> datas, Rarity chestRarity)
    {
        // An empty list leaves the panel as it was and does not open it; past this point there is
        // a first reward.
        if (datas is not [var first, ..])
            return;
        (_datas, _count, _chestRarity) = (datas, 0, chestRarity);
        skipBtn.Node.SetActive(datas.Count > 1);
        datas.ForEach(TrackEarned);
        animFx.Hide();
        // Chosen from the first reward alone, so the emblem keeps this picture for the whole list.
        animFx.Node.Require<Image>().Sprite = IsBuilding(first) ? buildingSprite : equipmentSprite;

        if (first.isSupper)
        {
            // A super first reward has to show the panel here, because OnLoadData, which shows it
            // otherwise, runs only after the announcement.
            Conceal();
            Show();
            this.StartDelayMethodRealTime(FirstSuperLead, () => AnnounceSuper(first, FirstSuperSeconds));
        }
        else
            OnLoadData(first, runAnim: true);
        TutorialManager.Instance.HideTutorial();
    }

    public void OnShowNextItem()
    {
        // With three rewards _count reads 1, 2 and 3 as each is laid out, so the tap after the
        // third finds it equal to the list's size and closes the panel.
        if (_count >= _datas.Count)
            OnSkip();
        else if (_datas[_count].isSupper)
            AnnounceSuper(_datas[_count], LaterSuperSeconds);
        else
            OnLoadData(_datas[_count], runAnim: true);
    }

    public void OnSkip()
    {
        // This is also the normal end of the list. Several rewards go on to the panel that lists
        // them together; a single one needs no list.
        Hide();
        if (_datas.Count > 1)
            Lobby.shopPackReceivedPanel.SetData(_datas);
    }

    /// <summary>
    /// Lays out a reward and schedules its reveal. runAnim is false after AnnounceSuper, which has
    /// already started the chest's rattle and wants the emblem left on screen until the alarm hides
    /// it.
    /// </summary>
    public void OnLoadData(BaseRewardData data, bool runAnim)
    {
        // Must run before numberVfx changes, as it puts out the effects at the old index; the
        // other way round the previous reward's glow would stay lit.
        Conceal();
        // A super reward moves one effect up: a rarity of value 3 gives index 2, or 3 when super.
        // The clamp turns the -1 of a plain reward with rarity value 0 into 0 and keeps high
        // values within the children.
        numberVfx = Math.Clamp((data.isSupper ? 1 : 0) + (int)data.currentRarity - 1, 0, VfxUnBox.Children.Count - 1);
        LOCHelper.SetTextAndLOCFont(nameTxt, BasicItem.NameOf(data));
        LOCHelper.SetTextAndLOCFont(rarityTxt, EquipmentRarityHelper.NameOf(data.currentRarity));
        OnSetItemData(data);
        Show();
        if (runAnim)
        {
            SetAnimation(data);
            animFx.Hide();
        }
        AudioManager.Instance.PlaySound(SoundName.Open_Chest);
        // Counts in real time, as the chest's animator does, so the reveal keeps step with the
        // rattle even if game time is slowed or stopped.
        reveal = Alarm.After(
            RevealSeconds,
            () =>
            {
                // Each chest state has a second picture for the opened chest, named with a suffix:
                // "NormalChest" becomes "NormalChestOpen".
                chest.Sprite = LoadResourcesController.Instance.LoadChest(ChestFor(data) + "Open");
                SetEffects(true);
                animFx.Hide();
                OnShowReward(data.currentRarity);
            },
            realTime: true,
            owner: this
        );
    }

    public void SetAnimation(BaseRewardData data)
    {
        var state = ChestFor(data);
        chest.Sprite = LoadResourcesController.Instance.LoadChest(state);
        _animator.Restart(state);
    }

    /// <summary>
    /// Moves _count on as well as filling the tile, so it has to run exactly once per reward; a
    /// second call would make the next tap pass one over.
    /// </summary>
    public void OnSetItemData(BaseRewardData data)
    {
        item.SetData(data);
        _count++;
    }

    public void OnShowReward(Rarity chestRarity)
    {
        // Rarities not listed add no sound of their own; the general chest sound has already been
        // played by OnLoadData.
        SoundName? sound = chestRarity switch
        {
            Rarity.Excellent => SoundName.Open_Chest_Quality_Purple,
            Rarity.Better => SoundName.Open_Chest_Quality_Blue,
            Rarity.Good => SoundName.Open_Chest_Quality_Green,
            _ => null,
        };
        if (sound is not null)
            AudioManager.Instance.PlaySound(sound.Value);

        nameTxt.Show();
        rarityTxt.Show();
        item.ShowWithTweenScale();
        // Conceal switched taps off. They return only now, so that a tap cannot move on from a
        // reward still in the chest.
        tapToContinueBtn.Interactable = true;
        tapToContinueBtn.Show();
        skipBtn.Show();
    }

    public override void Hide()
    {
        // Without this the alarm could light the effects and play the reveal sound after the panel
        // has closed.
        reveal?.Cancel();
        SetEffects(false);
        // SetEffects reaches only the child at numberVfx, while AnnounceSuper lights this one
        // separately, so it needs its own hiding.
        VfxUnBox.Children[SuperEffect].Hide();
        base.Hide();

        if (_datas.Count < ManyRewards)
            Lobby.mainGameUI.SetValueCRM(CRMLocationCheckEnum.EXIT_OPEN_CRATE, false);
        Lobby.uiTutorial.NextStep();
        // With two or more rewards the list that follows shows the dynamic tutorial when it is
        // closed.
        if (_datas.Count < 2)
            TutorialManager.Instance.ShowDynamicTutorial();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        tapToContinueBtn.AddListener(OnShowNextItem);
        skipBtn.AddListener(OnSkip);
    }

    private static bool IsBuilding(BaseRewardData reward) =>
        reward.itemType is EquipmentType.Addon_tower or EquipmentType.Addon_dojo;

    private string ChestFor(BaseRewardData reward) => ChestOf(IsBuilding(reward), _chestRarity);

    /// <summary>
    /// Runs for the whole list as soon as it arrives, so rewards the player skips past are reported
    /// too.
    /// </summary>
    private static void TrackEarned(BaseRewardData reward)
    {
        var tracking = EventTracking.instance;
        tracking.Track_Earn_Resource(reward.itemId, reward.type, reward.value, "open_crate", "");
        if (IsBuilding(reward))
            tracking.Track_Client_Earn_Tower(
                reward.itemType == EquipmentType.Addon_tower ? "tower" : "barrack",
                $"{reward.itemId}_{reward.currentRarity}",
                "Gacha"
            );
        else
            tracking.Track_Client_Earn_Equipment(reward.itemType.ToString(), reward.itemId, "Gacha");
    }

    /// <summary>Clears the stage, and takes no tap until the next reward is out.</summary>
    private void Conceal()
    {
        SetEffects(false);
        nameTxt.Hide();
        rarityTxt.Hide();
        item.Hide();
        tapToContinueBtn.Interactable = false;
    }

    private void SetEffects(bool isOn)
    {
        bgVfxUnBox.Children[numberVfx].SetActive(isOn);
        VfxUnBox.Children[numberVfx].SetActive(isOn);
    }

    /// <summary>
    /// Announces a super reward with the emblem, its own effect and the rattling chest, then hands
    /// over to OnLoadData after the given seconds. It leaves _count alone, since OnLoadData
    /// advances it.
    /// </summary>
    private void AnnounceSuper(BaseRewardData reward, float seconds)
    {
        Conceal();
        animFx.Show();
        animFx.Restart("Play");
        VfxUnBox.Children[SuperEffect].Show();
        SetAnimation(reward);
        this.StartDelayMethodRealTime(
            seconds,
            () =>
            {
                VfxUnBox.Children[SuperEffect].Hide();
                OnLoadData(reward, runAnim: false);
            }
        );
    }

    [Template("Popups/ShopOpenPackPanel")]
    private static Node Build() =>
        Ui.Panel<ShopOpenPackPanel>(panel =>
        {
            (panel.equipmentSprite, panel.buildingSprite) = (Art.Get("Icons/Sword"), Art.Get("Icons/Home"));
            // Each tone becomes one child in both effect layers. Six tones give indexes 0 to 5,
            // which makes SuperEffect the last, gold one; a shorter list would leave that index
            // without a child.
            Tone[] tones = [Tone.Muted, Tone.Confirm, Tone.Primary, Tone.Epic, Tone.Pink, Tone.Gold];
            string[] chests =
            [
                SHOP_NORMAL_CHEST_ANIM,
                SHOP_EXCELLENT_CHEST_ANIM,
                SHOP_BUILDING_NORMAL_CHEST_ANIM,
                SHOP_BUILDING_EXCELLENT_CHEST_ANIM,
            ];
            // Each clip bears the name of its chest state, because SetAnimation restarts the
            // animator by that name.
            var rattles = chests.Select(state =>
                new Clip(state, RevealSeconds)
                    .Key("", Channel.Rotation, 0, -8, 8, -10, 10, -6, 0)
                    .Scale("", 1, 0.92f, 0.85f, 1.2f, 1)
            );
            var swell = new Clip("Play", FirstSuperSeconds).Scale("", 0, 1, 0.9f, 1.1f, 1, 1.5f);
            return Ui.Layer(
                TabScreen.Ground(),
                Ui.Stack(
                        0,
                        0,
                        panel.bgVfxUnBox = Ui.Layer([.. tones.Select(tone => Ui.Glow(1000, tone).Hidden())]),
                        panel.VfxUnBox = Ui.Layer([.. tones.Select(tone => Ui.Rays(900, tone).Hidden())]),
                        BasicItem.Build(300).As(out panel.item),
                        Ui.Icon("Icons/Star", 300)
                            .With(new Animator { Clips = new(swell), RealTime = true }, out panel.animFx)
                            .Hidden()
                    )
                    .At(Spot.Centre, 0, 200),
                Ui.Icon(out panel.chest, size: 400)
                    .At(Spot.Centre, 0, -380)
                    .With(new Animator { Clips = new(rattles), RealTime = true }, out panel._animator),
                Ui.Column(Ui.Title(out panel.nameTxt), Ui.Number(out panel.rarityTxt)).Gap(4).At(Spot.Centre, 0, 560),
                Ui.TapAnywhere(out panel.tapToContinueBtn),
                Ui.Button(out panel.skipBtn, "MENU_SHOP_SKIP", Tone.Neutral).Compact().At(Spot.TopRight, -40, -40)
            );
        });
}
