namespace kwb.UI;

/// <summary>Tells of the skills that the later chapters add to the battle, one a morning.</summary>
public static class NewSkillNews
{
    /// <summary>Followed by the skill's id.</summary>
    public const string Preference = "ANNOUNCED_SKILL_";

    private static ActiveSkill? Next =>
        SkillGenerator.HasReachedLateSkills() ? GameDataManager.skill.activeSkills.Find(IsNews) : null;

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        lobby.Started.Add(() => TellNext(lobby));
        lobby.AddObserver(OnTaken, SkillData.AppliedNotifcation);
    }

    private static void TellNext(TitleScreenController lobby)
    {
        if (Next is not null)
            lobby.popupQueue.Enqueue(PopupTurn.Guides, () => Announce(lobby));
    }

    private static bool IsNews(ActiveSkill skill) =>
        SkillGenerator.LateSkills.Contains(skill.id) && Prefs.Player.GetInt($"{Preference}{skill.id}") == 0;

    /// <summary>Asks only now which is next, since a night may have passed.</summary>
    private static void Announce(TitleScreenController lobby)
    {
        if (Next is not { } skill)
            return;
        lobby.newFeaturePopup.UnlockNewSkill(skill.id);
        // Whoever quits before he has read it is told again.
        lobby.newFeaturePopup.SetCloseCallBack(() =>
        {
            MarkKnown(skill);
            TellNext(lobby);
        });
    }

    /// <summary>What the hero has met on his own is no news.</summary>
    private static void OnTaken(object? sender, object? _)
    {
        if (sender is ActiveSkill skill && IsNews(skill))
            MarkKnown(skill);
    }

    private static void MarkKnown(ActiveSkill skill) => Prefs.Player.SetInt($"{Preference}{skill.id}", 1);
}
