namespace kwb;

// TODO(battle/hero): a stand-in.
public class Gun : Component
{
    public void StartShooting() { }

    public void LoadGun(Weapon gunToLoad, IAI _owner) { }
}
