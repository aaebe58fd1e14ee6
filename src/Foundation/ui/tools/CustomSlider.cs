namespace kwb;

/// <summary>Chooses a quantity, by dragging a handle or stepping with minus and plus.</summary>
public sealed class CustomSlider : Component
{
    /// <summary>The handle. It shares its parent with the two markers.</summary>
    public PointerEvents itemDrag = null!;
    public Image fill = null!;

    /// <summary>Whether the handle is wired for dragging, and whether a drag moves it.</summary>
    public bool isDrag = true,
        dragX = true;
    public Button sub = null!,
        add = null!;

    /// <summary>The two ends of the track.</summary>
    public Node maxFill = null!,
        minFill = null!;
    public int countItem,
        maxBuy;

    private Action<float>? onChangeFill;
    private Action? subItem,
        addItem;

    public static Node Build(out CustomSlider slider) =>
        Ui.Piece(
            out slider,
            piece =>
                Ui.Row(
                        Ui.IconButton(out piece.sub, "Icons/Minus", Tone.Danger, 88),
                        Ui.Bar(out piece.fill, Tone.Gold, 40)
                            .Set<Box>(_ => piece.fill.Fill = 0)
                            .With(
                                piece.minFill = Ui.Blank("Start").At(Spot.Left),
                                piece.maxFill = Ui.Blank("End").At(Spot.Right),
                                Ui.Icon("Ui/Knob", 76).On(Spot.Left).With(new PointerEvents(), out piece.itemDrag)
                            ),
                        Ui.IconButton(out piece.add, "Icons/Plus", Tone.Confirm, 88)
                    )
                    .Gap(48)
        );

    /// <param name="callback">Told the ratio at each move of a drag.</param>
    /// <param name="subItem">Run before a step down.</param>
    /// <param name="addItem">Run before a step up.</param>
    public void SetUp(Action<float>? callback, Action? subItem, Action? addItem)
    {
        (onChangeFill, this.subItem, this.addItem) = (callback, subItem, addItem);
        ShowRatio(0);
    }

    public void SetUpValue(int count, int max)
    {
        (countItem, maxBuy) = (count, max);
        ShowRatio(max > 0 ? (float)count / max : 0);
    }

    public void Add()
    {
        if (countItem < maxBuy)
            SetUpValue(countItem + 1, maxBuy);
    }

    public void Sub()
    {
        if (countItem < 1)
            ShowRatio(0);
        else
            SetUpValue(countItem - 1, maxBuy);
    }

    public void DragItem(PointerEvent eventData)
    {
        if (!dragX)
            return;
        var ratio = Maths.InverseLerp(minFill.Position.X, maxFill.Position.X, eventData.Position.X);
        ShowRatio(ratio);
        onChangeFill?.Invoke(ratio);
        countItem = (int)(ratio * maxBuy);
    }

    protected override void OnFirstFrame()
    {
        if (isDrag)
            ToolHelper.AddEventTriggerListener(itemDrag, EventTriggerType.Drag, DragItem);
        sub.AddListener(() => Step(subItem, Sub));
        add.AddListener(() => Step(addItem, Add));
    }

    private static void Step(Action? before, Action step)
    {
        before?.Invoke();
        step();
    }

    private void ShowRatio(float ratio)
    {
        fill.Fill = ratio;
        itemDrag.Node.LocalPosition = itemDrag.Node.LocalPosition.WithX(
            Maths.Lerp(minFill.LocalPosition.X, maxFill.LocalPosition.X, ratio)
        );
    }
}
