namespace kwb;

/// <summary>A power-up that a chest or a level-up can offer.</summary>
// TODO(battle/skills): its keys, prerequisites and effect.
public class Powerup
{
    public Sprite? icon;

    public string nameString => "";
    public virtual string description => "";
}
