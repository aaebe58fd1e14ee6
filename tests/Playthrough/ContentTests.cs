using System.Numerics;
using Duskmere.Engine;
using Duskmere.Playtest;
using Duskmere.Testing;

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
        foreach (string text in (string[])["Fine", "RAW_KEY", "Wave {0}", "Far too long for the box that it was given"])
            canvas.AddChild("Label").With(new Label { Text = text }).Box().Size = new Vector2(300, 60);
        Assert.Equal(["Far", "RAW", "Wav"], TextChecks.OnScreen(game).Select(problem => problem[1..4]));
    }

    public sealed class Loose : Component
    {
        public Node required = null!;
        public Node[] gaps = new Node[1];
        public Node? optional;

        [Transient]
        public Node found = null!;
    }
}
