namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("level_up_equipment")]
    private static Sound LevelUp() => new("""{"id":"item1"}""");

    [Fuzzes("equip_by_slot")]
    private static Sound Equip() => new("""{"addon_tower_1":"item1","addon_dojo_2":"","weapon":""}""");
}
