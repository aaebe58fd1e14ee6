namespace kwb;

/// <summary>One changed rule of a battle, chosen by a challenge mode before the battle is loaded.</summary>
public abstract class DifficultyModifier
{
    public LocalizedString descriptionStringID;

    /// <summary>It helps the player and not the enemy: the trials show which.</summary>
    public bool helps;

    public string description => descriptionStringID.Text;

    public virtual void ModifyHordeSpawner(HordeSpawner hordeSpawner) { }

    public virtual void ModifyGame(GameController gameController) { }
}
