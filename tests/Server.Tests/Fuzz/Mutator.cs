namespace Duskmere.Server.Tests;

/// <summary>Spoils sound requests a little at a time, so that most still get past the first checks.</summary>
internal sealed class Mutator(Random random, params string[] foreignIds)
{
    private readonly string[] values =
    [
        .. "null true 0 -1 1 2 3 4 1.5 -0.0 1e30 1e400 NaN 1000001 1000003 2400002 3100009 [] {} [null] [[{}]]".Split(),
        .. "2147483647 -2147483648 2147483648 9223372036854775807 -9223372036854775808 99999999999999999999".Split(),
        "\"\"",
        "\"-7\"",
        "\"Gem, Gold\"",
        "\"\\u0000\\ud800\"",
        "\"' OR 1=1; DROP TABLE players; --\"",
        "\"../server/settings\"",
        """{"$type":"System.IO.FileInfo","$ref":"1"}""",
        "new Date(99999999999999999)",
        "new Anything(1)",
        $"\"{new string('9', 3000)}\"",
        .. foreignIds.Select(id => $"\"{id}\""),
    ];

    public T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    public bool OneIn(int times) => random.Next(times) == 0;

    /// <summary>A hostile value that may stand in a path or a header.</summary>
    public string Word() => Uri.EscapeDataString(Pick(values).Trim('"'));

    public string Spoil(string json)
    {
        int at = random.Next(json.Length);
        switch (random.Next(10))
        {
            case 0:
                return json[..at];
            case 1:
                return json.Remove(at, 1).Insert(at, $"{(char)random.Next(256)}");
            case 2:
                return Pick(values);
        }
        var body = (JContainer)JToken.Parse(json);
        if (body.Descendants().OfType<JProperty>().ToList() is not [_, ..] properties)
            return Pick(values);
        var victim = Pick(properties);
        if (OneIn(6))
            victim.Remove();
        else
            victim.Value = new JRaw(Pick(values));
        return body.ToString();
    }
}
