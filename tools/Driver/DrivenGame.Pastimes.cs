using Duskmere.Server;

namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>Starts in the chapter that brings the patrol, and opens it by its button some hours later.</summary>
    public PatrolPanel StartAtPatrol(double hours, Action<Player>? edit = null)
    {
        StartIdleIn(6, edit);
        SkipTime(TimeSpan.FromHours(hours));
        return OpenPatrol();
    }

    public PatrolPanel OpenPatrol()
    {
        TapHome(Lobby.mainGameUI.patrolBtn);
        RunFor(1);
        return Scene.Find<PatrolPanel>()!;
    }

    /// <summary>Starts in the chapter that brings the dig board, and opens it from the hub.</summary>
    public FarmPanel StartAtDigBoard(Action<Player>? edit = null)
    {
        StartIdleIn(10, edit);
        return OpenDigBoard();
    }

    public FarmPanel OpenDigBoard()
    {
        SelectTab(BottomTabGroup.Modes);
        Press(Lobby.modeChallengePanel.farmBtn);
        return Scene.Find<FarmPanel>()!;
    }

    private void StartIdleIn(int chapter, Action<Player>? edit)
    {
        Server.EditNewPlayers(player => edit?.Invoke(player));
        StartBattle(StageIds.First + chapter - 1);
        RunFor(1);
    }
}
