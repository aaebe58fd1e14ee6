/*
 * Runs the content check over the real game, then feeds its parts small faulty examples to prove
 * that they notice. Each example mixes faults with harmless neighbours, and the expected lists are
 * complete, so a false alarm fails a test as surely as a missed fault.
 */
using System.Numerics;
using Duskmere.Engine;
using Duskmere.Playtest;
using Duskmere.Testing;
using kwb;

namespace Duskmere.Playthrough;

public sealed class ContentTests
{
    [Fact]
    public void TheCheckFindsNoProblems()
    {
        using var check = Launched.Tool("check");
        var (code, output, problems) = check.Finish();
        Assert.True(code == 0, problems);
        Assert.Contains("\"problems\":0", output);
    }

    [Fact]
    public void TheCheckNoticesLooseEndsAndBrokenTexts()
    {
        using var game = new DrivenGame();
        Templates.Register("Loose", () => new Node().With(new Loose()));
        Assert.Equal(
            ["Loose: Loose.required is not wired", "Loose: Loose.gaps is not wired"],
            TemplateChecks.ProblemsOf("Loose")
        );

        var canvas = Scene.Add(Canvas.Create("Texts").Node);
        // "Fine" must pass and the other three must each be reported once. The slice skips the
        // opening quote and keeps three letters; the expected order is not that of the labels.
        foreach (string text in (string[])["Fine", "RAW_KEY", "Wave {0}", "Far too long for the box that it was given"])
            canvas.AddChild("Label").With(new Label { Text = text }).Box().Size = new Vector2(300, 60);
        Assert.Equal(["Far", "RAW", "Wav"], TextChecks.OnScreen(game).Select(problem => problem[1..4]));
    }

    [Fact]
    public void TheCheckNoticesWhatOutgrowsItsPictureAndWordsThatAControlHalfCovers()
    {
        using var game = new DrivenGame();
        var canvas = Scene.Add(Canvas.Create("Crowded").Node);
        // The buttons are placed from the centre of a stack 400 wide, where the words are. "Half"
        // covers 0 to 100, the right half of the words; "Whole" covers -200 to 200, which is no
        // fault; "Free" covers 100 to 200 and misses them.
        canvas.With(
            Ui.Card().Size(400, 200).With(Ui.Column(Words("Low"), Words("Tall").Height(190)).At(Spot.Top)),
            UnderControl("Half", 50, 100).At(Spot.Top),
            UnderControl("Whole", 0, 400).At(Spot.Top, 0, -200),
            UnderControl("Free", 150, 100).At(Spot.Top, 0, -400)
        );
        // Cutting at " the " and " by " leaves the words and the verdict, without the details that
        // follow.
        Assert.Equal(
            ["\"Low\" outgrows", "\"Tall\" outgrows", "\"Half\" is half covered"],
            Crowding.In(game).Select(fault => fault.Split(" the ")[0].Split(" by ")[0])
        );

        static Node Words(string text) => Ui.Number(out _).Shows(text);

        static Node UnderControl(string text, float x, float width) =>
            Ui.Stack(
                400,
                100,
                Words(text).At(Spot.Centre),
                Ui.Button(out _, out _, field: "Control").Size(width, 100).At(Spot.Centre, x)
            );
    }

    /// <summary>
    /// Only the beginning of the answer is compared, up to the length of the expected fault. Where
    /// none is expected, an unwanted fault is cut to "", which still differs from null.
    /// </summary>
    [Theory]
    [InlineData("第{0}波、+20%", null)]
    [InlineData("3 Nächte lang Welle {0}: 20 % mehr", null)]
    [InlineData("Welle {0}: 2 % mehr", "does not give the figures")]
    [InlineData("Welle: 20 % mehr", "must hold \"{0}\"")]
    [InlineData(" ", "is empty")]
    public void ATranslationSaysWhatTheEnglishDoes(string text, string? fault) =>
        Assert.Equal(
            fault,
            TextChecks.FaultOf("KEY", text, "Three nights of wave {0}: 20% more")?[..(fault?.Length ?? 0)]
        );

    /// <summary>
    /// The first two fields must be reported, the array for its one empty place; the nullable field
    /// and the transient one must not.
    /// </summary>
    public sealed class Loose : Component
    {
        public Node required = null!;
        public Node[] gaps = new Node[1];
        public Node? optional;

        [Transient]
        public Node found = null!;
    }
}
