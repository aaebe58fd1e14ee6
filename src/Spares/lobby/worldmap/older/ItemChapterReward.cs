/*
 * Draws one chapter as an upright track with four stops, three chests and a pack, and a shadow
 * over what is not yet open. Build makes the stops and fills lists indexed by stop;
 * InitItemChapterReward then picks the entry, and ShowTrack sets lines, colours, texts and buttons
 * from it. EffectFillItemChapterReward animates the opening of one stop with the same shadow
 * shares. When the world map refills, the row loads its own index again.
 */
namespace kwb.UI;

/// <summary>A chapter as a line that climbs through its three chests to its pack. What lies ahead is in shadow.</summary>
public sealed class ItemChapterReward : Component
{
    private const int Chests = 3;

    /// <summary>Canvas units: the row's side, the line's place, and the heights of its lowest stop and between two.</summary>
    private const float Side = 1000,
        LineX = -370,
        FirstStop = -350,
        StopGap = 230;

    /// <summary>The share of the row that is in shadow before the first chest, and from each stop on.</summary>
    private static readonly float[] Shadows = [1, 0.7f, 0.48f, 0.26f, 0];

    public Image picture = null!,
        shadow = null!,
        lineProcessYellow = null!,
        lineProcessYellowConnect = null!;
    public Node track = null!,
        lineEffect = null!;

    /// <summary>One for each chest, and the last for the pack.</summary>
    public List<Image> lineRow = [],
        milestonesImg = [];
    public List<Label> milestonesTxt = [];
    public List<RewardChapterBtn> listRewardChapterBtn = [];
    public IAPClearChapter IAPClearChapter = null!;

    /// <summary>Counted from the last entry, which is the road's end.</summary>
    public int index { get; private set; }

    private static List<RewardStage> Entries => WorldMapPanel.Entries;

    public void InitItemChapterReward(int index)
    {
        // Stored before the range check, so a row past the end can fill itself once a refill
        // brings more entries.
        this.index = index;
        if (index >= Entries.Count)
            return;
        // Index 0 is the last entry: with 10 entries, index 3 gives place 6.
        var entry = Entries[^(index + 1)];
        picture.Sprite = Chapters.PictureOf(entry.stageID) ?? Art.Get("Stages/Beyond");
        shadow.Fill = 1;
        lineEffect.Hide();
        track.SetActive(index != 0);
        lineProcessYellowConnect.Node.Parent!.SetActive(index + 1 != Entries.Count);
        if (index != 0)
            ShowTrack(entry, TitleScreenController.numericalOrder(entry.stageID));
    }

    /// <summary>Lifts the shadow up to a stop. Any line but a chest's means the pack's.</summary>
    public void EffectFillItemChapterReward(float timeFill, int numberLine)
    {
        var stop = numberLine is >= 0 and < Chests ? numberLine : Chests;
        var blocker = Lobby.BlockPanel;
        blocker.Show();
        lineEffect.Show();
        lineRow[stop].Hide();
        Advance(0);
        Tween
            .Value(0, 1, timeFill, Advance)
            .OnComplete(() =>
            {
                blocker.Hide();
                lineRow[stop].Show();
                this.StartDelayMethod(0.8f, lineEffect.Hide);
            });

        void Advance(float share)
        {
            // For stop 1 the shadow shrinks from 0.7 to 0.48 while the glow climbs from -350 to
            // -120. For stop 0 the glow starts a full gap lower, at -580, which is below the row's
            // own edge.
            shadow.Fill = float.Lerp(Shadows[stop], Shadows[stop + 1], share);
            lineEffect.On(Spot.Centre, LineX, HeightOf(stop - 1 + share));
        }
    }

    protected override void OnCreate() =>
        Lobby.worldMapPanel.Refilled.Add(() =>
        {
            // The handler stays subscribed after its row is destroyed, hence the check.
            if (this.IsAlive())
                InitItemChapterReward(index);
        });

    private static float HeightOf(float stop) => FirstStop + stop * StopGap;

    /// <summary>A chapter's chests, and then its pack.</summary>
    private static List<(int Status, bool IsLast)> StopsOf(RewardStage entry) =>
        [
            .. entry.info.Take(Chests).Select(chest => (chest.status, chest.lastReward)),
            (entry.iapDataStage.status, entry.iapDataStage.lastReward),
        ];

    private void ShowTrack(RewardStage entry, int number)
    {
        // The chapters in which the player's progress ends, and his claims.
        var furthest = Entries.FindLastIndex(other => StopsOf(other).Exists(stop => stop.IsLast)) + 1;
        // Adding one turns a place into a chapter number; with no match, -1 becomes 0, which is
        // below any chapter counted from 1.
        var lastOpen = Entries.FindLastIndex(other => StopsOf(other).Exists(stop => stop.Status > 0)) + 1;
        var stops = StopsOf(entry);
        // Chapters before the furthest have the whole line. In the furthest it ends at the stop
        // flagged as last, and beyond it -1 means not reached.
        var reached = number < furthest ? Chests : stops.FindIndex(stop => stop.IsLast);
        // A last reward on the final chest carries the line on to the pack, instead of ending it
        // at two thirds.
        if (entry.info.Count > 0 && entry.info[^1].lastReward)
            reached = Chests;
        lineProcessYellowConnect.Fill = reached >= 0 ? 1 : 0;
        // Stop 1 fills a third of the line; stop 0 and -1 fill none of it, and only the connector
        // tells those two apart.
        lineProcessYellow.Fill = Math.Max(reached, 0) / (float)Chests;
        // The place of the last open stop, plus one, picks the share: with none open it is 1, with
        // the second chest open 0.48. Chapters before the last open one have no shadow.
        shadow.Fill = number < lastOpen ? 0 : Shadows[stops.FindLastIndex(stop => stop.Status > 0) + 1];
        foreach (var (place, (status, isLast)) in stops.Index())
        {
            var isWaiting = status == ChestStatus.Claimable;
            lineRow[place].Node.SetActive(isLast || (isWaiting && number == lastOpen));
            lineRow[place].Color = Theme.ColorOf(isWaiting ? Tone.Danger : Tone.Gold);
            milestonesImg[place].Color = Theme.ColorOf(place <= reached ? Tone.Gold : Tone.Muted);
        }
        foreach (var (place, chest) in entry.info.Take(Chests).Index())
        {
            milestonesTxt[place].Text = $"{number}.{chest.wave}";
            listRewardChapterBtn[place].SetDataRewardChapter(chest, entry.stageID, chest.lastReward);
        }
        milestonesTxt[Chests].Text = $"{number}";
        IAPClearChapter.SetDataIAPChapter(entry.iapDataStage, number, entry.stageID);
    }

    public static Node Build() =>
        Ui.Piece<ItemChapterReward>(row =>
        {
            row.track = Ui.Layer(
                Line(out row.lineProcessYellowConnect, -Side / 2, FirstStop),
                Line(out row.lineProcessYellow, FirstStop, HeightOf(Chests))
            );
            // AddStop hangs its nodes on the track, so the track must exist first; counting up
            // gives each stop its own index in the lists.
            for (var stop = 0; stop <= Chests; stop++)
                row.AddStop(stop);
            return Ui.Stack(
                Side,
                Side,
                Ui.Surface("Ground", "Ui/Card", Theme.ColorOf(Tone.Neutral)).Fill(),
                Ui.Icon(out row.picture, size: Side - 60).Tinted(Color.White.WithAlpha(0.16f)),
                Ui.Surface("Shadow", "Ui/Plate", Theme.Shade).As(out row.shadow).Size(Side, Side).Turned(-90),
                row.track,
                row.lineEffect = Ui.Glow(220).Hidden()
            );
        });

    /// <summary>
    /// The bar is turned upright, so its width becomes the height it covers and its centre is the
    /// midpoint: from -350 to 340 gives 690 and -5.
    /// </summary>
    private static Node Line(out Image fill, float from, float to) =>
        Ui.Bar(out fill, Tone.Gold, 32).Width(to - from).On(Spot.Centre, LineX, (from + to) / 2).Turned(90);

    private void AddStop(int stop)
    {
        var height = HeightOf(stop);
        var prize = stop < Chests ? RewardChapterBtn.Build() : IAPClearChapter.Build().As(out IAPClearChapter);
        track.With(
            Ui.Surface("Line", "Ui/Plate", Color.White)
                .As(out Image line)
                .Size(500, 12)
                .On(Spot.Centre, LineX + 250, height),
            Ui.Icon(out var disc, "Ui/RoundButton", 140).With(Ui.Number(out var text)).On(Spot.Centre, LineX, height),
            prize.Width(600).On(Spot.Centre, 130, height)
        );
        lineRow.Add(line);
        milestonesImg.Add(disc);
        milestonesTxt.Add(text);
        // The pack has no chest button, so this list is one shorter than the others.
        if (stop < Chests)
            listRewardChapterBtn.Add(prize.Require<RewardChapterBtn>());
    }
}
