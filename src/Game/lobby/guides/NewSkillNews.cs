namespace kwb.UI;

/// <summary>Tells of the skills that the later chapters add to the battle, one a morning.</summary>
public static class NewSkillNews
{
    /// <summary>Followed by the skill's id.</summary>
    public const string Preference = "ANNOUNCED_SKILL_";

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby.popupQueue.Enqueue(PopupTurn.Guides, () => Announce(lobby), when: () => Next() is not null);

    private static ActiveSkill? Next() =>
        SkillGenerator
            .Instance.skillDatas.OfType<ActiveSkill>()
            .FirstOrDefault(skill =>
                SkillGenerator.LateSkills.Contains(skill.id) && Prefs.GetInt($"{Preference}{skill.id}") == 0
            );

    private static void Announce(TitleScreenController lobby)
    {
        if (Next() is not { } skill)
            return;
        Prefs.SetInt($"{Preference}{skill.id}", 1);
        lobby.newFeaturePopup.UnlockNewSkill(skill.id);
        SetUp(lobby);
    }
}
