namespace Duskmere.Engine;

/// <summary>Something whose opacity can be tweened.</summary>
public interface IFadeable
{
    float Alpha { get; set; }
}

/// <summary>Something whose colour, and so its opacity, can be tweened.</summary>
public interface ITinted : IFadeable
{
    Color Color { get; set; }
}
