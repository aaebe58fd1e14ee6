namespace kwb.UI;

/// <summary>The game's one reward icon. It works out its frame, picture, marks and count from the line that it is given.</summary>
public sealed partial class BasicItem : Component
{
    private const float PopScale = 1.5f,
        PopSeconds = 0.05f;

    public Button _button = null!;

    /// <summary>The frame, and the picture in it.</summary>
    public Image bg = null!,
        reward = null!;

    /// <summary>The mark of an item's slot, and its frame.</summary>
    public Image equipmentType = null!,
        bgEquipmentType = null!;

    /// <summary>The mark of a building's role, and its frame.</summary>
    public Image iconTypeBuilding = null!,
        bgTypeBuilding = null!;
    public Image designBg = null!,
        materialBg = null!;

    /// <summary>The marks of a super item, of patrol earnings and of a step within a rarity.</summary>
    public Image sLevel = null!,
        patronGold = null!,
        rarityBG = null!;

    /// <summary>Stand in for the picture of a random piece of gear and of a random building.</summary>
    public Image eqptRandom = null!,
        buildingRandom = null!;
    public Label valueTxt = null!,
        levelTxt = null!,
        rarityText = null!;
    public Label? indexText;
    public Node claimed = null!,
        canClaim = null!;
    public Group canvasGroup = null!;
    public EffectShowItem effectShowItem = null!;

    /// <summary>The frame of a line that has none of its own, until it is claimed.</summary>
    public Sprite itemOff = null!;

    /// <summary>What a tap does. Without it the icon is no control: nothing lights up, and no key stops here.</summary>
    private Action? showInfoAction
    {
        get;
        set => _button.Enabled = (field = value) is not null;
    }

    /// <summary>The line shown: the caller's own, not a copy.</summary>
    public BaseRewardData? Data { get; private set; }

    private static LoadResourcesController Icons => LoadResourcesController.Instance;

    public void SetData(BaseRewardData data, TaskStatus status) => SetData(data, false, null, 0, status);

    /// <param name="callback">What a tap does.</param>
    /// <param name="isRandom">Shows an equipment line as a random tech part.</param>
    public void SetData(
        BaseRewardData data,
        bool activeOnSetData = false,
        Action? callback = null,
        int index = 0,
        TaskStatus status = TaskStatus.None,
        bool isRandom = false
    )
    {
        (Data, showInfoAction) = (data, callback);
        Clear();
        indexText?.Text = $"{index}";
        if (status != TaskStatus.Claimed)
            bg.Sprite = itemOff;
        canClaim.SetActive(status == TaskStatus.Completed);
        claimed.SetActive(status == TaskStatus.Claimed);
        sLevel.Node.SetActive(data.isSupper || data.supperReward);
        Draw(data, isRandom);
        SetCount(data.value);
        if (activeOnSetData)
            this.Show();
    }

    /// <summary>Shows a part of the refund for an item.</summary>
    public void SetDataRestoreEquipment(
        BaseRewardData data,
        EquipmentData equipmentData,
        bool activeOnSetData = false,
        Action? callback = null,
        int index = 0,
        TaskStatus status = TaskStatus.None
    )
    {
        data.itemType = equipmentData.equipmentType;
        data.addonType = data.type == ResourceType.Design ? GameDataManager.GetAdonType(equipmentData.equipmentId) : -1;
        SetData(data, activeOnSetData, callback, index, status);
    }

    /// <summary>Makes a tap explain the line, beside the anchor or else beside the icon.</summary>
    public void ActiveShowInforReward(BaseRewardData reward, Component? anchor = null) =>
        showInfoAction = IsExplained(reward) ? () => Explain(reward, (anchor ?? this).Position) : null;

    /// <summary>Shows the line, which a tap explains; without one the tile is hidden.</summary>
    public void ShowIfAny(BaseRewardData? line)
    {
        Node.SetActive(line is not null);
        if (line is null)
            return;
        SetData(line);
        ActiveShowInforReward(line);
    }

    public void BasicItem_AddListener(Action? callBack) => showInfoAction = callBack;

    /// <summary>Shows or hides the count.</summary>
    public void SetEnable(bool check) => valueTxt.Node.SetActive(check);

    /// <summary>Sends copies of the reward flying to where it is counted.</summary>
    public void SetClaimEffect(Node? layer = null) => Lobby?.SetClaimEffect(Data, Vector2.Zero, layer);

    public void ShowWithTweenScale()
    {
        this.Show();
        Node.Scaled(PopScale).ScaleTo(1, PopSeconds).InRealTime();
    }

    public void SetEffectShowItem(float time) => effectShowItem.CallEffectShow(time, canvasGroup);

    protected override void OnFirstFrame() => _button.AddListener(() => showInfoAction?.Invoke());

    /// <summary>The lobby shows the hero's gear on a screen of its own.</summary>
    private static bool IsExplained(BaseRewardData line) =>
        Lobby is null || line is not { type: ResourceType.Equipment, itemType: < EquipmentType.All };

    private static void Explain(BaseRewardData line, Vector2 at)
    {
        if (Lobby is not { } lobby)
            CRMManager.Instance.blockinfo?.OnShow(line, at, isOnBattleScene: true);
        else if (line is { type: ResourceType.Equipment, itemType: >= EquipmentType.Addon_tower })
            lobby.buildingInfoPopup.ShowInfoBuilding(line);
        else
            lobby.blockInfo.OnShow(line, at);
    }

    private void SetCount(int value) => valueTxt.Text = "x" + UtilityGame.ConvertKMT(value);

    private void Clear()
    {
        ReadOnlySpan<Component> extras =
        [
            eqptRandom,
            buildingRandom,
            designBg,
            materialBg,
            patronGold,
            rarityBG,
            valueTxt,
            levelTxt,
            equipmentType,
            bgEquipmentType,
            bgTypeBuilding,
            iconTypeBuilding,
        ];
        foreach (var extra in extras)
            extra.Hide();
        canvasGroup.Grey = false;
        bg.Show();
        reward.Show();
        (reward.Sprite, reward.Color) = (null, Color.White);
    }

    /// <summary>An empty icon of any size.</summary>
    public static Node Build(float size = DrawnSize) =>
        Ui.Piece<BasicItem>(item =>
        {
            item.itemOff = Theme.Frame(Tone.Muted);
            var face = Ui.Stack(
                DrawnSize,
                DrawnSize,
                Ui.Highlight().As(out item.canClaim).Hidden(),
                Ui.Surface("Frame", "Ui/Frame/Muted", Color.White).As(out item.bg).Fill(),
                Ui.Icon(out item.designBg, size: 140).Hidden(),
                Ui.Icon(out item.materialBg, size: 140).Hidden(),
                Ui.Icon(out item.reward),
                Ui.Icon(out item.eqptRandom, size: PictureSize).Hidden(),
                Ui.Icon(out item.buildingRandom, "Equipments/RandomBuilding", PictureSize).Hidden(),
                Mark(out item.bgEquipmentType, out item.equipmentType),
                Mark(out item.bgTypeBuilding, out item.iconTypeBuilding),
                Ui.Icon(out item.sLevel, "Icons/Star", 52).On(Spot.BottomLeft, 22, 22).Hidden(),
                Ui.Icon(out item.patronGold, "Icons/Clock", 56).On(Spot.TopRight, -22, -22).Hidden(),
                Ui.Icon(out item.rarityBG, size: 56)
                    .With(Ui.Number(out item.rarityText).TextScale(0.7f))
                    .On(Spot.TopRight, -22, -22)
                    .Hidden(),
                Ui.Number(out item.levelTxt).TextScale(0.8f).At(Spot.Bottom, 0, 8).Hidden(),
                Ui.Number(out item.valueTxt).At(Spot.BottomRight, -12, 6).Hidden(),
                Ui.Veil("Icons/Tick").As(out item.claimed).Hidden()
            );
            return Ui.Stack(size, size, face.Scaled(size / DrawnSize))
                .Grouped(out item.canvasGroup)
                .With(new EffectShowItem(), out item.effectShowItem)
                .Clickable(out item._button)
                .Means(Role.Detail);
        });

    private static Node Mark(out Image frame, out Image icon) =>
        Ui.Icon(out frame, size: 56).With(Ui.Icon(out icon, size: 42)).On(Spot.TopLeft, 22, -22).Hidden();
}
