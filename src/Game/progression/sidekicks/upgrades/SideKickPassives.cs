/*
 * Fills one row for each key in the kind's levelDescription and derives the level it needs from
 * its place in that list; an unknown kind gives no rows.
 */
namespace kwb;

/// <summary>A side-kick's passives, and which of them its level has reached.</summary>
public sealed class SideKickPassives : Component
{
    public Node listSkill = null!;

    public void SetFor(int id)
    {
        var level = OwnedSideKicks.LevelOf(id);
        listSkill.ShowEach(
            (OwnedSideKicks.KindOf(id)?.levelDescription ?? []).Index(),
            (SideKickSkillPassiveElement row, (int Index, string Key) passive) =>
            {
                // The first key needs LevelsToAPassive levels and the third three times as many,
                // so reordering the keys changes when each passive comes.
                var needed = (passive.Index + 1) * SideKickReports.LevelsToAPassive;
                row.SetData(needed, passive.Key, level >= needed);
            }
        );
    }

    public static Node Build(out SideKickPassives built) =>
        Ui.Piece(
            out built,
            passives =>
                Ui.Column(
                    passives.listSkill = Ui.Column(SideKickSkillPassiveElement.Build()).Gap(10),
                    Ui.Small("SIDEKICK_PASSIVES_NOTE")
                )
        );
}
