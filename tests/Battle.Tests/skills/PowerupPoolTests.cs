/*
 * Checks what the power-up generator lets into a draw, and beside it the export of a profile and
 * the text on a card. The draw tests fill the pool themselves and ask for at least as many as can
 * qualify, so the outcome does not hang on chance.
 */
namespace Duskmere.Game.Tests;

public sealed class PowerupPoolTests : PowerupTest
{
    [Fact]
    public void ADrawReturnsOnlyWhatQualifiesEvenWhenThatIsTooLittle()
    {
        var generator = PowerupGenerator.Instance;
        StatPowerup first = new(),
            second = new() { level = 4 };
        var needsFirst = new StatPowerup { anyPrereqFulfill = true, prereqs = [first, second] };
        generator.powerupPool.Clear();
        generator.AddToPool([
            first,
            second,
            second,
            needsFirst,
            new StatPowerup { level = 5 },
            new StatPowerup { powerupType = PowerupType.Passive },
        ]);
        // Five are asked for and two come. The repeated entry counts once, needsFirst still waits,
        // and neither the entry of level 5 nor the passive one qualifies.
        Assert.True(
            generator.GetRandomCharacterProfile(5) is { Count: 2 } drawn
                && drawn.Contains(first)
                && drawn.Contains(second)
        );
        // This one went in twice and is taken out once, which does not open needsFirst. Taking out
        // first, which went in once, does.
        generator.RemoveFromPool(second);
        Assert.DoesNotContain(needsFirst, generator.GetRandom(5));
        generator.RemoveFromPool(first);
        Assert.Contains(needsFirst, generator.GetRandom(5));
    }

    [Fact]
    public void APoolMayHoldNamelessAndRepeatedPowerups()
    {
        // The battle's own generator has to be gone before another takes its place, hence the
        // frames in between.
        PowerupGenerator.Instance.Node.Destroy();
        RunFrames();
        var generator = Place(
            new PowerupGenerator
            {
                profile = new() { powerupPool = [HolyShield.Powerup, HolyShield.Powerup, new StatPowerup()] },
            }
        );
        // Three entries give one level record and two draws: the shield counts once in both, and
        // the nameless power-up can be drawn without having a record.
        Assert.Equal((1, 2), (generator.powerUpLevels.Count, generator.GetRandom(3).Count));
    }

    [Fact]
    public void AProfileIsExportedWithItsReferencesAsNames()
    {
        using var folder = new TemporaryFolder();
        Assert.True(DataFolder.TryOpen(folder.Location));
        var ring = new StatPowerup { nameStringID = new("ring"), icon = Art.Get("Icons/Star") };
        // The ring requires itself, so writing prerequisites out in full would never end. A name
        // in their place breaks the circle.
        ring.prereqs.Add(ring);
        new PowerupPoolProfile { powerupPool = [ring] }.LoadJson();
        DataFolder.Close();
        Assert.Contains("\"prereqs\":[\"ring\"]", File.ReadAllText(folder["Resources/Json/ring.txt"]));
    }

    [Fact]
    public void ACardListsItsChangesAndSkipsStatsWithoutALabel()
    {
        // A fraction becomes a percentage, 0.15 giving +15%, while a flat -2 stays as it is. Gains
        // and losses differ in colour, and Armor leaves no line at all.
        var card = new StatPowerup
        {
            statChanges =
            [
                new() { type = StatType.BulletDamage, value = 0.15f },
                Flat(StatType.Armor, 1),
                Flat(StatType.MaxAmmo, -2),
            ],
        };
        Assert.Equal(
            "Bullet damage <color=#f5d6c1>+15%</color><br>Max ammo <color=#fd5161>-2</color><br>",
            card.description
        );
    }
}
