namespace kwb;

/// <summary>A chest on offer, with the button that opens it.</summary>
public abstract class SideKickChest : SideKickView
{
    /// <summary>Its place in the server's list, from 1.</summary>
    public int idChest;
    public Button openChest = null!;
    public Label drawsText = null!,
        priceText = null!;
    public Image priceIcon = null!;

    private (ChestInfor? Offer, int Keys, int Gems, bool IsSpared) drawn;

    /// <summary>The sender for all three, so that only one is opened at a time.</summary>
    protected static SideKickChestHolder Holder => Camp.sidekickMainScreen.gachaChestArea;

    /// <summary>Null until the chests have been fetched.</summary>
    protected ChestInfor? Offer => OwnedSideKicks.Chests?.chests.ElementAtOrDefault(idChest - 1);

    private (ChestInfor? Offer, int Keys, int Gems, bool IsSpared) Current =>
        (Offer, GameDataManager.LoginData.sidekick_key, GameDataManager.LoginData.gem, VideoMark.IsSpared());

    public void Redraw()
    {
        drawn = Current;
        openChest.Node.SetActive(Offer is not null);
        if (Offer is not { } offer)
            return;
        drawsText.Text = LOCHelper.Format("SIDEKICK_DRAWS", offer.value);
        SetupPrice(offer);
    }

    protected abstract void SetupPrice(ChestInfor offer);

    protected abstract void OnClickOpenChest();

    protected void Request(Action<SideKickOpenChest> done, Action failed) =>
        Protocol_Set.Protocol_OpenChestSideKick(new(idChest), done, failed);

    protected override void OnCreate() => openChest.AddListener(OnClickOpenChest);

    // Midnight brings new chances, and other purchases take the gems.
    protected override void OnFrame()
    {
        if (drawn != Current)
            Redraw();
    }

    public static Node Build<T>(out T built, int id, string picture)
        where T : SideKickChest, new() =>
        Ui.Piece(
            out built,
            chest =>
            {
                chest.idChest = id;
                return Ui.Well(
                        Ui.Heading(out chest.drawsText).TextScale(0.85f),
                        Ui.Stack(260, 250, Ui.Glow(300), Ui.Icon(picture, 250)),
                        Ui.PriceButton(out chest.openChest, out chest.priceText, out chest.priceIcon)
                            .Size(284, 112)
                            .Named($"Chest{id}")
                    )
                    .Pad(12, 24);
            }
        );
}
