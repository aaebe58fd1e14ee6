using Duskmere.Server;

namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>Starts in the chapter that brings the patrol, and opens it by its button some hours later.</summary>
    public PatrolPanel StartAtPatrol(double hours, Action<Player>? edit = null)
    {
        StartInChapter(ChapterOf(GameFeatureUnlock.UNLOCK_PATROL), edit);
        RunFor(1);
        SkipTime(TimeSpan.FromHours(hours));
        return OpenPatrol();
    }

    public PatrolPanel OpenPatrol() => OpenFromHome<PatrolPanel>(Lobby.mainGameUI.patrolBtn);

    /// <summary>Starts in the chapter that brings the dig board, and opens it from the hub.</summary>
    public FarmPanel StartAtDigBoard(Action<Player>? edit = null)
    {
        StartInChapter(ChapterOf(GameFeatureUnlock.UNLOCK_HIDDEN_TREASURE), edit);
        RunFor(1);
        return OpenDigBoard();
    }

    public FarmPanel OpenDigBoard()
    {
        SelectTab(BottomTabGroup.Modes);
        Press(Lobby.modeChallengePanel.farmBtn);
        return Scene.Find<FarmPanel>()!;
    }
}
