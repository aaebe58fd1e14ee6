using Duskmere.Server;

namespace Duskmere.Testing;

// Shortcuts to the timed offers.
public partial class DrivenGame
{
    /// <summary>Boots into a chapter's first day, as a player who has seen every timed offer but the named ones.</summary>
    public void StartWithOffers(int chapter, string[] names, Action<Player>? edit = null)
    {
        string[] byProgress =
        [
            "kick_start_299",
            "kick_start_499",
            "survivor_pack",
            "purple_gauntlet",
            "kick_start_shop",
        ];
        Server.EditNewPlayers(player =>
        {
            foreach (var name in byProgress.Except(names))
                player.Offers[name] = new OfferRun { IsBought = true };
            edit?.Invoke(player);
        });
        StartInChapter(chapter, waves: [Row(1), Row(2)]);
    }

    /// <summary>Makes an offer run that an occasion would begin.</summary>
    public void BeginOffer(Player player, string name) =>
        player.Offers[name] = new OfferRun { End = Calendar.GetUtcNow().AddHours(2).ToUnixTimeSeconds() };

    /// <summary>Boots as a player with a purchase behind him, at level 20 and after a long defeat.</summary>
    public void StartWithValuePacks()
    {
        Prefs.Player.SetInt(ValuePackControl.TIME_END_STAGE, 400);
        StartWithOffers(
            5,
            [],
            player => (player.Level, player.Deeds[Deed.Purchase], player.Deeds[Deed.StageLost]) = (20, 1, 1)
        );
    }

    /// <summary>Boots into the chapter that brings the shop's timed offer, and goes to the shop.</summary>
    public KickStartShopItem OpenKickStartShop()
    {
        StartWithOffers(12, ["kick_start_shop"]);
        SelectTab(BottomTabGroup.Shop);
        return Lobby.shopPanel.ChapterPack.kickStartShop;
    }

    public EndlessGoodiesControl OpenEndlessGoodies()
    {
        Press(OpenFromHome<EventsPanel>(Lobby.mainGameUI.eventsBtn).endlessBtn);
        return Lobby.endlessGoodiesPopup;
    }

    /// <summary>Opens the bag, and in it the first choice chest.</summary>
    public ChoiceChestPopup OpenChoiceChest()
    {
        TapHome(Lobby.mainGameUI.myBagBtn);
        RunFor(1.5f);
        Press(Lobby.myBagPopup.items.First(item => item.Data?.itemType == EquipmentType.Choice));
        return Lobby.choiceChestPopup;
    }
}
