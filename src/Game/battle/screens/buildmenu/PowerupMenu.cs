namespace kwb.UI
{
    // TODO(battle/screens): a stand-in without a look.
    public class PowerupMenu : Component
    {
        public Action<SkillData>? SelectedCallback,
            ConfirmCallback;
        public Action? CloseCallback;
        public RowLayout layoutGroup = new();

        public void SetTitle(string titleText, BuildingBase _base) { }

        public void SetUIPrice(int priceValue, bool use_ads) { }

        public void ShowPopupUpgradeTower() { }

        public void SetData(int index, SkillData item) { }

        public void SetAdons(int adon0, int adon1, int adon2) { }

        public void ShowNormalButton(int index) { }

        public void SetUIDescription(int index) { }

        public void ForceSetDescription(int index, int _level) { }

        public void SetElemenetsActive(bool index_0, bool index_1, bool index_2) { }

        public void UpdatePositionCanvas(Vector2 worldPosition) { }

        public void SetupSkills(List<SkillData> listSkills, SkillData? main) { }

        public void SetupSkill(SkillData onlyone) { }

        public void HideUpgrade(Action action) => action();

        public void ResetCallback() => (SelectedCallback, ConfirmCallback, CloseCallback) = (null, null, null);

        public void TurnOffPopupUpgradeTower()
        {
            CloseCallback?.Invoke();
            ResetCallback();
        }
    }
}

namespace kwb.Core
{
    public sealed partial class GameController
    {
        public PowerupMenu powerupMenu => field ??= new();
        public Panel powerupMenuPanel => field ??= Ui.Panel<Panel>(_ => new Node()).Require<Panel>();
    }
}
