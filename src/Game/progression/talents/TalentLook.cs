namespace kwb.UI;

/// <summary>The picture and the texts of a kind of talent. A key talent switches an ability on; the others add a percentage.</summary>
public readonly record struct TalentLook(string Icon, string NameKey, bool IsKey = false)
{
    public string Background => IsKey ? "BGEvo" : "BG";

    public static TalentLook Of(StatTypeTalent kind) =>
        kind switch
        {
            StatTypeTalent.Atk => new("Strength", "EVOLVE_POWER"),
            StatTypeTalent.Hp => new("Stamina", "EVOLVE_HEALTH_CARE"),
            StatTypeTalent.Armor => new("Tenacity", "EVOLVE_FORTIFIED"),
            StatTypeTalent.SteadyMind => new("SteadyMind", "EVOLVE_STEADY_MIND", IsKey: true),
            StatTypeTalent.Athelete => new("Athelete", "EVOLVE_ATHELETE", IsKey: true),
            StatTypeTalent.Zealot => new("Zealot", "EVOLVE_ZEALOT", IsKey: true),
            StatTypeTalent.TimelyReinforcement => new("TimelyReinforcement", "EVOLVE_TIMELY_REINFORCEM", IsKey: true),
            _ => new("", "EVOLVE_POWER"),
        };

    public string Effect(int percent) => LOCHelper.Format(NameKey + "_EFFECT", percent);
}
