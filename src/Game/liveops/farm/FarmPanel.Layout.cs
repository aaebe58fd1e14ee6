/*
 * Builds the dig popup from top to bottom: the floor sign, the pit of rocks, the shovel counter
 * and the rules. Building also fills the fields and RockyList that the rest of the panel works on,
 * so nothing there may run before it. The countdown and the video button start hidden, and
 * ShowShovels decides when they appear.
 */
namespace kwb.UI.Farm;

public sealed partial class FarmPanel
{
    [Template("Popups/FarmPanel")]
    private static Node Build() =>
        Ui.Popup<FarmPanel>(
            "FARM_TITLE",
            farm =>
                Ui.Column(
                        Ui.Surface("Entrance", "Farm/Entrance", Color.White)
                            .Size(864, 170)
                            .With(Ui.Title(out farm.floorTxt).Size(420, 90).At(Spot.Centre, 0, 8)),
                        RockyGenerator(farm),
                        // The number stays in the middle, whatever comes beside it.
                        Ui.Stack(
                            864,
                            100,
                            Ui.Pill(out farm.numberShovel, Theme.IconOf(ResourceType.Shovel_currency), 260),
                            Ui.Countdown(out farm.countdown).On(Spot.Centre, 255).Hidden(),
                            Ui.PriceButton(out farm.watchAdsBtn, out farm.limitShovelTxt, "Icons/Video", Tone.Primary)
                                .Size(250, 100)
                                .On(Spot.Centre, -275)
                                .Hidden()
                        ),
                        Ui.Small("FARM_RULES")
                    )
                    .Gap(14),
            tone: Tone.Teal
        );

    private static Node RockyGenerator(FarmPanel farm)
    {
        const float Width = DigGrid.Columns * RockyElement.Size,
            Height = DigGrid.Rows * RockyElement.Size;
        // The holder of the large reward goes in before the rocks, so that the rocks added after
        // it cover the reward.
        var grid = Ui.Stack(Width, Height, Ui.Layer().As(out farm.largeHolder));
        // Rocks are added in id order, so a rock's index in RockyList equals its id. Restoring a
        // saved board and looking up the rocks over the large reward both depend on that.
        for (var id = 0; id < DigGrid.Rocks; id++)
        {
            var node = RockyElement.Build(id).As(out RockyElement rock);
            // Rows count downwards from the top left corner, hence the negated y.
            grid.With(node.At(Spot.TopLeft, rock.x * RockyElement.Size, -rock.y * RockyElement.Size));
            rock.farmPanel = farm;
            farm.RockyList.Add(rock);
        }
        return Ui.Stack(
            Width + 44,
            Height + 44,
            Ui.Picture("Farm/Pit").Size(Width + 44, Height + 44),
            grid,
            ToastInforPanelController.Build(out farm.toastInfor)
        );
    }
}
