/*
 * Buys one improvement through the lobby's own screens and then measures how hard a tower's first
 * arrow hits, in two games that share one save folder. The first game is disposed of before the
 * second opens, so the second reading can rest only on what was written to that folder. FirstArrow
 * builds the same scene in both games, which makes the two numbers comparable.
 */
namespace Duskmere.Game.Tests;

/// <summary>What is bought in the lobby makes the town hit harder, at once and after a restart.</summary>
public sealed class GrowthTests : IDisposable
{
    private const int ArrowTowerItem = 3100009;

    private readonly TemporaryFolder save = new();

    public void Dispose() => save.Dispose();

    /// <summary>
    /// The "nothing" row is the control that pins an unimproved arrow at 26. The others then expect
    /// 26 * 1.1 = 28.6 and 26 * 1.04 = 27.04, so the 0.05 tolerance still tells the rows apart.
    /// </summary>
    [Theory]
    [InlineData("nothing", 1f)]
    [InlineData("building level", 1.1f)]
    [InlineData("talent", 1.04f)]
    public void ABuyRaisesTheDamageOfTheNextBattle(string buy, float growth)
    {
        const float unimproved = 26;
        using (var game = new DrivenGame(dataFolder: save.Location))
        {
            game.StartAtTab(
                buy == "talent" ? BottomTabGroup.Talents : BottomTabGroup.Buildings,
                player => player.Inventory.Fragments[ArrowTowerItem] = 5
            );
            var lobby = game.Lobby;
            if (buy == "talent")
            {
                game.Press(lobby.talentPanel.img_tut!);
                game.Press(lobby.talentPanel.popupTalentLevelup.upLevelBtn!);
            }
            else if (buy == "building level")
            {
                game.Press(lobby.buildingListPanel.listBuildingTower[0]);
                game.Press(lobby.buildingInfoPopup.upgradeBuildingBtn);
                Assert.False(lobby.buildingInfoPopup.upgradeBuildingBtn.Node.IsActive);
                game.Press(lobby.buildingInfoPopup.closeButton!);
            }
            game.SelectTab(BottomTabGroup.Home);
            Assert.Equal(unimproved * growth, FirstArrow(game), 0.05f);
        }

        using var restarted = new DrivenGame(dataFolder: save.Location);
        restarted.StartEmptyTown();
        Assert.Equal(unimproved * growth, FirstArrow(restarted), 0.05f);
    }

    /// <summary>The hit points that an arrow tower's first hit takes, far from the hero and the keep.</summary>
    private static float FirstArrow(DrivenGame game)
    {
        var field = new Vector2(-12, 32);
        game.AddPlot("tower", field).LoadData(1, BuildingSkillId.ArrowTower);
        game.StartNight();
        game.Hero.Position = new(5, -34);
        // The huge health keeps a single arrow from killing the enemy, so the loss read below is
        // the whole damage. Switching its agent off keeps it standing 4 units from the tower.
        var enemy = game.SpawnEnemy(field + new Vector2(4, 0), hp: 100_000, damage: 1);
        enemy.agent!.Enabled = false;
        game.RunUntil(() => enemy.enemyHealth.isDamaged);
        return enemy.enemyHealth.maxHP - enemy.enemyHealth.HP;
    }
}
