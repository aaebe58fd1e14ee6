/*
 * Puts the hero far from a fight and reads which portrait the edge of the screen shows. Reports
 * come from attacks on a building, from a direct call or from the last enemy of a night, and each
 * test ends by asking Shown for the one visible sign.
 */
namespace Duskmere.Game.Tests;

/// <summary>What the screen's edge tells of a fight that is out of view.</summary>
public class RaidSignTests : TownTest
{
    private const int Brute = 1220000;

    [Fact]
    public void TheEdgeShowsTheStrongestAttackerOfABuildingUntilItIsInView()
    {
        StartQuietNight();
        var house = AddPlot("house", Field);
        house.LoadData(3, BuildingSkillId.House);
        // Fifty units away the house is out of view; the later move to ten units brings it into
        // view and must remove the sign.
        Hero.Position = Field - new Vector2(0, 50);
        Attack(Gloomling);
        Assert.Equal(ShowIndicatorEnemy.iconEnemy(Gloomling), Shown());

        Attack(Brute);
        Assert.Equal(ShowIndicatorEnemy.iconEnemy(Brute), Shown());

        Hero.Position = Field - new Vector2(0, 10);
        RunFor(1);
        Assert.Null(Shown());

        void Attack(int id)
        {
            // Much health and little damage keep both the attacker and the house standing while
            // the signs change.
            SpawnEnemy(Field + new Vector2(0, 3), id, hp: 1e6f, damage: 1);
            RunFor(2);
        }
    }

    [Fact]
    public void WhatHasComeOffABossIsShownAsItLooks()
    {
        StartQuietNight();
        var head = EnemySkillsUtilities.Take(BossEffects.Head)!.Require<AIComponent>();
        RaidSign.Report(Hero.Position + new Vector2(0, 80), head);
        RunFor(0.2f);
        Assert.Equal(Art.Get("Enemy/HydraHead"), Shown());
    }

    [Fact]
    public void TheEdgeLeadsToTheLastEnemyOfANight()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        StartNight();
        Hero.Position = Level.spawn_zones[0].Position - new Vector2(0, 60);
        RunFor(2.5f);
        Assert.Equal(ShowIndicatorEnemy.iconEnemy(Gloomling), Shown());
    }

    /// <summary>
    /// Returns null when no sign is visible and fails when there is more than one, so each
    /// comparison also proves that signs do not pile up.
    /// </summary>
    private Sprite? Shown()
    {
        var signs = Level.raidSigns.FindAll(sign => sign.face.IsActive);
        return signs.Count == 0 ? null : Assert.Single(signs).portrait.Require<SpriteRenderer>().Sprite;
    }
}
