namespace Duskmere.Engine.Tests;

public sealed class TextLayoutTests
{
    private static readonly TextStyle Style = new(Font.Display, 40) { Wrap = true };

    private readonly TextLayout layout = new();

    [Theory]
    [InlineData("a<br>b", "a\nb")]
    [InlineData("<color=#f00><size=150%><b>a</b></size></color>", "a")]
    [InlineData("1 < 2 > 0 <Name>", "1 < 2 > 0 <Name>")]
    [InlineData("</color></size><size=>a<color=nonsense>b<", "ab<")]
    public void TagsAreTakenOutAndAllElseStays(string text, string plain) => Assert.Equal(plain, RichText.Plain(text));

    [Fact]
    public void TagsNest()
    {
        layout.Set("a<color=#ff0000>b<size=150%><color=\"white\">c</color>d</size></color>e", Style);
        Assert.Equal(
            [(null, 40), (Color.Red, 40), (Color.White, 60), (Color.Red, 60), (null, 40)],
            layout.Letters.ToArray().Select(letter => (letter.Color, letter.Size))
        );
    }

    [Fact]
    public void LinesBreakBetweenWordsAndATextFitsItsOwnMeasure()
    {
        float width = TextLayout.Measure("Wave WWW", Style).X;
        Assert.True(width > TextLayout.Measure("Wave iii", Style).X + 40);
        layout.Set("Wave WWW Wave", Style, new Vector2(width, 0));
        Assert.Equal((2, width, false), (layout.LineCount, layout.Size.X, layout.Overflows));
        Assert.Equal(7, layout.Letters.ToArray().Count(letter => letter.Position.Y == layout.Letters[0].Position.Y));
    }

    [Fact]
    public void ANumberKeepsItsUnit()
    {
        layout.Set("Wave 60 s", Style, new Vector2(TextLayout.Measure("Wave 60", Style).X, 0));
        Assert.Equal(4, layout.Letters.ToArray().Count(letter => letter.Position.Y == layout.Letters[0].Position.Y));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(36, true)]
    [InlineData(20, false)]
    public void ATextShrinksToFitButNoFurtherThanItMay(float least, bool overflows)
    {
        var box = TextLayout.Measure("Barracks", Style) * new Vector2(0.7f, 1);
        layout.Set("Barracks", Style with { MinSize = least }, box);
        Assert.Equal(overflows, layout.Overflows);
        Assert.InRange(layout.Letters[0].Size, MathF.Max(least, 26), 40);
    }
}
