using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace UlmoSDK.Core.Models;

public delegate void UlmoCallback<T>(UlmoResult<T> result);

public delegate void UlmoCallback(UlmoResult result);

/// <summary>Why an SDK operation failed.</summary>
public sealed record UlmoError(
    [property: JsonProperty("statusCode")] int StatusCode,
    [property: JsonProperty("message")] string? Message,
    [property: JsonProperty("error")] string? Error
)
{
    private const int InternalStatus = 1001;

    internal static UlmoError Internal(string message) => new(InternalStatus, message, "Internal SDK Error");
}

/// <summary>The outcome of an asynchronous SDK operation that has a result.</summary>
public readonly record struct UlmoResult<T>(bool IsSuccess, T? Result, UlmoError? Error)
{
    public static UlmoResult<T> NewSuccess(T result) => new(true, result, null);

    public static UlmoResult<T> NewError(UlmoError error) => new(false, default, error);

    public bool TryGetValue([NotNullWhen(true)] out T? result) => TryGetValue(out result, out _);

    public bool TryGetValue([NotNullWhen(true)] out T? result, out UlmoError? error)
    {
        (result, error) = (Result, Error);
        return IsSuccess;
    }

    // Nothing in the game calls what follows.

    public static UlmoResult<T> NewInternalError(string errorMessage) => NewError(UlmoError.Internal(errorMessage));
}

/// <summary>The outcome of an asynchronous SDK operation without a result.</summary>
public readonly partial record struct UlmoResult(bool IsSuccess, UlmoError? Error);
