/*
 * Builds art libraries from small SVG sheets held in memory, and checks how sprites, shared pieces
 * and limbs are resolved and which problems are reported. A last test checks that content lookup
 * stays within its folder.
 */
namespace Duskmere.Engine.Tests;

public sealed class ArtLibraryTests
{
    private static (string, string) Sheet(string name, string body) =>
        (name, $"<svg xmlns='http://www.w3.org/2000/svg'>{body}</svg>");

    [Fact]
    public void ASpriteTakesItsPiecesFromItsOwnSheetFirstAndThenFromAnyOther()
    {
        var library = new ArtLibrary([
            Sheet(
                "a",
                "<g id='_eye'><circle r='1'/></g><g id='_horn'><circle r='2'/></g><g id='_tail'><circle r='3'/></g>"
            ),
            Sheet(
                "b",
                "<g id='_eye'><circle r='4'/></g><symbol id='Mob/Imp' viewBox='-10 -30 20 40'><use href='#_eye'/><use href='#_horn'/></symbol>"
            ),
        ]);
        var sprite = library.Sprites["Mob/Imp"];
        var pieces = library
            .MarkupOf(sprite)
            .Elements()
            .Select(use => library.Follow(use, use.Attribute("href")!.Value)!);
        // SVG counts y downwards and the game upwards: the view box spans -30 to 10, which flips
        // to -10 to 30, so the box starts at -10.
        Assert.Equal(new Rect(-10, -10, 20, 40), sprite.Box);
        // The eye exists in both sheets and comes from the sprite's own (radius 4, not 1); the
        // horn exists only in the other.
        Assert.Equal([4, 2], pieces.Select(piece => (int)piece.Elements().Single().Attribute("r")!));
        Assert.Empty(library.Problems());
    }

    [Fact]
    public void ALimbIsFoundWhereItsDrawingPutsIt()
    {
        var library = new ArtLibrary([
            Sheet(
                "a",
                "<g id='_dog'><g data-limb='Leg 3 -4'><circle r='1'/></g></g>"
                    + "<symbol id='Dog' viewBox='0 0 1 1'><g transform='translate(10 -20) scale(-2 2)'><use href='#_dog' x='1'/></g></symbol>"
            ),
        ]);
        // The limb at (3, -4) moves by x = 1 to (4, -4), scales to (-8, -8), shifts to (2, -28),
        // and flips to (2, 28).
        Assert.Equal([new Limb("Leg", new Vector2(2, 28))], library.LimbsOf(library.Sprites["Dog"]));
        Assert.Empty(library.Problems());
    }

    [Fact]
    public void FaultySheetsAreReportedAndTheRestIsRead()
    {
        const string Coin = "<symbol id='Coin' viewBox='0 0 1 1'><use href='#_gone'/><text/></symbol>";
        var library = new ArtLibrary([
            Sheet("torn", "<g>"),
            Sheet("a", Coin),
            Sheet("b", "<symbol id='Coin' viewBox='0 0 2 2'/>"),
        ]);
        // Of two symbols with the same name the first sheet's is kept, so its missing piece and
        // its text element are reported below.
        Assert.Equal("a", library.Sprites["Coin"].Sheet);
        Assert.Collection(
            library.Problems(),
            problem => Assert.StartsWith("torn", problem),
            problem => Assert.Contains("both a and b", problem),
            problem => Assert.Contains("_gone", problem),
            problem => Assert.Contains("\"text\", which cannot be drawn", problem)
        );
    }

    [Fact]
    public void ANameCannotReachOutsideTheContentFolder()
    {
        // Shows that lookup works at all, so that the null below means a refusal.
        Assert.NotNull(Content.Find("fonts/Nunito-ExtraBold.ttf.br"));
        Assert.Null(Content.Find("../Duskmere.slnx"));
    }
}
