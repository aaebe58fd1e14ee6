namespace Duskmere.Game.Tests;

public sealed class PackagedAssetTests : EngineTest
{
    [Fact]
    public void OnePathCanBeLoadedAsATemplateAndAsItsComponent()
    {
        Templates.Register("Skills/Probe", () => new Node().With(new Group()));
        var loader = Place(new LoadResourcesController());

        Assert.Same(loader.LoadPrefSkillByName("Probe")!.Get<Group>(), loader.Load<Group>("Skills/Probe"));
        Assert.NotNull(loader.Load<Group>("Skills/Probe"));
        Assert.Null(loader.Load<Sprite>("Skills/Probe"));
    }

    [Fact]
    public void TheTextTableKeepsQuotedCommasAndTheFirstOfTwoKeys()
    {
        var table = new CSVLoader
        {
            csvFile = "\"key\",\"en\",\"fr\"\n\"a\", \"one, two\",\"un\"\n\"a\",\"again\",\"x\"\n\"b\",\"only\"\n",
        };

        Assert.Equal(new() { ["a"] = "one, two", ["b"] = "only" }, table.GetDictionaryValues("en"));
        Assert.Equal(new() { ["a"] = "un" }, table.GetDictionaryValues("fr"));
    }
}
