namespace Duskmere.Game.Tests;

/// <summary>The packs of a night: each has its sign, and some are after the hero.</summary>
public class PackTests : DrivenGame
{
    [Fact]
    public void EachPackIsAnnouncedAtItsGateUntilItComes()
    {
        var row = Row(1, count: 4, delay: 8);
        (row.limitSpawn, row.intervalTime) = (2, 10);
        StartBattle(SecondStage, row, Row(2));
        StartNight();
        var gate = Level.ZoneOf(row);
        for (int pack = 1; pack <= 2; pack++)
        {
            Assert.Empty(Signs());
            RunUntil(() => Signs().Count > 0, 12);
            Assert.Equal(gate.Node, Assert.Single(Signs()).Parent);
            Assert.Equal("2", Signs()[0].GetInChildren<WorldText>()!.Text);
            int before = Spawned();
            RunFor(3);
            Assert.Equal(before, Spawned());
            RunFor(2);
            Assert.Equal(before + 2, Spawned());
        }

        List<Node> Signs() =>
            [.. Level.spawn_zones.SelectMany(zone => zone.Node.Children).Where(sign => sign.IsActive)];
        int Spawned() => MapInitializer.instance.EnemyKilled + AIController.aiComponents.Count;
    }

    [Fact]
    public void NoSignOfAPackLiesUnderTheHerosSkills()
    {
        Viewport.Pixels = new(1280, 800);
        var row = Row(1, delay: 8);
        StartBattle(SecondStage, row, Row(2));
        StartNight();
        var gate = Level.ZoneOf(row);
        RunUntil(() => gate.Node.Children[0].IsActive, 12);
        var buttons = UltimateSkillController
            .Instance.activeUltimateSkillBtn.Node.Parent!.Children.Where(button => button.IsActive)
            .Select(button => button.Box().ScreenBounds)
            .ToList();
        Assert.NotEmpty(buttons);
        foreach (var button in buttons)
        {
            gate.Position = Camera.Main!.ScreenToWorld(button.Center);
            RunFrames(1);
            var sign = Camera.Main!.WorldToScreen(gate.Node.Children[0].Position);
            Assert.DoesNotContain(buttons, taken => taken.Contains(sign));
        }
    }

    [Fact]
    public void HuntersComeFromTheGateNearestToTheHeroAndGoForHimAlone()
    {
        var (row, other) = (Row(1, delay: 8), Row(1, delay: 999));
        (row.hunts, other.spawnZone) = (true, 1);
        StartBattle(SecondStage, row, other, Row(2));
        StartNight();
        var gate = Level.ZoneOf(other);
        Hero.Position = Navigation.NearestWalkable(
            gate.Position + 0.3f * (Level.mainBuilding.Position - gate.Position)
        );
        Hero.playerHealth.HP = Hero.playerHealth.maxHP = 1e6f;
        RunUntil(() => AIController.aiComponents.Count > 0, 12);
        var hunter = Assert.Single(AIController.aiComponents);
        Assert.True(hunter.Position.DistanceTo(gate.Position) < 5);
        RunFor(1);
        Assert.Equal(Hero.playerHealth, hunter.targetMove);
    }
}
