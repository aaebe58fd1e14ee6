namespace kwb;

/// <summary>Something that heals a unit and shows the amount at a node.</summary>
public interface IHeal
{
    void Heal(Health objectHeal, float percentHeal, Node Pos);
}
