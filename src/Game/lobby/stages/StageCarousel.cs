namespace kwb.UI;

/// <summary>A strip of chapter pictures that comes to rest with one of them in the middle.</summary>
public sealed class StageCarousel : Component
{
    private const float CellWidth = 400;

    /// <summary>Canvas units a second: below the first the strip snaps, from the second on nothing can be read.</summary>
    private const float SnapSpeed = 800,
        BlurSpeed = 500;
    private const float SnapSeconds = 0.15f;

    public RecyclingList list = null!;
    public Signal<Stage> Settled = new();
    public Signal Rushing = new();

    private Tween? jump;

    /// <summary>Where the strip came to rest.</summary>
    private float restingAt;

    private static List<Stage> Stages => GameDataManager.stages.listStages;
    private ScrollView View => list.View;
    private int Nearest => Maths.Round(View.Distance.X / CellWidth);

    /// <summary>Brings a chapter to the middle.</summary>
    public void SetStageUI(int dataIndex, float tweenTime = 0)
    {
        if (list.Count == 0)
            Fit();
        var index = Math.Clamp(dataIndex, 0, Stages.Count - 1);
        var goal = list.DistanceTo(index, 0.5f);
        (View.Velocity, restingAt) = (Vector2.Zero, goal.X);
        jump?.Cancel();
        jump = Tween
            .To(this, () => View.Distance, distance => View.Distance = distance, goal, tweenTime)
            .InRealTime()
            .OnComplete(() => Settled.Invoke(Stages[index]));
        if (tweenTime == 0)
            jump.Complete();
    }

    /// <summary>Lets the first and the last chapter come to the middle, however wide the strip is.</summary>
    public void Fit()
    {
        list.Margin = (View.Box.Width - CellWidth) / 2;
        list.Reload(Stages.Count);
    }

    public void Step(int direction) => SetStageUI(Maths.Round(restingAt / CellWidth) + direction, SnapSeconds);

    protected override void OnFirstFrame() => View.TurnPage = Step;

    protected override void OnLateFrame()
    {
        var speed = MathF.Abs(View.Velocity.X);
        var isAdrift = jump is not { IsRunning: true } && MathF.Abs(View.Distance.X - restingAt) > 1;
        if (isAdrift && speed < SnapSpeed && !Input.IsPointerDown)
            SetStageUI(Nearest, SnapSeconds);
        else if (speed >= BlurSpeed)
            Rushing.Invoke();

        var cells = View.Content.Node.Children;
        for (var i = 0; i < cells.Count; i++)
        {
            var quarters = MathF.Abs(cells[i].Position.X - Position.X) / (CellWidth / 4);
            cells[i].Scaled(Math.Clamp(1.8f - quarters, 0.5f, 1.3f));
        }
    }

    public void Fill(Node cell, int index)
    {
        var id = Stages[index].stageID;
        var isLocked = id > GameDataManager.LoginData.dataStage.idStageCurrent;
        var picture = cell.Named($"Cell {index}").Require<Image>();
        (picture.Sprite, picture.Grey) = (Chapters.PictureOf(id), isLocked);
        cell.Children[0].SetActive(isLocked);
    }

    public static Node Build(out StageCarousel carousel) =>
        Ui.Piece(
            out carousel,
            strip =>
            {
                var cell = Ui.Icon(out _, size: CellWidth).With(Ui.Icon("Icons/Lock", 130));
                var view = Ui.Recycler(out strip.list, cell, 540, horizontal: true);
                strip.list.Spacing = 0;
                strip.list.CellShown.Wire(strip.Fill);
                return view;
            }
        );
}
