/*
 * Holds plain values without logic; locale and offset may be null.
 */
namespace UlmoSDK.Core.Models;

/// <summary>A tester's stored overrides.</summary>
public sealed class UlmoTester
{
    public bool init;
    public UlmoEnv lastEnv;
    public string? locale;
    public string? offset;
}
