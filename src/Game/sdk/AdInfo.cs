namespace kwb;

/// <summary>One ad. Its revenue is in US dollars.</summary>
public sealed record AdInfo(string UnitId, string Format, string Network, string Placement, double Revenue);
