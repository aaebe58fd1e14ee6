namespace kwb;

/// <summary>An upgrade tree: a start, two branches and a final step.</summary>
public sealed record PowerupTreeUIData(
    Powerup startingPowerup,
    Powerup leftPowerup,
    Powerup rightPowerup,
    Powerup finalPowerup
);
