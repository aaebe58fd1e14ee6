namespace kwb;

/// <summary>Lists a side-kick's passives, where a tall window has no room for them beside it.</summary>
public sealed class SideKickSkillMileStone : Panel
{
    public SideKickElement SideKickElement = null!;
    public SideKickPassives passives = null!;

    public void ShowFor(int id)
    {
        SideKickElement.InitilizerData(id, OwnedSideKicks.LevelOf(id));
        passives.SetFor(id);
        Show();
    }

    public static Node Build() =>
        Ui.Popup<SideKickSkillMileStone>(
            "SIDEKICK_PASSIVES",
            popup =>
                Ui.Column(SideKickElement.Build(out popup.SideKickElement), SideKickPassives.Build(out popup.passives)),
            tone: Tone.Teal
        );
}
