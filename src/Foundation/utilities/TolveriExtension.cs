namespace kwb;

/// <summary>The colour of a price, and other odds and ends.</summary>
public static class TolveriExtension
{
    /// <summary>The opening tag for a price: red when the player cannot pay it.</summary>
    public static string GetRichTextUserResources(double resource_value, double price_value) =>
        GetRichTextUserResources(resource_value, price_value, out _);

    public static string GetRichTextUserResources(double resource_value, double price_value, out bool outOfValue)
    {
        outOfValue = resource_value < price_value;
        return outOfValue ? "<color=red>" : "<color=white>";
    }

    // Nothing in the game calls what follows.

    public static Vector3 WithZ(this Vector2 v, float z) => new(v, z);
}
