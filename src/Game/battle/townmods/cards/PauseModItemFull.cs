namespace kwb.UI;

/// <summary>The tip that tells what a picked town mod or skill does, over its icon in the pause menu.</summary>
public sealed class PauseModItemFull : Component
{
    public BlockInfo blockInfo = null!;

    public static Node Build() => Ui.Piece<PauseModItemFull>(tip => Ui.Layer(BlockInfo.Build().As(out tip.blockInfo)));

    public void ShowTownModData(TownModData dt, Node anchor)
    {
        Node.Show();
        blockInfo.OnShowInfo2(dt, anchor.Position);
    }

    public void ShowPowerup(Powerup powerup, Node anchor)
    {
        Node.Show();
        blockInfo.OnShowInfo(powerup.nameString, powerup.descriptionStringID.Text, anchor.Position);
    }

    public void ShowSkill(SkillData skill, Node anchor)
    {
        Node.Show();
        blockInfo.OnShowInfo(TableTexts.NameOf(skill), skill.HeldEffect(), anchor.Position);
    }
}
