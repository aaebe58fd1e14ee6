namespace kwb;

/// <summary>A pool to fill before the first night.</summary>
public sealed record MolotovPool(string pool_tag, MolotovBurn molotovBurn, int count = 20);
