namespace Duskmere.Server;

/// <summary>What the last end of a stage paid, and a video may still multiply.</summary>
/// <param name="Result">The name that the end's answer gave it.</param>
public sealed record EndBonus(string Result, int Gold, int Exp);
