/*
 * Registers one template and loads it by its short skill name and by its full path: both give the
 * same component, and a type it lacks gives null.
 */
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
}
