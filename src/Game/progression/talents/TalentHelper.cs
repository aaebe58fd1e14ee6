namespace kwb;

// TODO(progression): a stand-in.
public static class TalentHelper
{
    public static int GetStat(StatTypeTalent stat) => 0;
}
