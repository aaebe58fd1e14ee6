namespace kwb.Tutorials;

// TODO(battle/screens): a stand-in.
public class BattleTutorial : Component
{
    public void TutorialBattleOnDaily(Action onClose) => onClose();

    public bool TutorialBattleEndChap6() => false;

    public bool TutorialBattleEndChap13() => false;

    public void TutorialBattleOnTrader(int currentWave) { }

    public void HideTut(bool allowHideNoti) { }

    public void SetArrowTut() { }

    public void TutorialBattle() { }

    public void TutorialBattleOnLevelUp() { }

    public void TutorialOnBuildingWall() { }
}
