/*
 * Shows menu pieces outside any battle, filled with data made here instead of a player's. Both
 * samples call Prepare, build their nodes and hand them to Show, which wraps them in a popup on a
 * canvas of its own. The cards get their data before Show, while the rune tree gets its selections
 * after it.
 */
namespace Duskmere.Playtest;

/// <summary>The description cards, the difficulty chooser and the rune tree, with made-up contents.</summary>
internal static class MenuSamples
{
    /// <summary>
    /// One name and one story serve every card and rune here, so the texts differ only where a card
    /// adds its own numbers.
    /// </summary>
    private static readonly LocalizedString Name = new("holy_shield_name"),
        Story = new("holy_shield_description");

    [Sample("Menus/Cards")]
    private static void Cards(DrivenGame game)
    {
        game.Prepare();
        // Each Build returns the node for the column and hands out the component, which is filled
        // in below.
        var cards = Ui.Column(
            GunDescription.Build(out var gun),
            CharacterDescription.Build(out var hero),
            SynergyDescription.Build(out var synergy),
            DifficultyController.Build(out var chooser)
        );
        gun.data = new()
        {
            nameStringID = Name,
            descriptionStringID = Story,
            damage = 7,
            shotCooldown = 0.4f,
            numOfProjectiles = 1,
            maxAmmo = 12,
            reloadDuration = 1.5f,
        };
        hero.data = new()
        {
            nameStringID = Name,
            descriptionStringID = Story,
            portrait = Art.Get("Hero/Head"),
            startHP = 120,
        };
        // The same powerup stands twice, which gives the card two prerequisites to draw.
        synergy.data = new StatPowerup
        {
            nameStringID = Name,
            descriptionStringID = Story,
            icon = Art.Get("Icons/Shield"),
            prereqs = [HolyShield.Powerup, HolyShield.Powerup],
        };
        // Takes the first five paths of the catalogue. The null-forgiving mark rests on Find
        // knowing each path that the catalogue itself lists.
        chooser.modList.mods = [.. DifficultyCatalog.Paths.Take(5).Select(path => DifficultyCatalog.Find(path)!)];
        chooser.Init(3);
        Show("Loadout", cards);
    }

    [Sample("Menus/RuneTree")]
    private static void RuneTree(DrivenGame game)
    {
        game.Prepare();
        var tree = RuneTreeUI.Build(
            3,
            [Rune("Shield", 2), Rune("Sword", 1), Rune("Heart")],
            [Rune("Sun"), Rune("Moon", 1), Rune("Clock")],
            [Rune("Skull"), Rune("Trophy")]
        );
        Show("Runes", tree.Node);
        // One entry for each of the three rows, in the order passed to Build.
        tree.SetSelections([0, 1, -1]);

        // Runes differ only in icon and level; one given no level starts at 0, as Heart does.
        static RuneData Rune(string icon, int level = 0) =>
            new()
            {
                icon = Art.Get("Icons/" + icon),
                level = level,
                costPerLevel = 10,
                nameStringID = Name,
                descriptionStringID = Story,
            };
    }

    private static void Show(string title, Node body) =>
        Scene
            .Add(Canvas.Create("Sample").Node)
            .With(Lakeside.Sky(), Lakeside.Land())
            .AddChild(Ui.Popup<Panel>(title, _ => body))
            .Require<Panel>()
            .Show();
}
