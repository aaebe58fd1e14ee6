namespace kwb.RuneSystem;

/// <summary>"Silver Tips": crews and towers put silver marks on what they hit.</summary>
public sealed class TownModRune_14100048 : TownModRune
{
    protected override void Init(float x, float y) => Set(() => ref Mark.active_on_tower_dojo, true);
}
