/*
 * Draws one day of the track as a free cell and a mega cell beside a numbered disc. SetData fills
 * both cells through Fill, which works out tiles, padlock and claim button from the task and from
 * whether the cell is open. SetUpProgress shows and colours the line through the disc. The claim
 * buttons' visibility also serves as state, read by HasClaim and by the highlight. A tap sends the
 * task through Claim, and the hub takes in the answer.
 */
namespace kwb.UI.LiveOpsLottery.Login;

/// <summary>One day of the sign-in track: a free reward, and those of the mega pass.</summary>
public sealed class LiveOpsGeneralLoginItem : Component
{
    private const float TileSize = 116,
        RowHeight = 156;

    public RewardTiles freeItem = null!,
        megaItem = null!;
    public Node freeLock = null!,
        megaLock = null!,
        active = null!;
    public Button freeClaim = null!,
        megaClaim = null!;

    /// <summary>The track through the day's disc, green as far as the player has come.</summary>
    public Image topLine = null!,
        botLine = null!,
        block = null!;
    public Label countDay = null!;
    public LiveOpsGeneralLogin_UnlockNow unlockNow = null!;

    private LiveOpsGeneralPanel masterLiveOps = null!;
    private LiveOpsTabData day = null!;

    /// <summary>
    /// Reads the buttons as Fill left them, so it means something only after SetData.
    /// </summary>
    public bool HasClaim => freeClaim.Node.ActiveSelf || megaClaim.Node.ActiveSelf;

    public void SetData(LiveOpsGeneralPanel master, LiveOpsTabData data, bool unlockMega)
    {
        (masterLiveOps, day) = (master, data);
        Fill(freeItem, freeLock, freeClaim, data.Task[0], isOpen: true);
        Fill(megaItem, megaLock, megaClaim, data.Task[1], unlockMega);
        // Must come after the free cell is filled, as it copies that button's state; a mega claim
        // alone does not light the highlight.
        active.SetActive(freeClaim.Node.ActiveSelf);
    }

    /// <summary>
    /// Index starts at 0. With 3 of 7 days signed, rows 0 to 2 are green throughout; row 3 has a
    /// green upper line, but its disc and lower line are muted. The first row has no upper line and
    /// the last no lower one, so the track ends at their discs.
    /// </summary>
    public void SetUpProgress(int index, int days, int daysSigned)
    {
        countDay.Text = $"{index + 1}";
        topLine.Node.SetActive(index > 0);
        botLine.Node.SetActive(index < days - 1);
        topLine.Color = ColorOf(index <= daysSigned);
        block.Color = botLine.Color = ColorOf(index < daysSigned);

        static Color ColorOf(bool isReached) => Theme.ColorOf(isReached ? Tone.Confirm : Tone.Muted);
    }

    protected override void OnCreate()
    {
        // The day is looked up at the click, so a row that has been filled again claims the day it
        // now shows.
        freeClaim.AddListener(() => Claim(day.Task[0]));
        megaClaim.AddListener(() => Claim(day.Task[1]));
    }

    private void Fill(RewardTiles tiles, Node padlock, Button claim, LiveOpsTaskData task, bool isOpen)
    {
        // A closed cell counts as None whatever its task says, so it gets the padlock. An open
        // cell gets it too while its task is at None.
        var status = isOpen ? (TaskStatus)task.Status : TaskStatus.None;
        tiles.Set(task.Items, status);
        padlock.SetActive(status == TaskStatus.None);
        // Both are needed: a mega task that could be claimed offers no button without the pass.
        claim.Node.SetActive(isOpen && masterLiveOps.currentData.CanClaim(task));
    }

    private void Claim(LiveOpsTaskData task)
    {
        // The body is made before sending, so it names the day and task of this tap.
        var (hub, body) = (masterLiveOps, new MissionLiveOpsRequestBody(day.TabName, task.TaskName));
        hub.Send<RewardMissionLiveOps>(
            (ok, fail) => Protocol_Set.Protocol_ClaimSignInLiveOps_Request(hub.EventId, body, ok, fail),
            answer => hub.TakeClaim(answer, "MissionLiveOps", reloadMission: false)
        );
    }

    public static Node Build(SeasonLook look) =>
        Ui.Piece<LiveOpsGeneralLoginItem>(row =>
        {
            var free = Cell(
                RewardTiles.Build(out row.freeItem, TileSize).Width(TileSize),
                Ui.Button(out row.freeClaim, "UI_CLAIM", Tone.Confirm),
                out row.freeLock
            );
            var mega = Cell(
                RewardTiles.Build(out row.megaItem, TileSize).Width(2 * TileSize + 12),
                Ui.Button(out row.megaClaim, "UI_CLAIM", Tone.Confirm),
                out row.megaLock
            );
            var track = Ui.Stack(
                92,
                RowHeight,
                Line(out row.topLine).At(Spot.Top, 0, 10),
                Line(out row.botLine).At(Spot.Bottom, 0, -10),
                Ui.Icon(out row.block, "Ui/RoundButton", 88).With(Ui.Number(out row.countDay).At(Spot.Centre, 0, 2))
            );
            free.Width(338).With(row.active = Ui.Highlight());
            mega.Width(466).Tinted(Color.Lerp(Theme.Paper, Theme.ColorOf(look.Tone), 0.3f));
            return Ui.Column(LiveOpsGeneralLogin_UnlockNow.Build(out row.unlockNow), Ui.Row(track, free, mega).Gap(12))
                .Gap(14);
        });

    /// <summary>
    /// Half the track's height plus an overlap: 156 / 2 + 10 = 88. Build shifts each half by the
    /// same 10, so it reaches past the row's edge and still meets the other at the middle, behind
    /// the disc. Change both tens together.
    /// </summary>
    private static Node Line(out Image line) =>
        Ui.Surface("Line", "Ui/Plate", Color.White).As(out line).Size(16, RowHeight / 2 + 10);

    private static Node Cell(Node tiles, Node claim, out Node padlock) =>
        Ui.Card(Ui.Row(tiles, claim.Compact().Width(170)).Gap(12))
            .Pad(new Padding(14, 16, 14, 24))
            .With(padlock = Ui.Icon("Icons/Lock", 60).At(Spot.TopRight, -12, -12));
}
