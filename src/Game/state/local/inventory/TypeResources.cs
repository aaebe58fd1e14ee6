namespace kwb;

/// <summary>The families of local resource.</summary>
public enum TypeResources
{
    None,
    Resources,
    Artifact,
    Fragment,
}

/// <summary>The ids inside <see cref="TypeResources.Resources"/>.</summary>
public enum TypeResourcesValue
{
    None = -1,
    Gold,
    Gem,
    Stamina,
    Exp,
    KeyGacha,
}
