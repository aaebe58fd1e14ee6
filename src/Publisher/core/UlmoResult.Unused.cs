/*
 * Builds outcomes in which success has a null Error and failure a given one; internal errors carry
 * status 1001.
 */
namespace UlmoSDK.Core.Models;

public readonly partial record struct UlmoResult
{
    public static UlmoResult NewSuccess() => new(true, null);

    public static UlmoResult NewError(UlmoError error) => new(false, error);

    public static UlmoResult NewInternalError(string errorMessage) => NewError(UlmoError.Internal(errorMessage));
}
