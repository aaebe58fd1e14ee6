/*
 * Reaches the companion screens by pressing real buttons, and fills a save with companions for a
 * skipped-to chapter. StartWithCompanions boots the game and leaves it on the loadout, where the
 * buttons that the Open methods press are found. SkipCompanions needs no screen: it writes
 * straight into the player, scaled by how many chapters ago each feature opened.
 */
using Duskmere.Server;
using static kwb.Data.GameFeatureUnlock;

namespace Duskmere.Testing;

// Shortcuts to the screens of the side-kicks, the mounts and the tech parts.
public partial class DrivenGame
{
    /// <summary>Boots into an empty town with the three open but nothing given, and taps its way to the building tab.</summary>
    public void StartWithCompanions(Action<Player> edit) =>
        StartAtLoadout(player =>
        {
            foreach (var feature in new[] { UNLOCK_SIDEKICK, UNLOCK_MOUNT, UNLOCK_TECHPART })
                player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
            // Runs last, so a test can override the statuses set above.
            edit(player);
        });

    public SideKickPanel OpenSideKicks()
    {
        Press(Lobby.buildingPanel.sidekickBtn);
        return Lobby.sideKickPanel;
    }

    public MountPanel OpenMounts()
    {
        Press(Lobby.buildingPanel.mountBtn);
        return Lobby.mountPanel;
    }

    public TechPartPanel OpenTechParts()
    {
        Press(Lobby.buildingPanel.equipmentBtn);
        Press(Lobby.equipmentPanel.techPartDoor.entry.button);
        return Lobby.techPartPanel;
    }

    /// <summary>About what the bot has made of the goods that the chapters before have paid.</summary>
    [ChapterSkip]
    private static void SkipCompanions(DrivenGame game, Player player, int chapter)
    {
        if (ChaptersWith(UNLOCK_SIDEKICK) is >= 0 and var camped)
        {
            var sideKicks = player.SideKicks;
            sideKicks.Draws = 15 + 12 * camped;
            // The second side-kick joins at three chapters past the unlock: 15 + 12 * 3 = 51
            // draws, where two give only 39.
            int[] team = sideKicks.Draws >= 45 ? [SideKickId.WoodKeeper, SideKickId.Veteran] : [SideKickId.WoodKeeper];
            foreach (var (slot, id) in team.Index())
                (sideKicks.Slots[slot], sideKicks.Levels[id]) = (id, 9 + 2 * camped);
        }
        if (ChaptersWith(UNLOCK_MOUNT) is >= 0 and var stabled)
        {
            player.Mounts.Ridden = stabled >= 2 ? MountId.Bear : MountId.Horse;
            player.Mounts.Unlocked[player.Mounts.Ridden] = new()
            {
                Level = 3 + stabled / 2,
                Step = stabled >= 6 ? 1 : 0,
            };
        }
        if (ChaptersWith(UNLOCK_TECHPART) is >= 0 and var tinkered)
        {
            var kinds = TechPartKind.All(game.Server.Tables);
            // In each run of three slots, the unlock chapter fills the first, the next chapter the
            // second too, and later ones all.
            foreach (var (slot, key) in TechPartRules.SlotKeys.Index().Where(each => each.Index % 3 <= tinkered))
            {
                var kind = kinds.FindAll(each => each.Type == TechPartRules.TypeOfSlot(slot))[slot % 3];
                // Only the first of three gets rarer: one step at three chapters, two from six on.
                var rarity = slot % 3 == 0 ? Rarity.Good + Math.Min(tinkered / 3, 2) : Rarity.Good;
                player.TechParts.Worn[key] = player.TechParts.Add(kind.Id, rarity).Id;
            }
        }

        // Zero in the unlock chapter itself. A feature that no chapter unlocks comes out far below
        // zero, so its block is skipped.
        int ChaptersWith(GameFeatureUnlock feature) =>
            player.Campaign.Chapter - game.Server.Tables.FeatureChapters.GetValueOrDefault(feature, int.MaxValue);
    }
}
