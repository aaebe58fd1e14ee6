/*
 * Each sample drives the game to one state and leaves it on view. The home samples work on the
 * running home screen, while the widget samples pass their pieces to Open, which starts a battle
 * and shows them in a banner popup. A widget's Build returns the node to place and hands out,
 * through its out parameter, the handle that fills it. The samples therefore lay the nodes out
 * first and call Set on the handles once the popup is up. Lines and Line make the reward data they
 * show.
 */
namespace Duskmere.Playtest;

/// <summary>The home screen at its fullest, and the pieces that the lobby's screens are made of.</summary>
internal static class HomeSamples
{
    /// <summary>
    /// Builds a new list at each read, so no two widgets share one. The order matters to Offers,
    /// which slices off the first two entries.
    /// </summary>
    private static List<BaseRewardData> Lines =>
        [Line(ResourceType.Gem, 300), Line(ResourceType.Gold, 25000), Line(ResourceType.Shovel_currency, 5)];

    [Sample("Home/EveryButton")]
    private static void EveryButton(DrivenGame game)
    {
        game.StartBattle(DrivenGame.SecondStage + 1);
        // The end is 200,000 seconds ahead, which is 2 days, 7 hours, 33 minutes and 20 seconds.
        game.ShowEveryHomeButton(badged: true, endsAt: Clock.UnixSeconds + 200_000);
        (GameDataManager.LoginData.gold, GameDataManager.LoginData.gem) = (123_456, 100_000);
        // The balances above are written straight into LoginData, so the two texts of the top bar
        // are refreshed by hand afterwards.
        game.Battle.topUI.UpdateGoldText();
        game.Battle.topUI.UpdateGemText();
    }

    [Sample("Home/Tray")]
    private static void Tray(DrivenGame game)
    {
        EveryButton(game);
        game.RunFor(0.5f);
        game.Tap("trayBtn");
    }

    /// <summary>By the buttons' own rules: what is in view, and what the tray takes.</summary>
    [Sample("Home/LastChapter")]
    private static void LastChapter(DrivenGame game)
    {
        game.StartInChapter(LatePlayer.Chapter);
        game.CloseOffers();
        game.Tap("trayBtn");
    }

    [Sample("Widgets/Offers")]
    private static void Offers(DrivenGame game)
    {
        var banner = Ui.Banner("Banner/Vault", "Home/Piggy", "FEATURE_UNLOCK_PIGGYBANK");
        var pair = Ui.Row(
            OfferCard.BuildTall(out var left, Tone.Teal),
            OfferCard.BuildTall(out var right, Tone.Primary)
        );
        // The out variable wide is assigned while the arguments are evaluated, before Open runs,
        // so all three cards can be filled below.
        Open(game, banner, OfferCard.Build(out var wide), pair);
        // The offer runs out in 9000 seconds, or two and a half hours. The price comes last in the
        // chain because that step leaves the card for its price button.
        wide.Set(LOCHelper.GetLOCText("SEASON_PACK_LARGE"), "Home/Starter", Lines, null)
            .Worth(300)
            .Until(Clock.UnixSeconds + 9000)
            .Left(2)
            .price.SetMoney("$2.99");
        left.Set(LOCHelper.GetLOCText("MENU_SHOP_GOLD_PACKS"), "Home/Gold", Lines, null)
            .Worth(150)
            .price.Set(CostType.Gem, 80);
        // The slice keeps the gems and the gold and drops the shovels. A sold card is given no
        // price here.
        right.Set(LOCHelper.GetLOCText("HOME_GEAR"), "Home/Gear", Lines[..2], null).MarkSold();
    }

    [Sample("Widgets/Tasks")]
    private static void Tasks(DrivenGame game)
    {
        // Both containers go into the popup empty. The loops below add four cards and three price
        // buttons after it is shown.
        var (rows, prices) = (Ui.Column().Gap(12), Ui.Grid(3, 272, 116));
        Open(
            game,
            Ui.Banner("Banner/Dusk", "Home/Missions", "FEATURE_UNLOCK_DAILYMISSIONS"),
            TabBar.Build(out var tabs, "HOME_CALENDAR", "HOME_MISSIONS", "HOME_EVENTS"),
            Ui.Countdown(out var countdown, "UI_RESETS_IN"),
            MilestoneTrack.Build(out var track),
            rows,
            prices
        );
        tabs.SetBadge(1, News.Choice);
        countdown.UntilMidnightUtc();
        TaskStatus[] states = [TaskStatus.Claimed, TaskStatus.Completed, TaskStatus.Inprogress, TaskStatus.None];
        // Index 0 to 3 puts the milestones at 20, 40, 60 and 80. Progress of 50 falls between the
        // second and the third, which agrees with the states: the claimed and completed ones are
        // reached, the other two are not. The callback does nothing, so pressing a milestone
        // changes no data.
        track.Set(50, [.. states.Select((state, index) => new Milestone(20 * (index + 1), state, Lines))], _ => { });
        foreach (var state in states)
        {
            // The out variables belong to one pass of the loop, so each card gets its own handles,
            // filled just below.
            rows.With(
                Ui.Card(
                        Ui.Row(
                            RewardTiles.Build(out var rewards, 100).Align(Spot.Left),
                            ClaimButton.Build(out var claim)
                        )
                    )
                    .Pad(20, 14)
            );
            rewards.Set(Lines, state);
            claim.Set(state, canGo: state == TaskStatus.Inprogress);
        }
        // The cast gives the collection expression a type, without which foreach could not run
        // over it.
        foreach (var cost in (CostType[])[CostType.Free, CostType.Ads, CostType.Gold])
        {
            prices.With(PriceButton.Build(out var price));
            price.Set(cost, 50000);
        }
    }

    [Sample("Widgets/EveryReward")]
    private static void EveryReward(DrivenGame game)
    {
        Open(game, Ui.Banner("Banner/Day", "Home/FirstGift", "LOBBY_REWARDS"), RewardTiles.Build(out var row, 128));
        // The enum supplies one line per resource type other than None, so a new type turns up
        // here by itself. The lines after it repeat types whose kind or item id also matters. A
        // mount's id travels in the itemType field, hence the cast to EquipmentType.
        row.Set([
            .. Enum.GetValues<ResourceType>().Except([ResourceType.None]).Select(type => Line(type, 5)),
            .. new[] { MountId.Horse, MountId.Bear, MountId.Jetpack }.Select(id =>
                Line(ResourceType.MountShard, 5, (EquipmentType)id)
            ),
            Line(ResourceType.Design, 5, EquipmentType.All),
            Line(ResourceType.Design, 5, EquipmentType.Addon_tower, ItemIds.FirstBuildingDesign),
            Line(ResourceType.Design, 5, EquipmentType.All, ItemIds.FirstBuildingDesign + 6),
            Line(ResourceType.Material, 5, EquipmentType.Addon_tower, 3200104),
            Line(ResourceType.Equipment, 1, EquipmentType.Choice),
            Line(ResourceType.Equipment, 1, EquipmentType.All, 2400019),
            Line(ResourceType.Equipment, 1, EquipmentType.All, 2400021),
            Line(ResourceType.Equipment, 1, EquipmentType.All, 2400025),
            Line(ResourceType.Equipment, 1, EquipmentType.All, 3200093),
        ]);
    }

    /// <summary>
    /// When left out, kind is the enum's zero value and id is 0. The rarity is the same for every
    /// line.
    /// </summary>
    private static BaseRewardData Line(ResourceType type, int value, EquipmentType kind = default, int id = 0) =>
        new()
        {
            type = type,
            value = value,
            itemType = kind,
            itemId = id,
            currentRarity = Rarity.Excellent,
        };

    /// <summary>
    /// The caller's arguments are evaluated first, so the banner and body are built before the
    /// battle starts and must not depend on it. The popup joins the tree before its Panel is shown.
    /// </summary>
    private static void Open(DrivenGame game, Node banner, params Node[] body)
    {
        game.StartBattle();
        var popup = Ui.BannerPopup<Panel>("HOME_SPECIALS", _ => banner, _ => Ui.Column(body).Gap(16));
        UIUtils.SharedInstance.above_header_transform.AddChild(popup);
        popup.Require<Panel>().Show();
    }
}
