/*
 * Draws one row of SideKickPassives, which works out the level and whether it is reached; the row
 * only looks up the text and passes the state on to its PerkRow.
 */
namespace kwb;

/// <summary>One passive, with the level that brings it.</summary>
public sealed class SideKickSkillPassiveElement : Component
{
    public Label levelTxt = null!;
    public PerkRow perk = null!;

    public void SetData(int level, string key, bool isActive)
    {
        levelTxt.Text = LOCHelper.Format("SIDEKICK_LEVEL", level);
        perk.Set(LOCHelper.GetLOCText(key), isActive);
    }

    public static Node Build() =>
        Ui.Piece<SideKickSkillPassiveElement>(row =>
            PerkRow.Build(out row.perk, Ui.Chip(out row.levelTxt, Tone.Teal).Width(150))
        );
}
