namespace Duskmere.Testing;

/// <summary>How one battle of a challenge mode went.</summary>
public sealed record ModeScore(PlayMode Mode, int StageId)
{
    public bool IsWon { get; set; }
    public int Defeats { get; set; }
    public float Seconds { get; set; }

    /// <summary>The score of a meteor fall.</summary>
    public long Damage { get; set; }

    /// <summary>The main base's, as a share.</summary>
    public float LowestHealth { get; set; } = 1;
}
