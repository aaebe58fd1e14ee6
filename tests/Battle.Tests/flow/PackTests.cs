/*
 * Drives nights through the inherited game harness and checks the signs that announce packs of
 * enemies at a gate, and whom the enemies go after. Each test describes its enemies in rows,
 * starts a battle from them, lets night fall and runs game time forward while it reads sign nodes
 * and enemy counts. The tests that compare sets of active signs first wait for those of the day to
 * fade, since these would be counted too.
 */
namespace Duskmere.Game.Tests;

/// <summary>The packs of a night: each has its sign, and some are after the hero.</summary>
public class PackTests : DrivenGame
{
    /// <summary>Seconds in which the signs of the day fade.</summary>
    private const float UntilDayIsGone = 0.5f;

    [Fact]
    public void EachPackIsAnnouncedAtItsGateUntilItComes()
    {
        // Four enemies with at most two at a time make two packs, so the loop runs twice and
        // expects the text 2 each time.
        var row = Row(1, count: 4, delay: 8);
        (row.limitSpawn, row.intervalTime) = (2, 10);
        StartBattle(SecondStage, row, Row(2));
        StartNight();
        RunFor(UntilDayIsGone);
        var gate = Level.ZoneOf(row);
        for (int pack = 1; pack <= 2; pack++)
        {
            Assert.Empty(Signs());
            RunUntil(() => Signs().Count > 0, 12);
            Assert.Equal(gate.Node, Assert.Single(Signs()).Parent);
            Assert.Equal("2", Signs()[0].GetInChildren<WorldText>()!.Text);
            // The sign leads its pack by three to five seconds: nothing has come after 3, and both
            // enemies are there after 3 + 2.
            int before = Spawned();
            RunFor(3);
            Assert.Equal(before, Spawned());
            RunFor(2);
            Assert.Equal(before + 2, Spawned());
        }

        List<Node> Signs() =>
            [.. Level.spawn_zones.SelectMany(zone => zone.Node.Children).Where(sign => sign.IsActive)];
        // Adds the killed to the living, so an enemy that dies meanwhile does not lower the count.
        int Spawned() => MapInitializer.instance.EnemyKilled + AIController.aiComponents.Count;
    }

    [Fact]
    public void AGatesSignsTellOfAllThatIsStillToComeThroughIt()
    {
        const int GraveHound = 1210004;
        // Both rows come through one gate in wave 1. The first arrives as 7, 7, 7 and 1, so its
        // sign goes from 22 to 15 to 8.
        var (many, others) = (Row(1, count: 22, delay: 8), Row(1, count: 7, mob: GraveHound, delay: 10));
        (many.limitSpawn, many.intervalTime) = (7, 2);
        StartBattle(SecondStage, many, others, Row(2));
        StartNight();
        RunFor(UntilDayIsGone);
        var gate = Level.ZoneOf(many);
        List<string> told = [];
        RunUntil(
            () =>
            {
                var signs = string.Join(
                    " + ",
                    gate.Node.Children.Where(sign => sign.IsActive)
                        .Select(sign => sign.GetInChildren<WorldText>()!.Text)
                );
                // Notes changes only. The default for an empty list keeps a gate without signs
                // from being noted at the start, but the blank after the last sign is noted.
                if (told.LastOrDefault("") != signs)
                    told.Add(signs);
                // 29 is 22 + 7, so the watch ends once both rows have come in full.
                return MapInitializer.instance.EnemyKilled + Enemies.Count == 29;
            },
            25
        );
        // Once the last announced pack is here, the signs fade with what has yet to be announced.
        Assert.Equal(["22", "22 + 7", "15 + 7", "8 + 7", ""], told);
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
        // Without a button the loop below would pass without checking anything.
        Assert.NotEmpty(buttons);
        foreach (var button in buttons)
        {
            // Puts the gate right behind a button, then gives the sign a frame to move clear of
            // this button and the others.
            gate.Position = Camera.Main!.ScreenToWorld(button.Center);
            RunFrames(1);
            var sign = Camera.Main!.WorldToScreen(gate.Node.Children[0].Position);
            Assert.DoesNotContain(buttons, taken => taken.Contains(sign));
        }
    }

    [Fact]
    public void OnlyTheKindsThatHuntGoForAHeroWhoIsFarAway()
    {
        const int GraveHound = 1210004;
        StartBattle(SecondStage, Row(1, mob: GraveHound), Row(1), Row(2));
        StartNight();
        Hero.Position = Level.mainBuilding.Position + new Vector2(0, -20);
        RunUntil(() => AIController.aiComponents.Count == 2, 12);
        RunFor(1);
        // The equality works both ways: a hound must target the hero, and the other kind must not.
        Assert.All(
            AIController.aiComponents,
            enemy => Assert.Equal(enemy.id == GraveHound, enemy.targetMove == Hero.playerHealth)
        );
    }
}
