namespace kwb;

/// <summary>The power-ups that a pool starts with.</summary>
public sealed class PowerupPoolProfile
{
    public List<Powerup> powerupPool = [];

    // Nothing in the game calls what follows.

    /// <summary>For designers: writes each power-up's fields to a file in the data folder, named by its name's key.</summary>
    public void LoadJson()
    {
        if (DataFolder.Location is not { } data)
            return;
        var folder = Directory.CreateDirectory(Path.Combine(data, "Resources", "Json")).FullName;
        foreach (var powerup in powerupPool)
        {
            var fields = powerup
                .GetType()
                .GetFields()
                .Where(field => !field.IsStatic)
                .ToDictionary(field => field.Name, field => Stored(field.GetValue(powerup)));
            File.WriteAllText(
                Path.Combine(folder, $"{Path.GetFileName(powerup.nameStringID.key)}.txt"),
                WireJson.Write(fields)
            );
        }
    }

    /// <summary>References to other assets are written as names, since they may run in a circle.</summary>
    private static object? Stored(object? value) =>
        value switch
        {
            Powerup other => other.nameStringID.key,
            List<Powerup> others => others.ConvertAll(Stored),
            PowerupTreeUIData tree => Stored(
                new List<Powerup> { tree.startingPowerup, tree.leftPowerup, tree.rightPowerup, tree.finalPowerup }
            ),
            Node template => template.Name,
            Sprite sprite => sprite.Id,
            _ => value,
        };
}
