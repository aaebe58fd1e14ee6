namespace kwb.RuneSystem;

/// <summary>"Charmed Lives": the hero and his crews are invincible for X seconds.</summary>
public sealed class TownModRune_14100089 : PassingTownMod
{
    protected override float SecondsOf(float x) => MathF.Floor(x);

    protected override void Begin(float x, float y)
    {
        ShieldHero();
        ActOnEachCrew(crew => Switch(crew.SetInvulnerable));
    }
}
