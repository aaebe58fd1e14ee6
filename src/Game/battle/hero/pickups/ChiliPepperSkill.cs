namespace kwb;

// TODO(battle/hero): a stand-in.
public class ChiliPepperSkill : Component
{
    public int numberShot;
}
