namespace kwb;

// TODO(battle/townmods): a stand-in.
public class Trader : Component
{
    public virtual void Setup() { }
}
