namespace kwb;

/// <summary>One changed rule of a battle, chosen by a challenge mode before the battle is loaded.</summary>
public abstract class DifficultyModifier
{
    public LocalizedString descriptionStringID;

    public string description => descriptionStringID.Text;

    public virtual void ModifyHordeSpawner(HordeSpawner hordeSpawner) { }

    public virtual void ModifyGame(GameController gameController) { }
}
