namespace Duskmere.Server;

/// <summary>
/// Marks a static method as an endpoint. Its first parameter is a <see cref="PlayerCall"/>, or a plain
/// <see cref="Call"/> if it needs no session; a second one receives the JSON body. It returns the record to answer
/// with, or finished JSON text. The path lies under /api/v1/ unless it begins with a slash, and may hold {names}.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal abstract class EndpointAttribute(string verb, string path) : Attribute
{
    public const string GameApi = "/api/v1/";

    public string Verb => verb;
    public string Path => path.StartsWith('/') ? path : GameApi + path;
}

internal sealed class GetAttribute(string path) : EndpointAttribute("GET", path);

internal sealed class PostAttribute(string path) : EndpointAttribute("POST", path);

internal sealed class PatchAttribute(string path) : EndpointAttribute("PATCH", path);
