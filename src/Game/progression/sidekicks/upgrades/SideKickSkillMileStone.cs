namespace kwb;

/// <summary>Lists a side-kick's passives, and which of them its level has reached.</summary>
public sealed class SideKickSkillMileStone : Panel
{
    public SideKickElement SideKickElement = null!;
    public Node listSkill = null!;

    public void ShowFor(int id)
    {
        var level = OwnedSideKicks.LevelOf(id);
        SideKickElement.InitilizerData(id, level);
        listSkill.ShowEach(
            (OwnedSideKicks.KindOf(id)?.levelDescription ?? []).Index(),
            (SideKickSkillPassiveElement row, (int Index, string Key) passive) =>
            {
                var needed = (passive.Index + 1) * SideKickReports.LevelsToAPassive;
                row.SetData(needed, passive.Key, level >= needed);
            }
        );
        Show();
    }

    public static Node Build() =>
        Ui.Popup<SideKickSkillMileStone>(
            "SIDEKICK_PASSIVES",
            popup =>
                Ui.Column(
                    SideKickElement.Build(out popup.SideKickElement),
                    popup.listSkill = Ui.Column(SideKickSkillPassiveElement.Build()).Gap(10),
                    Ui.Small("SIDEKICK_PASSIVES_NOTE")
                ),
            tone: Tone.Teal
        );
}
