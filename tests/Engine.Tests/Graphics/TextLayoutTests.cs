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
    // Between any two signs, but not before a closing mark or after an opening one.
    [InlineData("金貨がもらえます", 4, "金貨がも|らえます")]
    [InlineData("金貨がも。もら「えた", 4, "金貨が|も。もら|「えた")]
    [InlineData("もらう20%の金", 4, "もらう|20%の金")]
    // Loanwords and counts stay whole.
    [InlineData("次のタワーを建てる", 4, "次の|タワーを|建てる")]
    [InlineData("次の敵は3体だけ", 5, "次の敵は|3体だけ")]
    // Rather where a phrase ends, but not for the price of a further line.
    [InlineData("金貨と銀貨をもらえた", 5, "金貨と銀貨|をもらえた")]
    [InlineData("町で勇者を助けよう", 6, "町で勇者を|助けよう")]
    [InlineData("금화를 더 받아요", 5, "금화를|더받아요")]
    // One or two signs are not left alone at the end.
    [InlineData("金貨がもらえた", 6, "金貨がも|らえた")]
    // Where a Thai word ends, which is marked unseen.
    [InlineData("ทอง\u200bเพิ่ม\u200bรับ", 4, "ทอง|เพมรบ")]
    [InlineData("금화를 더", 3, "금화를|더")]
    // A long word at its soft hyphen, which is seen only there.
    [InlineData("Armbrust\u00adschützen", 6, "Armbrust-|schützen")]
    [InlineData("Armbrust\u00adschützen", 20, "Armbrustschützen")]
    // A short word takes along the one before it, but not onto a further line.
    [InlineData("금화를 더 많이 받아 요", 8, "금화를더많이|받아요")]
    [InlineData("더 많이받아요 금화", 7, "더많이받아요|금화")]
    public void EachScriptBreaksInItsOwnWay(string text, int signs, string lines)
    {
        layout.Set(text, Style, new Vector2(signs * Style.Size, 0));
        var rows = layout.Letters.ToArray().GroupBy(letter => letter.Position.Y);
        Assert.Equal(lines, string.Join('|', rows.Select(row => string.Concat(row.Select(Written)))));

        // Of a Thai letter with its marks, the consonant is enough.
        static char Written(TextLayout.Letter letter) =>
            letter.Glyph.Character is >= '\ue000' and var stack
                ? (char)('ก' + (stack - '\ue000') / 66)
                : letter.Glyph.Character;
    }

    [Fact]
    public void ThaiMarksStandOnTheirConsonant()
    {
        // The last word's vowel is a ring below the tone, and a letter of its own.
        layout.Set("ป่าที่น้ำ", Style);
        Assert.Equal(
            [Stack('ป', 0, 1), 'า', Stack('ท', 3, 1), Stack('น', 7, 2), 'า'],
            layout.Letters.ToArray().Select(letter => letter.Glyph.Character)
        );
        Assert.All(layout.Letters.ToArray(), letter => Assert.Contains("Mitr", letter.Glyph.Face.Name));

        static char Stack(char consonant, int vowel, int tone) =>
            (char)('\ue000' + (consonant - 'ก') * 66 + vowel * 6 + tone);
    }

    [Fact]
    public void ATextTakesOnTheSignsOfTheLanguage()
    {
        layout.Set("A直", Style);
        var before = layout.Letters.ToArray();
        TextStyle.UsualScript = Script.Chinese;
        layout.Set("A直", Style);
        Assert.Equal([true, false], before.Zip(layout.Letters.ToArray(), (a, b) => a.Glyph.Face == b.Glyph.Face));
        layout.Set("A直", Style with { Script = Script.Japanese });
        Assert.Equal(before[1].Glyph.Face, layout.Letters[1].Glyph.Face);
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
        // With room for another line, no word is cut in two unseen.
        layout.Set("Barracks", Style with { MinSize = least, Wrap = true }, box with { Y = 0 });
        Assert.Equal(overflows, layout.Overflows);
    }
}
