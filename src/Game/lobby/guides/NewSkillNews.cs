namespace kwb.UI;

/// <summary>Tells of the skills that the later chapters add to the battle, one a morning.</summary>
public static class NewSkillNews
{
    /// <summary>Followed by the skill's id.</summary>
    public const string Preference = "ANNOUNCED_SKILL_";

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) => lobby.Started.Add(() => TellNext(lobby));

    private static void TellNext(TitleScreenController lobby)
    {
        if (SkillGenerator.HasReachedLateSkills() && GameDataManager.skill.activeSkills.Find(IsNews) is { } skill)
            lobby.popupQueue.Enqueue(PopupTurn.Guides, () => Announce(lobby, skill));
    }

    private static bool IsNews(ActiveSkill skill) =>
        SkillGenerator.LateSkills.Contains(skill.id) && Prefs.GetInt($"{Preference}{skill.id}") == 0;

    private static void Announce(TitleScreenController lobby, ActiveSkill skill)
    {
        Prefs.SetInt($"{Preference}{skill.id}", 1);
        lobby.newFeaturePopup.UnlockNewSkill(skill.id);
        TellNext(lobby);
    }
}
