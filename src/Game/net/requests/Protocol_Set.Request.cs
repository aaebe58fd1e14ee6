using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace kwb.Common;

// What all request builders share. A builder only sends: applying the answer is the business of its caller.
public partial class Protocol_Set
{
    private const string ApiRoot = "/api/v1/";

    private delegate void Handler<T>(HttpCall call, Action<T>? success, Action? fail);

    private static HalvoTracking Tracking => HalvoTracking.Instance;

    private static Request Get(string path, object? body = null) => new(HttpMethod.Get, path, body);

    private static Request Post(string path, object? body = null) => new(HttpMethod.Post, path, body);

    private static Request Patch(string path, object? body) => new(HttpMethod.Patch, path, body);

    /// <summary>Asks for something that the store's purchase flow has paid for, naming that flow.</summary>
    private static Request Grant(string path, object? body = null) => Post(path, Joined(body, PurchaseIds()));

    private static object PurchaseIds() =>
        new { transaction_id = Tracking.transaction_id_purchase_flow, context_id = Tracking.context_id_purchase_flow };

    /// <summary>A text from outside as one step of a path. Escaping leaves dots alone, so ".." is made harmless too.</summary>
    private static string Segment(string? text) => text is null or "" or "." or ".." ? "_" : Uri.EscapeDataString(text);

    /// <summary>One JSON object with the keys of all the parts, in order.</summary>
    private static JObject Joined(params object?[] parts)
    {
        var serializer = JsonSerializer.Create(WireJson.Settings);
        return new(
            parts.Where(part => part != null).SelectMany(part => JObject.FromObject(part!, serializer).Properties())
        );
    }

    /// <summary>A request being built. It carries the profile's token and shows no wait screen unless told otherwise.</summary>
    private readonly record struct Request(HttpMethod Verb, string Path, object? Body)
    {
        public string Url => GameDataManager.TestURL + (Path.StartsWith(ApiRoot) ? Path : ApiRoot + Path);

        private string? Token { get; init; } = GameDataManager.LoginData.token;
        private bool IsLoading { get; init; }

        public Request WithToken(string? token) => this with { Token = token };

        public Request WithoutToken() => WithToken(null);

        public Request Waiting(bool isLoading = true) => this with { IsLoading = isLoading };

        public void Send<T>(Action<T>? success, Action? fail, Handler<T>? handler = null)
            where T : class
        {
            var (client, request, operation) = (Instance, this, Operation.Current);
            handler ??= client.Protocol_Data_Response;
            string? json = Body == null ? null : WireJson.Write(Body);
            operation?.Repeat = () => request.Transmit(json, OnEnded);
            Transmit(json, OnEnded);

            void OnEnded(HttpCall call)
            {
                if (operation?.WantsAnotherAfter(call) != true)
                {
                    handler(call, success, fail);
                    return;
                }
                WarnOf(call);
                client.RemoveConnectRequset(call);
                client.keys.KeepIfInDoubt(call);
                request.Transmit(json, OnEnded);
            }
        }

        private void Transmit(string? json, Action<HttpCall> completion)
        {
            var client = Instance;
            Dictionary<string, string?> headers = new() { ["x-access-token"] = Token };

            if (Verb == HttpMethod.Get)
                client.CallGetByHttpClient(Url, headers, json, completion, IsLoading);
            else if (Verb == HttpMethod.Patch)
                client.CallPatchByHttpClient(Url, headers, json, completion, IsLoading);
            else if (Verb == HttpMethod.Put)
                client.CallPutByHttpClient(Url, Token, json, completion, IsLoading);
            else if (Verb == HttpMethod.Delete)
                client.CallDeleteByHttpClient(Url, Token, json, completion, IsLoading);
            else
                client.CallPostByHttpClient(Url, Token, json, completion, IsLoading);
        }
    }
}
