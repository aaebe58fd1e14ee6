namespace kwb.UI;

// Filling and placing the entries. They hang under the hero, clear of the building: in a row, each with its description
// above it, or, where more than two have no room for that, in a diamond round the description.
public sealed partial class PowerupMenu
{
    private const int Middle = 1;

    /// <summary>Seconds for which the refusal of a purchase lies over the hero.</summary>
    private const float RefusalTime = 2;

    /// <summary>Real seconds, in which a hero who only runs past has left again.</summary>
    private const float FadeTime = 0.2f;

    /// <summary>Lifts the lowest card's button off the lobby's tab bar.</summary>
    private const float TabBarClearance = 46;

    /// <summary>From one card of a row to the next.</summary>
    private const float Pitch = 328;

    /// <summary>Canvas units beside the column that a row takes, clear of the home screen's buttons.</summary>
    private const float RowRoom = 1290;

    /// <summary>From the middle of the lower edge of <see cref="menuMover"/>.</summary>
    private static readonly Vector2[] Diamond = [new(-329, 232), new(0, 0), new(329, 232), new(0, 480)];
    private static readonly Vector2 DiamondMiddle = new(0, 244);

    private static readonly Vector2 AboveCard = new(0, 244);

    /// <summary>From the card of an entry in a row.</summary>
    private static readonly Vector2 BelowCard = new(0, -248);

    public Box menuMover = null!;

    /// <summary>Lines the entries up while they have no fixed places.</summary>
    public RowLayout layoutGroup = null!;

    /// <summary>The arrows that leaf through more kinds than there are entries.</summary>
    public Node pager = null!;

    /// <summary>With a second column, there is room for a row.</summary>
    public BroadPlace width = null!;

    private List<SkillData> kinds = [];
    private SkillData? builtKind;
    private int page;

    private int BuildingLevel => buildingBase?.current_buildding_level ?? 0;
    private int PageCount => Math.Max(1, (kinds.Count + entries.Count - 1) / entries.Count);

    /// <summary>The menu's panel, hidden. Only its cards take the pointer, so the hero can walk away.</summary>
    public static Node Build(out PowerupMenu built, out Button reroll)
    {
        var menu = built = new PowerupMenu { toggleGroup = new ToggleGroup() };
        Node[] cards = [.. Diamond.Select((_, index) => PowerupIcon.Build(menu, index))];
        menu.toggles = Array.ConvertAll(cards, card => card.Require<Toggle>());
        var mover = Ui.Stack(1070, 680, cards)
            .With(
                new RowLayout
                {
                    Gravity = Spot.Top,
                    Padding = new Padding(0, 80, 0, 0),
                    Spacing = 16,
                },
                out menu.layoutGroup
            )
            .With(menu.toggleGroup)
            .With(
                menu.pager = Ui.Row(PageButton("Left", menu.PreviousPage), PageButton("Right", menu.NextPage))
                    .On(Spot.Bottom),
                menu.shortOfWood = Ui.Chip("INGAME_NEED_MORE_WOOD")
                    .Scaled(1.3f)
                    .On(Spot.Top, 0, -40)
                    .With(new TimeToLive { lifetime = RefusalTime })
                    .Hidden()
            )
            .At(Spot.Centre)
            .Broad(2, RowRoom)
            .As(out menu.width)
            .FadesIn(FadeTime);
        menu.width.Changed.Wire(menu.Reshape);
        var rerollButton = Ui.Button(out reroll, "TOWNMOD_REROLL", "Icons/Refresh").At(Spot.Bottom, 0, 200).Hidden();
        menu.lvlTxt = new SetTextToInt();
        var level = Ui.Pill(out menu.lvlTxt.tmp, "Icons/Star", 200)
            .With(menu.lvlTxt)
            .With(menu._lockSkill = Ui.Icon("Icons/Lock", 64).On(Spot.Right, -12).Hidden())
            .At(Spot.Top, 0, -280)
            .Hidden();
        menu.menuMover = mover.Box();
        menu.menuMover.Pivot = Spot.Top;
        return Ui.Panel<Panel>(_ =>
                Ui.Layer(
                        mover,
                        menu.titleOb = Ui.Ribbon(out menu.titleObText).At(Spot.Top, 0, -390).Gradual(),
                        level,
                        rerollButton
                    )
                    .With(menu)
            )
            .Hidden();
    }

    /// <param name="listSkills">The kinds that the building may take.</param>
    /// <param name="main">Its present kind, once it is built.</param>
    public void SetupSkills(List<SkillData> listSkills, SkillData? main)
    {
        (kinds, builtKind) = (listSkills, main);
        ShowPage(Math.Max(kinds.FindIndex(kind => kind.id == main?.id), 0) / entries.Count);
    }

    /// <summary>
    /// The order in which a building's kinds lie. Its upgrade is always in the same place, or a tap by habit would switch the
    /// building; but who has just built here goes on where he has pressed.
    /// </summary>
    public List<SkillData> Arrange(BuildingBase building, List<SkillData> offers)
    {
        if (building is not { current_buildding_level: > 0, currentSkill: { } built })
            return offers;
        if (IsStaying && building == buildingBase && PlaceOf(built) is >= 0 and var place)
        {
            List<SkillData> order = [.. kinds];
            var upgrade = builtKind is null ? place : PlaceOf(builtKind);
            (order[upgrade], order[place]) = (order[place], order[upgrade]);
            return order;
        }
        var others = offers.FindAll(kind => kind.id != built.id);
        return [.. others.Take(1), built, .. others.Skip(1)];

        int PlaceOf(SkillData sought) => kinds.FindIndex(kind => kind.id == sought.id);
    }

    public void SetupSkill(SkillData onlyone) => SetupSkills([onlyone], null);

    public void NextPage() => ShowPage((page + 1) % PageCount);

    public void PreviousPage() => ShowPage((page + PageCount - 1) % PageCount);

    public void ShowNormalButton(int index)
    {
        var byVideo = buildingBase is { IsRVBulding: true };
        GetPowerupIcon(index).ShowButtons(price: !byVideo, video: byVideo);
    }

    /// <summary>Shows some of the three choice slots, in a row. Nothing of the last building's menu stays.</summary>
    public void SetElemenetsActive(bool index_0, bool index_1, bool index_2)
    {
        ReadOnlySpan<bool> shown = [index_0, index_1, index_2, false];
        pager.Hide();
        layoutGroup.Enabled = true;
        for (var i = 0; i < entries.Count; i++)
        {
            SetActive(i, shown[i]);
            entries[i].Node.Box().Offset = Vector2.Zero;
            CardOf(i).PlaceDescription(BelowCard);
        }
    }

    public void UpdateEntryPosition()
    {
        layoutGroup.Enabled = false;
        menuMover.Offset = new Vector2(0, TabBarClearance);
        var foot = new Vector2(menuMover.Rect.Center.X, menuMover.Rect.Y);
        var isWide = width.Columns > 1;
        var shown = entries.FindAll(entry => entry.Node.ActiveSelf);
        var isRow = isWide || shown.Count < 3;
        foreach (var (index, entry) in shown.Index())
        {
            var place = isRow ? new Vector2((index - (shown.Count - 1) / 2f) * Pitch, 0) : Diamond[index];
            entry.Node.LocalPosition = foot + place;
            ((PowerupIcon)entry).description!.PlaceDescription(isRow ? AboveCard : DiamondMiddle - place);
        }
        // Beside a full row, or the diamond's top card: they stay where they are as the pages turn.
        pager.Gap(isWide ? entries.Count * Pitch + 16 : 400).Box().Offset = new Vector2(0, isWide ? 0 : 478);
    }

    public void UpdatePositionCanvas(Vector2 worldPosition) =>
        menuMover.Offset = Node.Box().ScreenToLocal(Canvas.FromWorld(worldPosition));

    public void ForceSetDescription(int index, int _level) => CardOf(index).ForceUpdaeDescription(_level);

    public void SetAdon(int index, int addon) => GetPowerupIcon(index).SetupAddonSprite(addon);

    public void SetAdons(int adon0, int adon1, int adon2)
    {
        SetAdon(0, adon0);
        SetAdon(1, adon1);
        SetAdon(2, adon2);
    }

    private static Node PageButton(string side, Action turn)
    {
        var node = Ui.IconButton(out var button, $"Icons/{side}", Tone.Accent).Named($"Page{side}");
        button.Clicked.Wire(turn);
        return node;
    }

    /// <summary>A single card that hangs at the hero has no other shape.</summary>
    private void Reshape()
    {
        if (!layoutGroup.Enabled)
            UpdateEntryPosition();
    }

    private void ShowPage(int number)
    {
        page = number;
        pager.SetActive(PageCount > 1);
        entries.ForEach(entry => entry.Hide());

        var offers = kinds.Skip(page * entries.Count).Take(entries.Count).ToList();
        var first = builtKind is null && offers.Count == 1 ? Middle : 0;
        foreach (var (index, kind) in offers.Index())
            Offer(first + index, kind);
        SetUIDescription(builtKind is null ? Middle : Math.Max(offers.FindIndex(kind => kind.id == builtKind.id), 0));
        UpdateEntryPosition();
    }

    private void Offer(int index, SkillData kind)
    {
        SetData(index, kind);
        SetActive(index, true);
        var isChange = builtKind is not null && kind.id != builtKind.id;
        // Another kind takes over at the level that is there.
        ForceSetDescription(index, isChange ? BuildingLevel - 1 : BuildingLevel);
        if (isChange)
            GetPowerupIcon(index).ShowButtons(change: true);
        else if (builtKind is not null && buildingBase is { HasNextLevel: false })
            GetPowerupIcon(index)
                .ShowObstacle(
                    BuildingUtils.CanUpgrade(buildingBase) ? "INGAME_NEEDS_MAIN_BASE" : "MENU_EQUIP_MAX_LEVEL"
                );
        else
            ShowNormalButton(index);
    }
}
