namespace Duskmere.Playthrough;

public sealed class ContentTests
{
    [Fact]
    public void TheCheckFindsNoProblems()
    {
        using var check = Launched.Ours("Playtest", ["check"]);
        var (code, output, problems) = check.Finish();
        Assert.True(code == 0, problems);
        Assert.Contains("\"problems\":0", output);
    }
}
