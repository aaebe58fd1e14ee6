namespace kwb.RuneSystem;

/// <summary>"The Old Oak": X wood at once, which a victory takes back; standing towers no longer pay.</summary>
public sealed class TownModRune_14100033 : TownModRune
{
    public override bool IsSpent => !TownCensus.TakesTolls;

    protected override void Init(float x, float y)
    {
        GrantWood(Maths.Floor(x));
        Undo(() => player.playerWood.GainWood(-Maths.Floor(x)));
        Set(() => ref Game.noGainMoreWood, true);
    }
}
