/*
 * Lets the playtest tool play whole campaigns and judges them by the JSON report that it prints
 * last. The nested classes inherit Play, which runs the tool and parses the report, and Numbers,
 * which reads a list of integers out of it.
 */
using System.Text.Json;
using Duskmere.Testing;

namespace Duskmere.Playthrough;

public abstract class CampaignTests
{
    // Classes run side by side, and the tests of one do not.
    public sealed class Newcomer : CampaignTests
    {
        [Fact]
        public void ANewcomerIsTaughtTheGameAndTheLobbyAndWinsThreeChapters()
        {
            var report = Play("--chapters", "3");
            Assert.True(report.GetProperty("won").GetBoolean());
            // A defeat in chapter 3 is allowed; one in the first two is not.
            Assert.DoesNotContain(Numbers(report, "defeated_in"), chapter => chapter <= 2);
        }

        [Fact]
        public void AGamepadAloneGetsThroughTwoChaptersAndTheirGuides() =>
            Assert.True(Play("--chapters", "2", "--gamepad").GetProperty("won").GetBoolean());
    }

    public sealed class LateChapter : CampaignTests
    {
        [Fact]
        public void WhatTheEarlierChaptersPayIsEnoughForALateOneAndForEveryFeatureAndMode()
        {
            var report = Play("--from", "15", "--days", "0");
            Assert.True(report.GetProperty("won").GetBoolean());
            var unused = report.GetProperty("unused");
            Assert.True(
                unused.GetArrayLength() == 0,
                $"{unused} was not used on the day that it opened, as {nameof(FeatureUse)} counts it."
            );
            Assert.InRange(report.GetProperty("modes_played").GetInt32(), 4, 5);
        }
    }

    public sealed class Idler : CampaignTests
    {
        /// <summary>
        /// Range takes a start and a count, so 16 numbers from 3 are chapters 3 to 18: each must be
        /// lost, in this order.
        /// </summary>
        [Fact]
        public void NoChapterIsWonByStandingStill() =>
            Assert.Equal(Enumerable.Range(3, 16), Numbers(Play("--idle", "--from", "3", "--chapters", "18"), "lost"));
    }

    /// <summary>
    /// Only the last line of the output is parsed, so the tool may print progress before it. A
    /// failed run shows its errors and output instead of a parsing error.
    /// </summary>
    private static JsonElement Play(params string[] options)
    {
        using var bot = Launched.Tool(["play", .. options]);
        var (code, output, errors) = bot.Finish();
        Assert.True(code == 0, errors + output);
        return JsonDocument.Parse(output.Trim().Split('\n')[^1]).RootElement;
    }

    private static IEnumerable<int> Numbers(JsonElement report, string key) =>
        report.GetProperty(key).EnumerateArray().Select(number => number.GetInt32());
}
